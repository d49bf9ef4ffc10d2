/*
 * Shows a name, a description and, for some buffs, a line with the time or uses left, beside the
 * pointer position in its data. `refr` blanks the old content, picks one source for the new and
 * may start the countdown, whose ticks rewrite the last line. A tap closes it, and closing stops
 * the countdown.
 */
import { ItemColumn } from '#config/rows/item';
import { Html } from '#logic/Html';
import { getCol } from '#logic/text/colour';
import { Countdown } from '#logic/time/Countdown';
import { clockText } from '#logic/time/countdownText';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm } from '#registry';
import type { ARpgBuffVO } from '#scene/fight/ARpgBuffVO';
import { UIBase } from '../UIBase';

/** Buffs that last for a number of uses. */
const COUNTED = [1007, 1008];
const FROM_FIELD = 1;
const MARGIN = 20;

interface ShownBuff extends Partial<ARpgBuffVO> {
  /** An item that stands for the buff. */
  specialParam?: number;
  /** 1: the buff has another text. */
  from?: number;
}

/** The pointer, and a buff or the row of one that is on offer. */
export interface BuffTipData {
  pox: number;
  poy: number;
  operBuffId?: number;
  info?: ShownBuff;
}

/** Explains a buff beside the pointer. */
export class BuffSmallTips extends skinned(UIBase<BuffTipData>, 'BuffSmallTipsSkin') {
  private readonly countdown = new Countdown(this, (left) => this.writeInfo('剩余时间', clockText(left)));

  protected override myCreated(): void {
    this.own(onTap(this, () => this.closeUI()));
  }

  override refr(): void {
    // Stopped first, or a tick for the previous buff could write its time under the new one.
    this.countdown.stop();
    this.write();
    const { data } = this.opd;
    if (!data) return;
    const { operBuffId, info } = data;
    // The first match wins: a known buff on offer, then an active one by id, then bare text, then
    // an item. An offer shows no time.
    const offered = cm.buff[operBuffId ?? 0];
    if (offered) this.write(offered.name, offered.txt1);
    else if (info?.buffId) this.tellBuff(info);
    else if (info?.param) this.write(info.param);
    else if (info?.specialParam) this.tellItem(info.specialParam, info.endTime);
  }

  private tellBuff({ buffId = 0, endTime = 0, param, from }: ShownBuff): void {
    const row = cm.buff[buffId];
    this.write(row?.buffName, from === FROM_FIELD ? row?.txt1 : row?.txt);
    // Here `param` holds the uses left, and `endTime` is ignored.
    if (COUNTED.includes(buffId)) this.writeInfo('剩余次数', param ?? '');
    else if (endTime > 0) this.countdown.start(endTime);
  }

  private tellItem(itemId: number, endTime = 0): void {
    const row = cm.item[itemId];
    if (!row) return;
    this.write(row[ItemColumn.name], row[ItemColumn.description]);
    if (endTime) this.countdown.start(endTime);
  }

  /** Nothing to tell: nothing shows. */
  private write(name = '', text = ''): void {
    this.visible = name !== '';
    this.txt_name.textFlow = Html.toEle(name);
    this.txt_des.textFlow = Html.toEle(text);
    this.txt_des.visible = text !== '';
    // Every write hides the info line, so `writeInfo` and the countdown must come after it.
    this.txt_info.visible = false;
  }

  private writeInfo(what: string, value: string): void {
    this.txt_info.textFlow = Html.toEle(`${what}：${Html.str(value, getCol(9))}`);
    this.txt_info.visible = true;
  }

  override onResize(width: number, height: number): void {
    const { pox = 0, poy = 0 } = this.opd.data ?? {};
    // The outer `max` wins when the tip is larger than the room, keeping its top left corner in
    // view. With a stage 800 wide and a tip of 200, a pointer at 700 wishes for 710 and gets 580.
    const inside = (at: number, size: number, whole: number): number =>
      Math.max(MARGIN, Math.min(at, whole - MARGIN - size));
    this.position.set(inside(pox + 10, this.width, width), inside(poy - 20, this.height, height));
  }

  protected override closed(): void {
    this.countdown.stop();
  }
}
