import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { checkCostItems } from '#logic/items/costs';
import { Lang } from '#logic/Lang';
import { getCol } from '#logic/text/colour';
import { itemCount } from '#logic/text/items';
import { cm, gd, ncm } from '#registry';
import { askToPay } from '../common/ask';
import type { Allowance } from './AllowanceBar';

const BUY_ONE = 2614;
const LINK = 50;

/** Asks a question with the price of one more in it, and buys when the player agrees. */
export function askToBuy(price: string, question: (price: string) => string, buy: () => void): void {
  const cost = itemCount(price);
  if (cost) askToPay(price, question(`${cost.count}${nameOf(cost.itemId)}`), buy);
}

const costOf = (limit: number): string => gd.bossChallengeData.getDropBuyCost(limit) ?? '';
const buy = (limit: number) => () => gd.bossChallengeData.sendBuyDrop(limit);

/** The drops that some bosses leave the hero today, with more to buy; nothing until the server has told. */
export function dropAllowance(limit: number): Allowance | undefined {
  const drops = gd.bossChallengeData;
  if (!limit || !drops.dropdatas[limit]) return undefined;
  const left = Math.max(0, drops.getDropsLeft(limit));
  if (!cm.droplimit[limit]?.buyCount) return { name: '剩余奖励次数', left };
  const more = Math.max(0, drops.getRemianBuyNum(limit));
  return {
    name: '剩余奖励次数',
    left,
    more,
    buy: () =>
      more > 0
        ? askToBuy(costOf(limit), (price) => Lang.getId(BUY_ONE, price), buy(limit))
        : ncm.err('购买次数已达上限!'),
  };
}

/** Fights when a reward waits; else offers to buy one first. */
export function fightForDrop(limit: number, fight: () => void): void {
  const drops = gd.bossChallengeData;
  if (!limit || drops.getDropsLeft(limit) > 0) fight();
  else if (drops.getRemianBuyNum(limit) <= 0) ncm.err('今日挑战奖励次数已尽!');
  else {
    const cost = costOf(limit);
    const question = (price: string): string =>
      `今日奖励次数已用完，无法再对BOSS产生伤害，是否消耗${Html.str(price, getCol(LINK))}购买额外奖励次数。`;
    // Who is only told what he lacks wouldn't know what for.
    if (!checkCostItems(cost, true)) ncm.err('今日奖励次数已用完，再买一次才能挑战');
    askToBuy(cost, question, buy(limit));
  }
}
