import { GameEventCenter } from '#platform/services/GameEventCenter';
import { cm, gd } from '#registry';
import { checkCondition } from '../conditions/check';
import { ButtonEvent } from '../states';
import { numberAt, numbers } from '../text/joined';
import { dotOfWindow } from './buttonDots';
import { type ButtonRow, checkShow } from './buttonRules';
import { hasMark } from './pageMarks';
import { isOpen, isRunning } from './running';

/** A button of the activity column. */
export interface DottedButton {
  readonly id: number;
  showAnglerVisible(on: boolean): void;
}

const HUB = 536;
const OPENING_HUB = 470;
const WELFARE_HUB = 390;
const SEVEN_DAYS = 21;
const DAILY_PAY = 71;
const FEEDBACK_OPEN = 46016;

/** What lights a group besides its activities. */
const byGroup: Record<number, (() => boolean) | undefined> = {
  1: () => {
    const { activity, angler } = gd;
    return (
      angler.fuli_qiandao === 1 ||
      activity.lcRechargeRewardHint() ||
      activity.checkBossComingHint() ||
      activity.showLeijiPrizeInfoRedpoint() ||
      activity.showLeichongLibaoRedpoint() ||
      (checkCondition(cm.global[FEEDBACK_OPEN]?.value) && activity.showLeiChongHuiKuiRedPoint()) ||
      activity.getTwoCardHint(1) ||
      activity.getTwoCardHint(2) ||
      activity.daLuFeiShengRedPoints() ||
      activity.checkBaoJiHaoLiRed(480001)
    );
  },
  4: () => gd.activity.checkBossComingHint() || gd.task.zhiZunShiLianRed(),
  18: () => gd.arpgInst.tongTianTaHint(),
  5: () => gd.activity.checkLuckyDrawRedPoint() || (gd.angler.day_pay === 1 && isRunning(DAILY_PAY)),
};

function hasDot(group: number): boolean {
  if (group === SEVEN_DAYS) return gd.angler.sevenAngler === 1;
  if (byGroup[group]?.()) return true;
  return Object.keys(gd.angler.activity_groups[group] ?? {}).some((id) => {
    const row = cm.activitys[id];
    return row?.remind === 1 && isOpen(row) && hasMark(row);
  });
}

/** Whether the window behind a button has something for the player. */
function waits(row: ButtonRow): boolean {
  const window = numberAt(row.data, 0);
  const group = numberAt(row.data, 1);
  if (window === HUB) return hasDot(group);
  if (window === OPENING_HUB) return hasDot(1) || gd.activity.quFuNameHint();
  if (window === WELFARE_HUB)
    return hasDot(group) || gd.shenzhuangcollect.checkRedHint() || gd.activity.getDaJinHint();
  return dotOfWindow[window]?.(row) ?? gd.angler.getHint(window);
}

/** The buttons of the activity column. */
export const ActiveButtonUtil = {
  checkShow,

  /** Whether a button has a red dot, which a given one shows. */
  specialOper(row: ButtonRow, button?: DottedButton): boolean {
    const hint = waits(row);
    button?.showAnglerVisible(hint);
    return hint;
  },

  /** The button that opens a group's hub; 0 for none. */
  getActiveId(group: number): number {
    const leadsThere = (data: string) => {
      const [window, opened] = numbers(data);
      return window === HUB && opened === group;
    };
    return Object.values(cm.activebuttons).find(({ data }) => leadsThere(data))?.id ?? 0;
  },

  /** Whether a group has a red dot, which its button shows. The button of a closed group goes, without an answer. */
  checkAcitvityAngler(group: number, button?: DottedButton): boolean | undefined {
    if (button && !gd.activity.checkActivityGroupOpen(group)) {
      GameEventCenter.Instance.dispatcher(ButtonEvent.Remove, button.id);
      return undefined;
    }
    const hint = hasDot(group);
    button?.showAnglerVisible(hint);
    return hint;
  },
};
