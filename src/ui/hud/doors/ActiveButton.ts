import { ResUrl } from '#config/ResUrl';
import type { ButtonRow } from '#logic/activities/buttonRules';
import { Html } from '#logic/Html';
import { clockText, countdownText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { secondsLeft } from '#logic/time/server';
import { TimegiftModel } from '#net/models/TimegiftModel';
import type { Label } from '#platform/ui/Label';
import { type Picture, pictures } from '#platform/ui/Picture';
import { gd } from '#registry';
import { EffectView } from '#ui/units/common/EffectView';
import { IconButton } from '../units/IconButton';
import { endOf } from './buttonEnds';
import { pressButton } from './pressButton';

const CHANNEL_PICTURE = 20;
const UNDRAWN = 'actbtn_up_5361';
const TIME_GIFTS = 100034;
/** Its time counts in days. */
const CROSS_SERVERS = 42;
/** When their time is over, others may show. */
const OFFERS = [100014, 100021, 100024, 100025, 100026, 100027, 100028];
const TIME_OVER = 135;

/** A button of the activity column: its picture with its name, a red dot, and the time that is left. */
export class ActiveButton extends IconButton {
  declare readonly txt_name: Label;
  declare readonly img_hint: Picture;
  /** In its place: behind the button is something that was never looked at. */
  declare readonly img_new: Picture;
  /** A word that calls attention once. */
  declare readonly img_desc: Picture;
  private readonly time = new Countdown(
    this,
    (left) =>
      left > 0 && this.tell(this.id === CROSS_SERVERS ? countdownText(left, { units: 2 }) : clockText(left)),
    () => this.timeIsOver(),
  );

  constructor(readonly row: ButtonRow) {
    super('ActiveButtonSkin');
    this.icon = pictureOf(row);
    this.txt_name.textFlow = Html.toEle(row.text || row.name);
    this.tip = row.tips;
    const effect = row.effect || row.effectTop;
    if (effect) this.light(effect, row.effect ? 0 : this.children.length);
  }

  get id(): number {
    return this.row.id;
  }

  private light(effect: number, place: number): void {
    const view = this.addChildAt(new EffectView(), place);
    view.eventMode = 'none';
    view.position.set(38, 28);
    view.effect = effect;
  }

  showAnglerVisible(on: boolean): void {
    this.img_hint.visible = on;
  }

  showUnseen(on: boolean): void {
    this.img_new.visible = on;
  }

  /** Counts to the end of what stands behind it. What has ended keeps its last text until there is nothing to count. */
  updateText(): void {
    const end = endOf(this.row);
    if (secondsLeft(end) > 0) this.time.start(end);
    else if (end === 0 && this.row.timer) {
      const { running } = this.time;
      this.time.stop();
      this.tell('');
      // The news of it came before the last second was counted, or the column was folded then.
      if (running || (this.id === TIME_GIFTS && gd.timeGift.giftIsOpen)) this.timeIsOver();
    }
    if (this.id !== TIME_GIFTS || !gd.timeGift.tips) return;
    gd.timeGift.tips = false;
    this.img_desc.visible = true;
  }

  private tell(text: string): void {
    if (this.labelDisplay) this.labelDisplay.text = text;
  }

  private timeIsOver(): void {
    if (OFFERS.includes(this.id)) gd.activity.sendNotif(TIME_OVER);
    if (this.id !== TIME_GIFTS) return;
    this.img_desc.visible = false;
    TimegiftModel.ins().send2();
  }

  press(): void {
    this.img_desc.visible = false;
    pressButton(this.row);
  }
}

/** Buttons of single channels have theirs on the web; the host may have another one for the rest, and new ones have none yet. */
function pictureOf({ id, icon, oper, h5Oper, wechatoper, channel }: ButtonRow): string {
  const name = `actbtn_up_${icon}`;
  if (oper || h5Oper || wechatoper || channel > 0) return ResUrl.url(name, CHANNEL_PICTURE);
  const { platform } = globalThis as { platform?: { getActiveBtnImageUrl?(id: number): string | undefined } };
  const isDrawn = pictures.source.has?.(name) ?? true;
  return platform?.getActiveBtnImageUrl?.(id) || (isDrawn ? name : UNDRAWN);
}
