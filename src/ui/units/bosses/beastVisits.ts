import { Html } from '#logic/Html';
import { rewardsLeft } from '#logic/maps/bossRewards';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { cm, gd, ncm } from '#registry';
import type { Allowance } from './AllowanceBar';
import { askToBuy } from './dropAllowance';

/** The kind of wild places where they live. */
const BEASTS = 4;

/** How often the hero may still enter the realm of beasts today. */
export function beastVisits(): Allowance {
  const { honghuang } = gd;
  const most = honghuang.getWanShouMiJingMaxTimes();
  return { name: '挑战次数', left: honghuang.zuoQiCount, most, buy: buyBeastVisit };
}

/** The beasts have nothing left for the hero today, however often he visits them. */
function areBarren(): boolean {
  const beast = Object.values(cm.honghuangconfig).find(({ type }) => type === BEASTS);
  return !!beast && rewardsLeft(beast.mapCfgId, beast.boss) === 0;
}

/** Offers one more visit to the realm of beasts; the price rises. */
function buyBeastVisit(): void {
  const row = gd.honghuang.getWanShouMiJingBuyConfig();
  if (!row) return ncm.err('当日已无购买次数');
  const warning = areBarren() ? '今日奖励次数已用完，再进去首领也不会给你留东西。<br>' : '';
  const question = (price: string): string =>
    `${warning}确认消耗${Html.str(price, Html.New101)}购买1次挑战次数吗?`;
  askToBuy(row.cost, question, () => HonghuangModel.ins().send12(row.id));
}
