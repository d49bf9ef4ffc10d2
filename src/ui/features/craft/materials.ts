import { cloneItem } from '#logic/gear/equipment';
import type { GridData } from '#logic/items/GridData';
import { isRaised } from '#logic/items/traits';
import { usableCount, usablePieces } from '#logic/items/usable';
import { kindOf, nameOf } from '#logic/items';
import { skilledCount } from '#logic/items/skilled';
import type { ItemCount } from '#logic/text/items';
import { AlertDialog, gd } from '#registry';
import { ARpgBuffManager } from '#scene/fight/ARpgBuffManager';

const [COIN, EQUIPMENT] = [1, 2];

export const isCoin = ({ itemId }: ItemCount): boolean => kindOf(itemId) === COIN;

const SKILLED = 5820001;
/** The hero's skilled hands save coins on a recipe. */
export const isSkilledIn = ({ jiqiao }: { jiqiao: number }): boolean =>
  jiqiao > 0 && ARpgBuffManager.Instance.checkHasBuffById(SKILLED);

/** What is paid for a recipe, with what the hero saves. */
export const priceOf = (materials: readonly ItemCount[], isSkilled = false): string =>
  materials
    .filter(isCoin)
    .map(({ itemId, count }) => ({ itemId, count: isSkilled ? skilledCount(itemId, count) : count }))
    .map(({ itemId, count }) => `${itemId}#${gd.crafting.discounted(itemId, count)}`)
    .toReversed()
    .join('&');

/** A material of which the bag holds too few: the hero gives what he wears. */
export const wornAmong = (materials: readonly ItemCount[]): ItemCount | undefined =>
  materials.find(({ itemId, count }) => kindOf(itemId) === EQUIPMENT && usableCount(itemId) < count);

/** Nobody gives away by mistake what he has on. */
export function askWorn(made: string, { itemId }: ItemCount, go: () => void): void {
  const run = (answer: number): void => {
    if (answer === AlertDialog.AGREE) go();
  };
  const text = `合成${made}会用掉你正穿戴着的${nameOf(itemId)}，确定继续吗？`;
  AlertDialog.showAlert(text, '', ['取消', '确定'], { run });
}

/** What would go though it was raised by work. */
export const raisedAmong = (materials: readonly ItemCount[], withWorn = true): GridData[] =>
  materials.flatMap(({ itemId, count }) =>
    usablePieces(itemId, withWorn).slice(0, count).filter(isRaised).map(cloneItem),
  );

/** Every copy that could go in has a soul, which would come back to the bag. */
export function usesSouls(materials: readonly ItemCount[]): boolean {
  for (const { itemId } of materials) {
    if (kindOf(itemId) !== EQUIPMENT) return false;
    const copies = usablePieces(itemId, true);
    if (copies.length === 0) return false;
    if (copies.every(({ gemId }) => gemId)) return true;
  }
  return false;
}
