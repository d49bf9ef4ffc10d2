import { cm, gd } from '#registry';
import { checkCondition } from '../conditions/check';
import { Global } from '../globals';
import { sharing } from './sharing';
import { flagOf, type Mark, ruleOf } from './pageMarks';
import type { ActivityRow } from './running';

/** The group of plans that are paid for once. */
const PAID_PLANS = 140;

const shared: Mark = (row) => sharing(row).some(({ id, group }) => flagOf(id, group));
const byGoals: Mark = ({ id, group, remind }) => remind === 1 && flagOf(id, group);
const fund: Mark = ({ id }) => gd.activity.checkTianShiTouZiHint(id);

/** Types of pages whose rule holds for their tabs only. */
const byPage: Readonly<Record<number, Mark | undefined>> = {
  13: ({ id }) => gd.activity.checkLzHunt(id),
  21: () => gd.activity.lcRechargeRewardHint(),
  99: () => gd.angler.fuli_qiandao === 1,
  174: () => gd.activity.checkjijinHint(),
  220: shared,
  222: shared,
  223: shared,
  252: () => gd.activity.checkMiBaoHaoLiHint(),
  253: ({ id }) => gd.activity.checkLuckyChoujiang(id),
  419: ({ id }) => id === 419 && gd.angler.activitySingleArmHint === 1,
  455: ({ id }) => gd.zanZhu.getGeRenShouBaoHint(id),
  420: ({ id }) => id === 420 && gd.angler.activityArmRecycleHint === 1,
  440: () => gd.activity.checkQianghuashiHit(),
  603: (row) => gd.angler.checkSanguoMibaoHint(row) === 1 || gd.xunbao.xunbaoRecycleFlag,
  501: fund,
  718: () => gd.arpgInst.tongTianTaHint(),
  1002: ({ id }) => gd.activity.checkTouZiHint(id),
  19832: (row) => gd.activity.checkZhouMoDaLiHint(row),
  19834: byGoals,
  20004: ({ id }) => gd.activity.ChckHasZpCount(id),
  20005: (row) => gd.activity.checkLuckyRouletteHint(row),
  35101: ({ id }) => gd.newTouziData.showDrawRedPoint(id),
  36001: () => gd.activity.checkMeiRiTeHuiRedPoint(),
  38001: () => gd.recharge.checkNewLeiChongHint(),
  40001: () =>
    gd.activity.showLeijiPrizeInfoRedpoint() ||
    gd.activity.showLeichongLibaoRedpoint() ||
    (checkCondition(cm.global[Global.FEEDBACK_OPEN]?.value) && gd.activity.showLeiChongHuiKuiRedPoint()),
  42005: (row) => gd.touziData.checkHint1(row),
  42006: ({ id }) => gd.touziData.getAllRedPoint(id),
  43001: ({ id }) => gd.activity.luckyDrawRedPoint(id),
  60001: () => gd.activity.daLuFeiShengRedPoints(),
  64001: () => gd.activity.checkZhuanShuBossHint(),
  65001: () => false,
  70401: ({ id }) => gd.activity.checkZhanLingHint(id),
  100050: (row) => gd.activity.checkStakeWheelHint(row),
  100007: ({ id }) => gd.activity.checkSBKuangHuanHint(id),
  100199: (row) => gd.activity.checkBossComingHint(row),
  100201: fund,
  100202: fund,
  100203: fund,
  100213: fund,
  280024: ({ id }) => gd.activity.checkNewWaBaoHint(id),
  460006: ({ id }) => gd.task.zhiZunShiLianRed(id),
  460007: shared,
};

/** The same for single activities. */
const byId: Readonly<Record<number, Mark | undefined>> = {
  19833: () => gd.activity.CheckHeFuHint(),
  480001: ({ id }) => gd.activity.checkBaoJiHaoLiRed(id),
};

/** Whether the tab of an activity has a red dot. */
export function tabMark(row: ActivityRow): boolean {
  if (row.group === PAID_PLANS) return gd.activity.checkPayTZHintByAid(row.id);
  const rule = byPage[row.showType] ?? byId[row.id] ?? ruleOf(row);
  return (rule ?? byGoals)(row);
}
