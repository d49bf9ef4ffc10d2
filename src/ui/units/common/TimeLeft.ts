import type { ActivityRow } from '#logic/activities/running';
import { countdownText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { ENDLESS } from '#logic/time/server';
import { Label } from '#platform/ui/Label';
import { ActivityTimeUtil } from '#registry';

/** The time left until a moment or the end of an activity: `<TimeLeft name="txt_time" before="剩余时间："/>`. */
export class TimeLeft extends Label {
  /** The words before the time. */
  before = '';
  /** And those behind it. */
  after = '';
  /** What it says once the time is over: "{0}" stands for the words before it. */
  ended = '已结束';
  /** How many units at most: 3 are days, hours and minutes. */
  units = 4;
  /** Runs once when the time is over. */
  over: (() => void) | undefined;
  private end: number | undefined;
  private readonly countdown = new Countdown(
    this,
    (left) => this.write(left),
    () => this.over?.(),
  );

  /** Server seconds; at every draw the same end counts on. */
  until(end: number | ActivityRow): void {
    const at = typeof end === 'number' ? end : (ActivityTimeUtil.checkActivityLastTime(end)?.endtime ?? 0);
    if (at === this.end) return;
    this.end = at;
    this.countdown.start(at);
  }

  private write(left: number): void {
    if (left <= 0) this.text = this.ended.replace('{0}', this.before);
    else if (left > ENDLESS) this.text = `${this.before}长期开放`;
    else this.text = this.before + countdownText(left, { units: this.units }) + this.after;
  }
}
