import { GameEventCenter } from '#platform/services/GameEventCenter';
import { gd } from '#registry';
import { ButtonEvent } from '../states';
import { numberAt } from '../text/joined';
import { dotOfWindow } from './buttonDots';
import { type ButtonRow, checkShow } from './buttonRules';
import { listed } from './listed';
import { tabMark } from './tabMark';
import { isUnseen, unseenWindows } from './unseen';

/** A button of the activity column. */
export interface DottedButton {
  readonly id: number;
  showAnglerVisible(on: boolean): void;
  /** Nothing waits, but something behind it was never looked at. */
  showUnseen?(on: boolean): void;
}

const HUB = 536;
const OPENING_HUB = 470;
const WELFARE_HUB = 390;
/** Groups of activities: the first days, the funds, and the goals of seven days. */
const [OPENING, FUNDS, SEVEN_DAYS] = [1, 67, 21];

/** A group has a dot when one of its tabs has: whoever follows it finds it there. */
function hasDot(group: number): boolean {
  if (group === SEVEN_DAYS) return gd.activityDots.sevenAngler === 1;
  return listed(group).some((row) => row.remind === 1 && tabMark(row));
}

/** Whether the window behind a button has something for the player. */
function waits(row: ButtonRow): boolean {
  const window = numberAt(row.data, 0);
  const group = numberAt(row.data, 1);
  if (window === HUB) return hasDot(group);
  if (window === OPENING_HUB) return hasDot(OPENING) || hasDot(FUNDS) || gd.feasts.quFuNameHint();
  if (window === WELFARE_HUB) return hasDot(group) || gd.shenzhuangcollect.checkRedHint();
  return dotOfWindow[window]?.(row) ?? gd.angler.getHint(window);
}

function isNew(row: ButtonRow): boolean {
  const window = numberAt(row.data, 0);
  const groups =
    window === OPENING_HUB
      ? [OPENING, FUNDS]
      : [HUB, WELFARE_HUB].includes(window)
        ? [numberAt(row.data, 1)]
        : [];
  return !!unseenWindows[window]?.() || groups.some((group) => listed(group).some(isUnseen));
}

/** The buttons of the activity column. */
export const ActiveButtonUtil = {
  checkShow,

  /** Whether a button has a red dot, which a given one shows. */
  specialOper(row: ButtonRow, button?: DottedButton): boolean {
    const hint = waits(row);
    button?.showAnglerVisible(hint);
    button?.showUnseen?.(!hint && isNew(row));
    return hint;
  },

  /** Whether a group has a red dot, which its button shows. The button of a closed group goes, without an answer. */
  checkAcitvityAngler(group: number, button?: DottedButton): boolean | undefined {
    if (button && !gd.openings.checkActivityGroupOpen(group)) {
      GameEventCenter.Instance.dispatcher(ButtonEvent.Remove, button.id);
      return undefined;
    }
    const hint = hasDot(group);
    button?.showAnglerVisible(hint);
    return hint;
  },
};
