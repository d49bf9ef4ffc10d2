import type { ActiveButtonUtil, DottedButton } from '#logic/activities/ActiveButtonUtil';
import type { ButtonRow } from '#logic/activities/buttonRules';
import { backlog } from '#net/backlog';
import type { systemHints as desktopHints } from './desktop/systemHints';
import type { tellOfRevivedBosses } from './doors/BossReviveRemindCtrl';
import type { systemHints as phoneHints } from './mobile/systemHints';
import type { isOwnRewardWaiting } from './right/ownRewards';
import type { reminders } from './reminders/reminders';
import type { waysToGrow } from './units/waysToGrow';

/**
 * What the main screen says of features: reminders, ways to grow, red dots and bosses that are back. It comes with them (`ui/features.ts`), so that it is
 * asked `withAll` alone.
 */
export const advice = {} as {
  reminders: typeof reminders;
  waysToGrow: typeof waysToGrow;
  desktopHints: typeof desktopHints;
  phoneHints: typeof phoneHints;
  doors: typeof ActiveButtonUtil;
  tellOfRevivedBosses: typeof tellOfRevivedBosses;
  isOwnRewardWaiting: typeof isOwnRewardWaiting;
};

/** Whether something waits behind a button of the activity column, which shows it. */
export const waitsBehind = (row: ButtonRow, button?: DottedButton): boolean =>
  !backlog.isOpen && advice.doors.specialOper(row, button);
