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
const LEAD = 600;
const DAY_MINUTES = 1440;

/** Announces the events of the day that don't last all of it, each once: first in a window, then by a button of the activity column. */
export class ActivityRemindManager {
  static readonly instance = new ActivityRemindManager();
  curOpenaActivitydata?: DailyEvent;
  /** The activity column's; without it only the window shows. */
  alert?: EventAlert;
  /** An event was announced; others wait until its button has gone. */
  private bOpened = false;
  private oldId = 0;
  private endWait?: () => void;

  /** Announces the event that is due, or waits for the next one. */
  settime(): void {
    this.endWait?.();
    const coming = Object.values(cm.dailyActivityTime)
      .filter(({ id }) => cm.dailyActivityShow[id] && checkCondition(cm.dailyActivityShow[id].showConditions))
      .filter(({ startTime, overTime }) => overTime - startTime < DAY_MINUTES - 1)
      .map((event) => ({ event, start: secondsUntil(event, 'start'), end: secondsUntil(event, 'end') }));
    const due = coming
      .filter(({ start, end }) => end > 0 && start <= LEAD)
      .sort((a, b) => Math.abs(a.start) - Math.abs(b.start))[0];
    if (due) {
      this.showAdvance(due.event, due.start);
      return;
    }
    const next = Math.min(...coming.map(({ start }) => start).filter((start) => start > LEAD));
    if (Number.isFinite(next)) this.endWait = clock.after((next - LEAD) * 1000, () => this.settime(), this);
  }

  showAdvance(event: DailyEvent, secondsToStart: number): void {
    if (this.bOpened || gd.honourbattle.isWzzbMap) return;
    this.bOpened = true;
    this.curOpenaActivitydata = event;
    if (event.id === this.oldId) return;
    this.oldId = event.id;
    uim.show(WINDOW, { data: event, args: [] });
    gd.activity.isShowAdvanceBtn = true;
    gd.activity.sendNotif(BUTTON_CHANGED);
    this.alert?.init(event, secondsToStart);
  }

  /** Opens the window again: by itself once only, for a tap always. */
  openAdvance(force = false): void {
    if (gd.honourbattle.isWzzbMap || (!force && this.bOpened)) return;
    this.bOpened = true;
    if (this.curOpenaActivitydata) uim.show(WINDOW, { data: this.curOpenaActivitydata, args: [] });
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
