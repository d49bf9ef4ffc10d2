/*
 * Lists the events of one chosen day of the week, with their hours, rewards and state. The page
 * counts each day as a distance from today, and that distance decides both which events take place
 * and whether they are ahead, running or over. Drawing turns the tabs to today just when the day
 * has changed, then filters and sorts the events for the chosen tab. Each row works out its state
 * again from the clock when it gets its data.
 */
import type { RowOf } from '#config/tables';
import { ResUrl } from '#config/ResUrl';
import { checkCondition } from '#logic/conditions/check';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { entries, numberAt } from '#logic/text/joined';
import { countedDay, hoursOf, takesPlace } from '#logic/time/dailyEvents';
import { minutesToday } from '#logic/time/server';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { goToEvent } from '#ui/hud/right/goToEvent';

type Shown = RowOf<'dailyActivityShow'>;

/** An event on the day that is looked at: 0 is today. */
interface DayEvent {
  event: Shown;
  /**
   * Negative for a day that has passed: with today 3, the tab of day 1 gives -2.
   */
  ahead: number;
}

const ICONS = 35;
const REWARDS = 3;
const WEEK = 7;
const NUMBERS = '一二三四五六七';

/**
 * The values are also the picture sources of the stamp on a row.
 */
const State = { AHEAD: 'stamp_ahead', RUNS: '', OVER: 'stamp_over' } as const;

/** Where an event stands: only one of today can run. */
function stateOf({ event, ahead }: DayEvent): string {
  const { startTime = 0, overTime = 0 } = cm.dailyActivityTime[event.activityId] ?? {};
  // Whole minutes are compared, so an event from 0 to 60 still runs at 60.5 and is over from 61
  // on. At minute 700 one from 600 to 1439 runs, and one that starts at 1400 is ahead.
  const minute = Math.floor(minutesToday());
  if (ahead > 0 || (ahead === 0 && startTime > minute)) return State.AHEAD;
  return ahead < 0 || overTime < minute ? State.OVER : State.RUNS;
}

class DailyActivityRender extends skinned(ItemRenderer<DayEvent>, 'DailyActivityRenderSkin') {
  constructor() {
    super();
    onTap(this.btn_go, () => this.data && goToEvent(this.data.event.activityId));
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { event } = this.data;
    this.icon.source = event.icon ? ResUrl.url(event.icon, ICONS) : '';
    this.txt_desc.textFlow = Html.toEle(event.descShow);
    this.txt_time.text = hoursOf(cm.dailyActivityTime[event.activityId]);
    // Just the id of each reward is read, and it is shown with a count of 1.
    this.rewards.show(
      entries(event.showReward)
        .slice(0, REWARDS)
        .map((entry) => GridFactory.createItemGridVo(numberAt(entry, 0), null, 1)),
    );
    const state = stateOf(this.data);
    this.img_state.source = state;
    // One can go to an event only while it runs, so the button gives way to the stamp otherwise.
    this.btn_go.visible = state === State.RUNS;
  }
}

/** The events of a week, day by day; in its first week by the days of the server. */
export class DailyActivity extends skinned(UIBase, 'DailyActivitySkin') {
  protected override subjects = () => [gd.angler, gd.serv];
  /**
   * The day that the tabs were last turned to; 0 is no tab's key, so it makes the next draw turn
   * to today.
   */
  private lastToday = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = DailyActivityRender;
    this.days.onChoose(() => {
      this.scroller.scrollTo({ v: 0 });
      this.draw();
    });
  }

  private get isFirstWeek(): boolean {
    return gd.serv.openDay <= WEEK;
  }

  private get today(): number {
    // Both ways of counting start from 1 and match the keys of the tabs.
    return this.isFirstWeek ? gd.serv.openDay : gd.serv.curWeekDay;
  }

  override refr(): void {
    // This comes before the rest of the refresh, so that a window shown again opens on today and
    // not on the day chosen last time.
    this.lastToday = 0;
    super.refr();
  }

  /** It opens on today, and turns with the day. */
  protected override draw(): void {
    // The choice is touched only when today differs from the last draw; otherwise each
    // notification would throw the player back to today.
    if (this.today !== this.lastToday) this.days.chosen = this.lastToday = this.today;
    this.days.show(
      Array.from({ length: WEEK }, (_, i) => {
        // A weekday list ends in its own word for Sunday, while the seventh day of a new server is
        // simply numbered.
        const day = i === 6 && !this.isFirstWeek ? '日' : NUMBERS[i];
        return { key: i + 1, name: this.isFirstWeek ? `开服第${day}天` : `星期${day}` };
      }),
    );
    const ahead = (this.days.chosen ?? this.today) - this.today;
    const events = inOrder(cm.dailyActivityTime).flatMap((time): DayEvent[] => {
      const event = cm.dailyActivityShow[time.id];
      // What would lie before the first day is next week's.
      const days = countedDay(time) + ahead <= 0 ? ahead + WEEK : ahead;
      // The shifted distance serves just to test the day: with a counted day of 2 and ahead -2 the
      // sum is 0, so 5 is tested. The event keeps the plain -2, so stateOf still takes it as over.
      return event && checkCondition(event.showConditions) && takesPlace(time, days)
        ? [{ event, ahead }]
        : [];
    });
    // On other days the events share one state, so sequence alone orders them; today, what is over
    // sinks to the end.
    const isOver = (one: DayEvent): number => Number(ahead === 0 && stateOf(one) === State.OVER);
    this.list.show(events.toSorted((a, b) => isOver(a) - isOver(b) || a.event.sequence - b.event.sequence));
    this.txt_none.visible = events.length === 0;
  }
}
