import { cm } from '#registry';
import { BoxUtil } from '../items/BoxUtil';
import { inOrder } from '../rows';
import { itemCount } from '../text/items';

/** The monster whose card an item is; 0 for other items. */
function shownOn(itemId: number): number {
  const cards = Object.values(cm.tulu).flatMap((land) => Object.values(land ?? {}));
  const first = cards
    .map((levels) => inOrder(levels)[0])
    .find((card) => itemCount(card?.cost)?.itemId === itemId);
  return Number(first?.pic ?? 0);
}

/** Who leaves an item on a map: his own card, or what his box holds. */
export function leaversOf(itemId: number, mapId: number): number[] {
  const shown = shownOn(itemId);
  const holds = (monsterId: number): boolean =>
    BoxUtil.getBoxList(cm.monster[monsterId]?.bossDrop ?? 0).some((held) => held.itemId === itemId);
  const living = new Set((cm.mongen[mapId] ?? []).map(({ mid }) => mid));
  return [...living].filter((monsterId) => monsterId === shown || holds(monsterId));
}
