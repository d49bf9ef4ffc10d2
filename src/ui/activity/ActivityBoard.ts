import { Notif } from '#data/Notif';
import { listed, SHARING } from '#logic/activities/listed';
import { type ActivityRow, isRunning } from '#logic/activities/running';
import { mayShow } from '#logic/activities/sharing';
import { tabMark } from '#logic/activities/tabMark';
import { isUnseen } from '#logic/activities/unseen';
import { ActivityModel } from '#net/models/ActivityModel';
import { clock } from '#platform/services/Clock';
import { ColumnLayout, RowLayout } from '#platform/ui/layout/LinearLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { tellMissing } from '#ui/framework/missing';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { ActivityPages } from './ActivityPages';
import { ActivityTab, PictureTab } from './ActivityTab';

/** In place of an activity its kind is asked for. */
const OF_KIND = 999;
/** An activity that links name without its group. */
const GROUPLESS = 700001;
/** Groups whose tabs don't stand on the left: they have none, or pictures below the page. */
const places: Readonly<Record<number, 'untabbed' | 'below' | undefined>> = { 21: 'untabbed', 140: 'below' };
const ACTIVITY_ASKED = 134;
/** A tab with the gap below it. */
const TAB = 48;
/** Activities begin and end by the clock. */
const PACE = 2000;
const SCROLL = 200;

/** What some pages need to be listed with the right dot. */
const asks: Readonly<Record<number, ((id: number) => void) | undefined>> = {
  20002: (id) => ActivityModel.ins().send239(id),
  20004: (id) => ActivityModel.ins().send226(id),
};

/** An activity, or a kind of which the last one is meant, and a part of its page. */
interface Asked {
  actid?: number;
  sub?: number;
  acttype?: number;
}

/** The group that a hub is opened with. */
export function groupOf([group, activity]: readonly unknown[]): number {
  return (activity === GROUPLESS ? cm.activitys[GROUPLESS]?.group : Number(group)) || 1;
}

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
  /** Runs when the last activity has gone. */
  emptied: (() => void) | undefined;
  /** The activity whose page stands. */
  private shown = 0;
  /** The part of the page that is asked for. */
  private part = 0;

  private get group(): number {
    return groupOf(this.opd.args);
  }

  /** Hubs may leave some of a group out. */
  protected isShown: ((row: ActivityRow) => boolean) | undefined;

  /** Who takes the last thing on a page sees that it was the last: its tab goes when he leaves it. */
  private get rows(): ActivityRow[] {
    const rows = shownIn(this.group);
    const open = cm.activitys[this.shown];
    const stands = open?.group === this.group && this.tabs.chosen === open.id && mayShow(open);
    if (stands && !rows.includes(open)) {
      rows.splice(rows.filter(({ index }) => index <= open.index).length, 0, open);
    }
    return this.isShown ? rows.filter(this.isShown) : rows;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.locked = () => (gd.hubs.curRadioSelectedValue > 0 ? '请等待抽奖完毕' : undefined);
    this.tabs.onChoose(() => this.draw());
    clock.every(PACE, () => this.redraw(), this);
  }

  override refr(): void {
    const { group, tabs } = this;
    const place = places[group];
    this.currentState = place ?? '';
    tabs.itemRenderer = place === 'below' ? PictureTab : ActivityTab;
    tabs.layout = place === 'below' ? new RowLayout({ gap: 6 }) : new ColumnLayout({ gap: 4 });
    ActivityModel.ins().send3(group);
    ActivityModel.ins().send328();
    for (const row of this.rows) asks[row.showType]?.(row.id);
    const [, activity = 0, second = 0, third = 0] = this.opd.args.map(Number);
    if (!activity) {
      // The dot that has led here is on one of them.
      const rows = place === 'below' ? this.rows.toSorted((a, b) => a.id - b.id) : this.rows;
      tabs.chosen = rows.find(tabMark)?.id;
    }
    this.turnTo(activity === OF_KIND ? { acttype: second, sub: third } : { actid: activity, sub: second });
    this.strip.scroller.scrollV = 0;
    this.showTab();
  }

  /** Some news lead to an activity. */
  override update(id: number, asked?: unknown): void {
    if (id === ACTIVITY_ASKED) this.turnTo((asked ?? {}) as Asked);
    if (id === Notif.NEW_DAY && this.shown) gd.hubs.markOpened(this.shown);
  }

  private turnTo({ actid = 0, sub = 0, acttype = 0 }: Asked): void {
    const { rows } = this;
    const row =
      cm.activitys[actid] ?? rows.findLast(({ activityType }) => acttype && activityType === acttype);
    if (!row) return;
    if (isRunning(row) && !ActivityPages.pageOf(row)) tellMissing(`Activity ${row.id} has no page`);
    // Some stand on the page of another one of their kind.
    const isBeside = ({ showType }: ActivityRow): boolean =>
      SHARING.includes(showType) && showType === row.showType;
    const tab = rows.find(({ id }) => id === row.id) ?? rows.find(isBeside);
    this.tabs.chosen = tab?.id ?? row.id;
    this.part = sub;
    // The page that stands may show another part.
    if (this.part) this.drop();
  }

  protected override draw(): void {
    const { rows } = this;
    this.tabs.show(
      rows.map((row) => ({ key: row.id, name: row.name, dot: tabMark(row), unseen: isUnseen(row), row })),
    );
    this.strip.invalidate();
    const row = rows.find(({ id }) => id === this.tabs.chosen);
    if ((row?.id ?? 0) !== this.shown) {
      this.turn(row);
      this.showTab();
    }
    if (rows.length === 0) this.emptied?.();
  }

  /** Brings the chosen tab into sight, once the tabs are laid out. */
  private showTab(): void {
    const scroll = (): void => {
      const place = this.tabs.selectedIndex;
      if (!this.currentState && place >= 0) this.strip.reveal(place * TAB, (place + 1) * TAB, SCROLL);
    };
    clock.after(0, scroll, this);
  }

  private turn(row: ActivityRow | undefined): void {
    this.drop();
    const Page = row && ActivityPages.pageOf(row);
    if (!Page) return;
    console.log(`ActivityPages 活动id = ${row.id}  界面id = ${row.showType}`);
    this.shown = row.id;
    this.page = this.grp_page.addChild(new Page());
    this.page.show(new UIData(row, this.part));
    this.part = 0;
  }

  /** Ends the page, whose draw holds the tabs no more. */
  private drop(): void {
    const { page } = this;
    this.page = null;
    this.shown = 0;
    gd.hubs.curRadioSelectedValue = 0;
    page?.preDis();
  }

  protected override closed(): void {
    super.closed();
    this.drop();
  }
}
