import { JOINED_CASTLE } from '#logic/maps/joinedCastle';
import { mapOfWay } from '#logic/maps/travel';
import { clockText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { bossAt, foughtBoss } from '#logic/maps/bosses';
import { numbers } from '#logic/text/joined';
import type { DailyEvent } from '#logic/time/dailyEvents';
import { serverNow } from '#logic/time/server';
import { Tween } from '#platform/services/Tween';
import { cm, gd, ncm, uim } from '#registry';
import { letFirst } from '../offers/OfferPop';
import { goToEvent } from '../right/goToEvent';
import { faceOf, isNextOne, stateOf } from './eventState';
import { NoticeCard } from './NoticeCard';

/** How far its card moves in when it is asked for, and how long that takes. */
const [STEP, STEP_TIME] = [60, 300];

/** The hero is already on the ground of an event, or with its boss. */
function isThere({ id }: DailyEvent): boolean {
  const [, door = 0] = numbers(cm.dailyActivityShow[id]?.links);
  const sought = bossAt(door);
  if (sought) return sought === foughtBoss()?.monsterObject?.monsterid;
  const { config, curMapId } = gd.map;
  const ground = mapOfWay(door) ?? 0;
  const grounds = JOINED_CASTLE.includes(ground) ? JOINED_CASTLE : [ground];
  return config.mapquit > 0 && grounds.includes(curMapId);
}

/** Announces an event of the day: when it begins or ends, and the way there. */
export class ActivityAdvanceCtrl extends NoticeCard {
  private readonly time = new Countdown(
    this,
    () => this.showTime(),
    () => this.goOn(),
  );

  private get event(): DailyEvent | undefined {
    return this.opd.data as DailyEvent | undefined;
  }

  override refr(): void {
    if (!this.event) return;
    if (this.opd.args[0]) this.answer(this.event);
    const { name, picture } = faceOf(this.event);
    this.txt_name.text = name;
    this.img.source = picture;
    this.follow();
  }

  /** Its button was tapped: the player sees the card, or reads why it doesn't stay. */
  private answer(event: DailyEvent): void {
    if (isThere(event)) return ncm.err('你已经到了');
    letFirst(this);
    this.stepForward();
  }

  /** It may have stood there all along: a movement shows where. */
  private stepForward(): void {
    this.onResize(uim.stageWidth, uim.stageHeight);
    const { x } = this;
    Tween.get<ActivityAdvanceCtrl>(this, { owner: this, replace: true })
      .set({ x: x - STEP })
      .to({ x }, STEP_TIME);
  }

  /** Counts to the beginning, then to the end, and closes with it. */
  private follow(): void {
    const left = this.event ? stateOf(this.event).left : 0;
    if (left > 0) this.time.start(Math.ceil(serverNow() / 1000) + left);
    else this.closeUI();
  }

  /** It has begun or is over. */
  private goOn(): void {
    if (this.event && isNextOne(this.event)) this.closeUI();
    else this.follow();
  }

  private showTime(): void {
    if (!this.event) return;
    if (isThere(this.event)) return this.closeUI();
    const { ahead, left } = stateOf(this.event);
    this.txt_time.text = ahead ? `${clockText(left)}后开始` : '进行中';
  }

  protected override go(): void {
    if (gd.honourbattle.isWzzbMap) return ncm.err('该场景无法跳转');
    if (!this.event) return;
    goToEvent(this.event.id);
    this.close();
  }
}
