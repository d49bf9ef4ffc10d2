/*
 * Combines a board of activities with two collection pages, and drops each tab once nothing is
 * left behind it. The window's arguments come in two layouts, which `group` and `pageData` both
 * have to tell apart. On each draw the open tabs are worked out again; the hub closes when there
 * are none, and moves to the first open one when the current tab is gone.
 */
import { ActiveButtonUtil } from '#logic/activities/ActiveButtonUtil';
import { buttonOf } from '#logic/activities/buttonRules';
import type { ActivityRow } from '#logic/activities/running';
import { cm, gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { CollectionPage } from '#ui/features/looks/CollectionPage';
import { ActivityBoard, shownIn } from '../ActivityBoard';
import { endHub } from './endHub';

const WELFARE = 2;
/** Activities that links name in the place of a part. */
const NAMED = [704001, 408001];
const LOGIN_DAYS = 19824;
const WEEK = 7;

/** The last reward of a week of logins was taken. */
const isWeekOver = ({ id, showType }: ActivityRow): boolean =>
  showType === LOGIN_DAYS &&
  (cm.activitygoals[id] ?? []).findLastIndex(
    ({ goal, type }) => gd.activity.getActivityBean(id, goal, type)?.rewardState === 2,
  ) +
    1 >=
    WEEK;

/**
 * `checkAddItem` applies the same rule to the tab, so the tab and its board agree on what is left.
 */
class WelfareBoard extends ActivityBoard {
  protected override isShown = (row: ActivityRow): boolean => !isWeekOver(row);
}

/**
 * The hall of welfare: a group of activities, and two collections of gear until they are complete. It is opened with a group,
 * an activity and a part; or with 1 or 2 as the last one, for a collection.
 */
export class WelfarePop extends PopCommon {
  override radioName = ['狂欢', '天书', '神器'];
  /**
   * Pages 1 and 2 share a class and differ by the number that `pageData` hands them.
   */
  override pages = { 0: WelfareBoard, 1: CollectionPage, 2: CollectionPage };
  override tabDots = {
    0: () => !!ActiveButtonUtil.checkAcitvityAngler(WELFARE),
    1: () => gd.shenzhuangcollect.checkRedHintByStyle(1),
    2: () => gd.shenzhuangcollect.checkRedHintByStyle(2),
  };
  protected override subjects = () => [
    gd.angler,
    gd.activity,
    gd.lilian,
    gd.shenzhuangcollect,
    gd.player,
    gd.serv,
  ];

  private get group(): number {
    const [group, activity, part] = this.opd.args.map(Number);
    // Arguments 0, 2, 704001 hold the group in second place, because the third names an activity;
    // arguments 2, 30004 hold it in first place. A missing or zero group becomes WELFARE.
    return (NAMED.includes(part ?? 0) ? activity : group) || WELFARE;
  }

  protected override askedPage(): number {
    // A missing part gives NaN, which fails both tests and leads to the board.
    const part = Number(this.opd.args[2]);
    return part === 1 || part === 2 ? part : 0;
  }

  override pageData(page: number): WindowArgs {
    // The tab number doubles as the style of the collection, here, in `checkAddItem` and in the
    // dots.
    if (page > 0) return new UIData(page);
    const [, activity = 0, part = 0] = this.opd.args.map(Number);
    // A named activity moves from the place of the part to that of the activity, where the board
    // expects it.
    return NAMED.includes(part)
      ? new UIData(null, this.group, part)
      : new UIData(null, this.group, activity, part);
  }

  override checkAddItem(page: number): boolean {
    if (page > 0) return !gd.shenzhuangcollect.isCollectAllItemAndGetByStyle(page);
    return shownIn(this.group).some((row) => !isWeekOver(row));
  }

  override refr(): void {
    super.refr();
    const button = buttonOf(this.group);
    const { grouptimes } = gd.hubs;
    // Counts each refresh under the button of the group, from 0 when there is no count yet; a
    // group without a button is not counted.
    if (button) grouptimes[button] = (grouptimes[button] ?? 0) + 1;
  }

  override onRadioSelected(index: number): void {
    super.onRadioSelected(index);
    if (index === 0) this.setLabelTitle('灵符狂欢');
    if (this.page instanceof ActivityBoard) this.page.emptied = () => this.redraw();
  }

  protected override draw(): void {
    const open = Object.keys(this.pages)
      .map(Number)
      .filter((page) => this.checkAddItem(page));
    const [first] = open;
    // The check comes before the call to super, so an empty hub closes without being drawn.
    if (first === undefined) return endHub(this, this.group);
    super.draw();
    if (open.includes(this.currSelectRadioIndex)) return;
    this.occupation.selectedValue = first;
    this.onRadioSelected(first);
  }
}
