import { gd } from '#registry';
import type { ActivityRow } from './running';

type Rule = (row: ActivityRow) => boolean;

const FULL_CONTRACT = 3;
const always: Rule = () => true;

/** Pages that want to be looked at once a day, by type, and whether there is something to see. */
const byPage: Readonly<Record<number, Rule | undefined>> = {
  1: (row) => gd.offers.checkStoreAngler(row),
  46: ({ id }) => gd.recharge.hasPurchaseLeft(id),
  161: ({ id }) => !gd.activity.RechargeIsOver(id),
  422: () => gd.trials.ContractLevel !== FULL_CONTRACT,
  19834: always,
  20000: ({ id }) => !gd.offers.checkHasBuyAll(id),
  21000: ({ id }) => !gd.offers.checkHasBuyAll(id, false),
};
const byType: Readonly<Record<number, Rule | undefined>> = { 29: always };

/** Pages that keep for themselves whether they were opened. */
const ownRules: Readonly<Record<number, Rule | undefined>> = {
  42005: () => gd.touziData.isUnseen,
  42006: () => !gd.touziData.isBuyLunJian,
  60001: () => gd.zhuansheng.isShopUnseen(gd.hubs.daluActivityids[2]),
  65001: ({ id }) => gd.gifts.checkFirstOpenLayer(id),
  480001: () => !!gd.draws.baoJiHaoLi && gd.draws.baoJiHaoLiRed,
};

/** Nothing waits on a page, but the player hasn't seen it yet: a quiet mark says so, and goes at the first look. */
export function isUnseen(row: ActivityRow): boolean {
  const own = ownRules[row.showType] ?? ownRules[row.id];
  if (own) return own(row);
  const rule = byType[row.activityType] ?? byPage[row.showType];
  return !gd.hubs.isFirstOpenLim[row.id] && !!rule?.(row);
}

/** The windows behind buttons of the column that want to be looked at. */
export const unseenWindows: Readonly<Record<number, (() => boolean) | undefined>> = {
  354: () => gd.linglongtouziData.isUnseen || gd.zhenfamijing.checkHuiKuiGiftRedPoint(),
  356: () => gd.linglongtouziData.isUnseen,
  429: () => gd.funds.qiYuFirstRedhint,
  550: () => gd.rewardDots.is_first_charge_first_show,
  598: () => gd.lilian.firstLogin || gd.rewardDots.checkZnHint(),
  604: () => gd.rewardDots.checkZnHint(),
};
