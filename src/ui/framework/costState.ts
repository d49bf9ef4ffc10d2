import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { Logic } from '#logic/Logic';
import { type ItemCount, itemCounts } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';
import { AlertDialog, gd } from '#registry';

/** How an entry of a cost stands. */
export interface CostState {
  held: number;
  enough: boolean;
  /** Green or red. */
  colour: number;
}

export function costState({ itemId, count }: ItemCount, bound = true): CostState {
  const held = gd.bag.getCount(itemId, bound);
  const enough = held >= count;
  return { held, enough, colour: enough ? Html.New101 : Html.New106 };
}

/** A cost in words: what is held and what it takes, green when it is enough. */
export const costText = (cost: Joined): string =>
  itemCounts(cost)
    .map((item) => {
      const { held, colour } = costState(item);
      return `${nameOf(item.itemId)}${Html.str(Html.numToWan(held), colour)}/${Html.numToWan(item.count)}`;
    })
    .join(' ');

/** Questions that the player has switched off, until the game starts anew. */
const silenced = new Set<string>();

export interface CostQuestion {
  /** "id#count&id#count" */
  cost: string;
  /** What it is for: "刷新商品". */
  purpose: string;
  /** With a name the player can switch the question off. */
  name?: string;
}

/** Asks before a cost is paid. What is not held is told instead. */
export function askCost({ cost, purpose, name }: CostQuestion, pay: () => void): void {
  if (!Logic.checkCostItems(cost, true, true)) return;
  if (name && silenced.has(name)) return pay();
  const price = itemCounts(cost).map(({ itemId, count }) => `${count}${nameOf(itemId)}`);
  const text = `是否花费${price.join('、')}${purpose}？`;
  const answered = (answer: number): void => {
    if (answer !== AlertDialog.AGREE && answer !== AlertDialog.AGREE_SELECT) return;
    if (answer === AlertDialog.AGREE_SELECT && name) silenced.add(name);
    pay();
  };
  AlertDialog.showAlert(text, '提示', ['取消', '确定'], { run: answered }, true, true, !!name);
}
