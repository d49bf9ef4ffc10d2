import { demonGiftsWait, weaponGiftsWait } from '#data/activity/joinedDots';
import { cm, gd } from '#registry';
import { callsForPay } from '../items/costs';
import { numbers } from '../text/joined';
import type { ActivityRow } from './running';

/** Whether a running activity's page has something for the player. */
export type Mark = (row: ActivityRow) => boolean;

/** The player's level from which direct purchases call for attention by themselves. */
const PURCHASES_FROM = 100;

/** What the aggregator of red dots has found by the activity's goals. */
export const flagOf = (id: number, group: number): boolean =>
  gd.activityDots.activity_groups[group]?.[id] === 1;

const ringHunt: Mark = () => {
  const { rewardDots, huntStorage } = gd;
  rewardDots.checkRongyaobaozangHint();
  return rewardDots.rongyaobaozangHint || huntStorage.xunbaoRecycleFlag;
};
const luckyDraws: Mark = (row) => {
  const { makingDots, huntStorage } = gd;
  makingDots.checkxingyunchoujiangHint(row);
  return (
    makingDots.xingyunchoujiangHint === 1 ||
    makingDots.xingyunchoujiangOneHint === 1 ||
    huntStorage.xunbaoRecycleFlag
  );
};
const bounties: Mark = ({ id }) => gd.trials.checkMergeServerHint(id);
const online: Mark = (row) => gd.feasts.checkOnlineTimeHint(row);
const eggs: Mark = ({ id }) => gd.draws.checkZaJinDanHint(id);
const trials: Mark = ({ id }) => gd.task.zhiZunShiLianRed(id);
const blessings: Mark = ({ id }) => gd.feasts.checkHuiKuiHaoLiRed(id);
const threeInOne: Mark = ({ id }) => demonGiftsWait(id);
const holidayHunt: Mark = ({ id }) => gd.digs.checkZhongYuanXunBaoRed(id);
/** A free gift is left. */
const freeGift: Mark = ({ id }) => gd.gifts.shenBingZhiGouRedPoint(id);

/** The first mystery shop, and its successors, change their goods for nothing. */
const freeRoll: Mark = () => gd.offers.checkSMStoreHint();
const nextFreeRoll: Mark = () => gd.offers.checkSMStoreHint2();

/** Something is held that an altar still takes. */
const altars: Mark = () =>
  Object.values(cm.landopen4)
    .flat()
    .some(
      ({ order, count, needItems }) =>
        gd.eventBosses.getRenHuangJiSiCount(order) < count && callsForPay(needItems),
    );

/** A page that only wants to be looked at has a quiet mark instead. */
const never: Mark = () => false;

/** By type of activity, before all others. */
const byType: Record<number, Mark | undefined> = { 29: never };

/** By type of page. */
const byPage: Record<number, Mark | undefined> = {
  1: never,
  422: never,
  161: ({ id, group }) => flagOf(id, group),
  160: bounties,
  164: bounties,
  91164: bounties,
  19994: ({ id }) => gd.huntCounts.checkFuXiXunBaoHint(id),
  171: () => gd.recharged.checkOneRechargeHint(),
  20000: ({ id }) => gd.offers.checkSurGIftHint(id),
  21000: ({ id }) => gd.offers.checkSurGIftHint(id, false) || gd.activity.rechargeRewardHint(),
  1601: () => gd.trials.crossTaskCanMove(),
  46: never,
  19834: never,
  417: () => gd.activityDots.activityZhuanshuHint === 1,
  603: (row) => gd.makingDots.checkSanguoMibaoHint(row) === 1,
  103701: ringHunt,
  103704: luckyDraws,
  601: ({ id }) => gd.targets.checkFengyunIsCanRecv(id) || gd.targets.checkFengyunSingleHint(id),
  10002: online,
  10003: online,
  10006: (row) => gd.feasts.checkOnlineTimeRechargeHint(row),
  19995: freeRoll,
  19820: freeRoll,
  1999: nextFreeRoll,
  21010: nextFreeRoll,
  998: ({ id }) => gd.offers.checkOneGiftHint(id),
  100: ({ id }) =>
    gd.player.level > PURCHASES_FROM ? gd.offers.zhiGouHint(id) : gd.offers.hasPurchasePrize(id),
  173: ({ id }) => gd.funds.getCZJiJinRedhint(id),
  101: () => gd.xiakeData.checkTaskAndReward(),
  1552: (row) => gd.recharged.checkZanZhuHint(row),
  163: ({ id }) => gd.longHunZhanLing.getRedHint(id),
  5566: () => gd.offers.checkYiyuanlibaoHint(),
  19825: ({ id }) => gd.races.updatebosspaihang(id),
  100200: () => gd.eventBosses.checkJiaRiBossH,
  511: (row) => gd.activity.checkKaoshanglingHint(row),
  20002: ({ id }) => gd.recharged.checkMillionHint(id) > 0,
  550: () => gd.activity.xinShiJingXiHit(),
  148: freeGift,
  221: altars,
  19860: freeGift,
  30015: freeGift,
  103702: holidayHunt,
  100040: eggs,
  110040: eggs,
  21001: ({ id, group, showGroup }) =>
    [id, ...numbers(showGroup).slice(0, 2)].some((one) => flagOf(one, group)),
  45001: trials,
  45002: trials,
  147: blessings,
  21008: blessings,
  40801: () => gd.drops.zhuangBeiShouBaoRedPoint(),
  70201: threeInOne,
  70301: threeInOne,
  70601: threeInOne,
  40601: (row) => gd.feasts.kaifumubiaoHint || flagOf(row.id, row.group),
  42007: ({ id }) => gd.touziData.getAllRedPoint(id),
  52001: ({ id }) => gd.newTouziData.showDrawRedPoint(id),
  42008: ({ id }) => gd.touziData.checkTouZiNewHint(id),
  70001: weaponGiftsWait,
  280024: ({ id }) => gd.digs.checkXunBaoHint(id),
  41105: ({ id }) => gd.feasts.getXianShiJingXiTabRedPoint(id),
};

/** Single activities whose pages have a rule of their own. */
const byId: Record<number, Mark | undefined> = {
  280019: () => gd.draws.checkWishInfoRed(),
  280018: () => gd.eventBosses.checkBossSyRed(),
  470002: () => gd.races.getDaJinHint(),
  470001: () => gd.funds.getTwoCardHint(1) || gd.funds.getTwoCardHint(2),
  491002: ({ id }) => gd.recharged.cheeckFreeRechargeHint(id),
};

/** What lights an activity's page besides its goals. */
export const ruleOf = ({ activityType, showType, id }: ActivityRow): Mark | undefined =>
  byType[activityType] ?? byPage[showType] ?? byId[id];
