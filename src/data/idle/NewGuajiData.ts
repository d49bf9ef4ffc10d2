/*
 * Keeps the server's latest word on the idle points and decides from it whether the red dot is
 * lit. Each new word stops the running count, picks the cap and rates by whether the month card
 * still runs, and sets the dot. While the dot is off, a timer estimates the points locally and
 * lights it once they reach the price. Listeners hear of both ways by notice 789.
 */
import { globalNumber, IdleRule } from '#logic/globals';
import { fields, numbers } from '#logic/text/joined';
import { secondsLeft, serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { GuajiModel } from '#net/models/GuajiModel';
import { clock } from '#platform/services/Clock';
import { cm, gd, uim } from '#registry';
import { DataBase } from '../DataBase';

const REWARD_WINDOW = 293;
const CARDS_WINDOW = 244;
const IDLE_PAGE = 2;
const OPENS_BY_ITSELF = 3024;

/** The points that the hero collects online, and the rewards for them. */
export class NewGuajiData extends DataBase {
  newGuajiData?: Reply<typeof GuajiModel, 3>;
  newGuajiReward: Reply<typeof GuajiModel, 4> = [];
  /** A reward can be claimed. */
  guajiRedPoint = false;
  private endCount?: (() => void) | undefined;

  override sendLoginReq(): void {
    GuajiModel.ins().send1();
  }

  /** Seconds left of the month card. */
  get guajiMonthCardTime(): number {
    return Math.max(0, secondsLeft(this.newGuajiData?.privilegeEndTime ?? 0));
  }

  checkRedHint(): boolean {
    return this.guajiRedPoint;
  }

  getNewGuaJiInfo(info: Reply<typeof GuajiModel, 3>): void {
    this.newGuajiData = info;
    // The old timer must go first: it holds the start time and points of the former message.
    this.endCount?.();
    const hasCard = this.guajiMonthCardTime > 0;
    const cap = globalNumber(hasCard ? IdleRule.CARD_CAP : IdleRule.CAP);
    this.setRedPoint(info.activePoint > cap || info.activePoint >= globalNumber(IdleRule.PRICE));
    // Needs the dot set just before: once it is lit there is nothing left to count towards.
    if (!this.guajiRedPoint) this.count(info, hasCard ? IdleRule.CARD_RATES : IdleRule.RATES);
    this.sendNotif(789);
  }

  /** Counts on between the server's words, so that the red dot comes in time. */
  private count({ activePoint, onlineGuaJiStartTime }: Reply<typeof GuajiModel, 3>, rates: number): void {
    const [seconds = 0, points = 0] = numbers(fields(cm.global[rates]?.value, '&')[0]);
    if (seconds <= 0 || points <= 0) return;
    const price = globalNumber(IdleRule.PRICE);
    const check = () => {
      // Only full intervals count: at 5 points per 60 seconds, 150 seconds give floor(2.5) * 5 =
      // 10.
      const earned = Math.floor((serverNow() / 1000 - onlineGuaJiStartTime) / seconds) * points;
      if (activePoint + earned < price) return;
      this.endCount?.();
      this.setRedPoint(true);
      this.sendNotif(789);
      GuajiModel.ins().send1();
    };
    // Looks twice per interval, so a new step is noticed at most about half an interval late.
    this.endCount = clock.every((seconds * 1000) / 2, check, this);
  }

  private setRedPoint(on: boolean): void {
    // Only the change from off to on may open the window; further messages with the dot still lit
    // leave the player alone.
    const isNew = on && !this.guajiRedPoint;
    this.guajiRedPoint = on;
    if (isNew && gd.setting.getSetState(OPENS_BY_ITSELF)) {
      uim.show(CARDS_WINDOW, { data: null, args: [IDLE_PAGE] });
    }
  }

  getNewGuaJiReward(rewards: Reply<typeof GuajiModel, 4>): void {
    this.newGuajiReward = rewards;
    uim.show(REWARD_WINDOW, { data: rewards, args: [] });
  }
}
