/*
 * Gathers two hunts as pages of one window, with the tabs, dots and page data all lined up by the
 * index in ACTIVITIES.
 */
import { isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { cm, gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { DailyHunt } from './DailyHunt';

const ACTIVITIES = [280021, 280022];
const NAMES = ['万字诀', '灵宝'];

const isOpen = (id: number): boolean => {
  const row = cm.activitys[id];
  return !!row && isRunning(row) && checkCondition(row.conditions);
};

/** The hunts for arts and treasures, while they run. */
export class DailyHuntPop extends PopCommon {
  /**
   * A closed hunt gets an empty name instead of being left out, which keeps the later page at its
   * index. Worked out once, when the window is built.
   */
  override radioName = ACTIVITIES.map((id, page) => (isOpen(id) ? (NAMES[page] ?? '') : ''));
  override pages = ACTIVITIES.map(() => DailyHunt);
  override tabDots = ACTIVITIES.map((id) => () => gd.digs.checkDailyWaBaoHint(id));
  protected override subjects = () => [gd.digs, gd.huntCounts, gd.activity, gd.angler, gd.bag];

  override pageData(page: number): WindowArgs | null {
    return new UIData(cm.activitys[ACTIVITIES[page] ?? 0]);
  }
}
