import { clock } from '#platform/services/Clock';
import { cm, gd, uim } from '#registry';
import { checkCondition } from '../conditions/check';
import { type DailyEvent, secondsUntil } from '../time/dailyEvents';

/** What dresses the button of the announced event and counts down on it. */
export interface EventAlert {
  btn(button: object): void;
  init(event: DailyEvent, secondsToStart: number): void;
}

const WINDOW = 221;
const BUTTON_CHANGED = 36;
/** An event is announced this many seconds before it begins. */
export const LEAD = 600;
const LONGEST_WAIT = 60;
const DAY_MINUTES = 1440;

/** Whether one event begins while another runs, and is over before it. */
const isWithin = (event: DailyEvent, longer: DailyEvent | undefined): boolean =>
  !!longer && event.startTime > longer.startTime && event.overTime <= longer.overTime;

/**
 * Announces the events of the day that don't last all of it, each once: first in a window, then by a button of the activity
 * column. A short event within a long one has the button until it is over.
 */
export class ActivityRemindManager {
  static readonly instance = new ActivityRemindManager();
  curOpenaActivitydata?: DailyEvent;
  /** The activity column's; without it only the window shows. */
  alert?: EventAlert;
  /** An event was announced; others wait until its button has gone. */
  private bOpened = false;
  private oldId = 0;
  /** The event that has left its button to a shorter one. */
  private outer?: DailyEvent;
  private endWait?: () => void;

  /** Announces the event that is due, and looks again when another one is near or begins. */
  settime(): void {
    this.endWait?.();
    const coming = Object.values(cm.dailyActivityTime)
      .filter(({ id }) => cm.dailyActivityShow[id] && checkCondition(cm.dailyActivityShow[id].showConditions))
      .filter(({ startTime, overTime }) => overTime - startTime < DAY_MINUTES - 1)
      .map((event) => ({ event, start: secondsUntil(event, 'start'), end: secondsUntil(event, 'end') }));
    const next = Math.min(...coming.flatMap(({ start }) => [start - LEAD, start]).filter((wait) => wait > 0));
    // While a phone sleeps, the server's clock runs ahead of the game's.
    const wait = Math.min(next, LONGEST_WAIT);
    if (Number.isFinite(next)) this.endWait = clock.after(wait * 1000, () => this.settime(), this);
    const due = coming
      .filter(({ start, end }) => end > 0 && start <= LEAD)
      .sort((a, b) => Math.abs(a.start) - Math.abs(b.start));
    const [first] = due;
    if (!first) return;
    const inner = due.find(({ event }) => first.start <= 0 && isWithin(event, first.event)) ?? first;
    this.showAdvance(inner.event, inner.start);
  }

  showAdvance(event: DailyEvent, secondsToStart: number): void {
    const current = this.curOpenaActivitydata;
    const givesWay = this.bOpened && isWithin(event, current);
    if ((this.bOpened && !givesWay) || gd.honourbattle.isWzzbMap) return;
    if (givesWay) this.outer = current;
    this.bOpened = true;
    this.curOpenaActivitydata = event;
    if (event.id === this.oldId) return;
    this.oldId = event.id;
    if (event === this.outer) this.outer = undefined;
    else uim.show(WINDOW, { data: event, args: [] });
    gd.hubs.isShowAdvanceBtn = true;
    gd.activity.sendNotif(BUTTON_CHANGED);
    this.alert?.init(event, secondsToStart);
  }

  /** Opens the window again: by itself once only, for a tap always. */
  openAdvance(force = false): void {
    if (gd.honourbattle.isWzzbMap || (!force && this.bOpened)) return;
    this.bOpened = true;
    if (this.curOpenaActivitydata)
      uim.show(WINDOW, { data: this.curOpenaActivitydata, args: [Number(force)] });
  }

  /** The column has made the button. */
  activeDatingBtn(button: object): void {
    this.alert?.btn(button);
  }

  reShowBtn(): void {
    if (this.curOpenaActivitydata) this.alert?.init(this.curOpenaActivitydata, 0);
  }

  /** The button has gone, or the player has logged in anew: the next event may be announced. */
  setCloseStatue(): void {
    this.bOpened = false;
  }

  /** The announced event is over. */
  checkNext(_seconds?: number): void {
    // It may be the first again tomorrow.
    this.oldId = 0;
    this.setCloseStatue();
    this.settime();
  }
}
