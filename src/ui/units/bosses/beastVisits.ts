import { Html } from '#logic/Html';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { gd, ncm } from '#registry';
import type { Allowance } from './AllowanceBar';
import { askToBuy } from './dropAllowance';

/** How often the hero may still enter the realm of beasts today. */
export function beastVisits(): Allowance {
  const { honghuang } = gd;
  const most = honghuang.getWanShouMiJingMaxTimes();
  return { name: '挑战次数', left: honghuang.zuoQiCount, most, buy: buyBeastVisit };
}

/** Offers one more visit to the realm of beasts; the price rises. */
function buyBeastVisit(): void {
  const row = gd.honghuang.getWanShouMiJingBuyConfig();
  if (!row) return ncm.err('当日已无购买次数');
  const question = (price: string): string => `确认消耗${Html.str(price, Html.New101)}购买1次挑战次数吗?`;
  askToBuy(row.cost, question, () => HonghuangModel.ins().send12(row.id));
}
