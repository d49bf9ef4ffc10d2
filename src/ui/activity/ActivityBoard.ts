import { listed } from '#logic/activities/listed';
import type { ActivityRow } from '#logic/activities/running';
import { ActivityModel } from '#net/models/ActivityModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { UIBase } from '../framework/UIBase';
import { UIData } from '../framework/UIData';
import { ActivityPages } from './ActivityPages';
import { ActivityTab } from './ActivityTab';
import { tabMark } from './tabMark';

/** In place of an activity its kind is asked for. */
const OF_KIND = 999;
/** Groups whose one page needs no tabs. */
const TABLESS = [21];
const NEW_TIME = 134;
/** Activities begin and end by the clock. */
const PACE = 2000;

/** The activities of a group that have a page, in the order of their tabs. */
export const shownIn = (group: number): ActivityRow[] =>
  listed(group).filter((row) => ActivityPages.pageOf(row));

/**
 * The activities of a group: a tab each, and the page of the chosen one. It is shown with the group, and where asked for
 * an activity and a part of its page: `new UIData(null, 1, 1001, 0)`; or with 999, a kind of activity and the part.
 */
export class ActivityBoard extends skinned(UIBase, 'ActivityBoardSkin') {
  protected override subjects = () => [gd.angler, gd.activity, gd.player, gd.serv, gd.touziData];
  page: UIBase | null = null;
  /** The activity whose page stands. */
  private shown: ActivityRow | undefined;
  /** The part of the page that is asked for. */
  private part = 0;

  get group(): number {
    return Number(this.opd.args[0]) || 1;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.itemRenderer = ActivityTab;
    this.tabs.locked = () => (gd.activity.curRadioSelectedValue > 0 ? '请等待抽奖完毕' : undefined);
    this.tabs.onChoose(() => this.draw());
    clock.every(PACE, () => this.redraw(), this);
  }

  override refr(): void {
    const { group } = this;
    ActivityModel.ins().send3(group);
    ActivityModel.ins().send328();
    for (const { id, showType } of shownIn(group)) {
      if (showType === 20002) ActivityModel.ins().send239(id);
      if (showType === 20004) ActivityModel.ins().send226(id);
    }
    const [, activity, second, third] = this.opd.args.map(Number);
    if (activity === OF_KIND) this.turnTo({ kind: second, part: third });
    else if (activity) this.turnTo({ activity, part: second });
  }

  /** Chooses an activity, or the last one of a kind. */
  private turnTo({ activity = 0, kind = 0, part = 0 }): void {
    const asked = cm.activitys[activity] ?? shownIn(this.group).findLast((row) => row.activityType === kind);
    if (!asked) return;
    this.tabs.chosen = asked.id;
    this.part = part;
    // The page is asked for another part of it.
    if (part) this.drop();
  }

  override update(id: number, data?: unknown): void {
    if (id !== NEW_TIME || !data) return;
    const { actid, sub, acttype } = data as { actid?: number; sub?: number; acttype?: number };
    this.turnTo({ activity: actid, kind: acttype, part: sub });
  }

  protected override draw(): void {
    const rows = shownIn(this.group);
    this.tabs.show(rows.map((row) => ({ key: row.id, name: row.name, dot: tabMark(row), row })));
    this.grp_tabs.visible = !TABLESS.includes(this.group);
    this.grp_page.x = this.grp_tabs.visible ? 126 : 0;
    this.turn(rows.find(({ id }) => id === this.tabs.chosen));
  }

  private turn(row: ActivityRow | undefined): void {
    if (row?.id === this.shown?.id) return;
    this.drop();
    const Page = row && ActivityPages.pageOf(row);
    if (!Page) return;
    this.shown = row;
    this.page = this.grp_page.addChild(new Page());
    this.page.show(new UIData(row, this.part));
    this.part = 0;
  }

  /** Ends the page; a draw that ran on it holds the tabs no more. */
  private drop(): void {
    const { page } = this;
    this.page = null;
    this.shown = undefined;
    gd.activity.curRadioSelectedValue = 0;
    page?.hide();
    page?.preDis();
  }

  protected override closed(): void {
    super.closed();
    this.drop();
  }
}
