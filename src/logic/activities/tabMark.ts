/*
 * Answers whether an activity's tab has a red dot by choosing one rule for its row and running it.
 * The group of paid plans is settled first; other rows are looked up by page type, then by id,
 * then among the rules for pages, and the flag of their goals is the last resort. Nothing is
 * stored here: the rules read the managers behind gd.
 */
import { landRiseWaits } from '#data/activity/joinedDots';
import { cm, gd } from '#registry';
import { checkCondition } from '../conditions/check';
import { Global } from '../globals';
import { sharing } from './sharing';
import { flagOf, type Mark, ruleOf } from './pageMarks';
import type { ActivityRow } from './running';

/** The group of plans that are paid for once. */
const PAID_PLANS = 140;

/**
 * One tab stands for several activities, so a flag on any of them that may show lights it, not
 * just the row's own.
 */
const shared: Mark = (row) => sharing(row).some(({ id, group }) => flagOf(id, group));
/**
 * The flag alone isn't enough here: the row must also ask for a reminder.
 */
const byGoals: Mark = ({ id, group, remind }) => remind === 1 && flagOf(id, group);
const fund: Mark = ({ id }) => gd.investments.checkTianShiTouZiHint(id);

/** Types of pages whose rule holds for their tabs only. */
const byPage: Readonly<Record<number, Mark | undefined>> = {
  13: ({ id }) => gd.digs.checkLzHunt(id),
  21: () => gd.recharged.lcRechargeRewardHint(),
  99: () => gd.rewardDots.fuli_qiandao === 1,
  174: () => gd.funds.checkjijinHint(),
  220: shared,
  222: shared,
  223: shared,
  252: () => gd.draws.checkMiBaoHaoLiHint(),
  253: ({ id }) => gd.digs.checkLuckyChoujiang(id),
  // Other activities on this page stay dark, as false ends the search for a rule.
  419: ({ id }) => id === 419 && gd.activityDots.activitySingleArmHint === 1,
  455: ({ id }) => gd.zanZhu.getGeRenShouBaoHint(id),
  420: ({ id }) => id === 420 && gd.activityDots.activityArmRecycleHint === 1,
  440: () => gd.activity.checkQianghuashiHit(),
  603: (row) => gd.makingDots.checkSanguoMibaoHint(row) === 1 || gd.huntStorage.xunbaoRecycleFlag,
  501: fund,
  718: () => gd.running.tongTianTaHint(),
  1002: ({ id }) => gd.investments.checkTouZiHint(id),
  19832: (row) => gd.feasts.checkZhouMoDaLiHint(row),
  19834: byGoals,
  20004: ({ id }) => gd.draws.ChckHasZpCount(id),
  20005: (row) => gd.draws.checkLuckyRouletteHint(row),
  35101: ({ id }) => gd.newTouziData.showDrawRedPoint(id),
  36001: () => gd.offers.checkMeiRiTeHuiRedPoint(),
  38001: () => gd.recharge.checkNewLeiChongHint(),
  // The third source counts only while the condition in the global table holds; the first two
  // don't depend on it.
  40001: () =>
    gd.recharged.showLeijiPrizeInfoRedpoint() ||
    gd.recharged.showLeichongLibaoRedpoint() ||
    (checkCondition(cm.global[Global.FEEDBACK_OPEN]?.value) && gd.recharged.showLeiChongHuiKuiRedPoint()),
  42005: (row) => gd.touziData.checkHint1(row),
  42006: ({ id }) => gd.touziData.getAllRedPoint(id),
  43001: ({ id }) => gd.draws.luckyDrawRedPoint(id),
  60001: landRiseWaits,
  64001: () => gd.recharged.checkZhuanShuBossHint(),
  // Keeps the tab dark on purpose of the lookup: without an entry the row would go on to ruleOf
  // and the flag of its goals.
  65001: () => false,
  70401: ({ id }) => gd.passes.checkZhanLingHint(id),
  100050: (row) => gd.draws.checkStakeWheelHint(row),
  100007: ({ id }) => gd.recharged.checkSBKuangHuanHint(id),
  100199: (row) => gd.eventBosses.checkBossComingHint(row),
  100201: fund,
  100202: fund,
  100203: fund,
  100213: fund,
  280024: ({ id }) => gd.digs.checkNewWaBaoHint(id),
  460006: ({ id }) => gd.task.zhiZunShiLianRed(id),
  460007: shared,
};

/** The same for single activities. */
const byId: Readonly<Record<number, Mark | undefined>> = {
  19833: () => gd.feasts.CheckHeFuHint(),
  480001: ({ id }) => gd.draws.checkBaoJiHaoLiRed(id),
};

/** Whether the tab of an activity has a red dot. */
export function tabMark(row: ActivityRow): boolean {
  if (row.group === PAID_PLANS) return gd.investments.checkPayTZHintByAid(row.id);
  // A rule found here wins over ruleOf: page 603 has one in both places, and the tab uses this
  // one, which also looks at xunbaoRecycleFlag.
  const rule = byPage[row.showType] ?? byId[row.id] ?? ruleOf(row);
  return (rule ?? byGoals)(row);
}
