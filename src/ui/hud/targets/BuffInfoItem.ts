/*
 * Draws one buff as a row of a list: data from the server and the buff's table row are merged into
 * icon, name and text, and a countdown keeps the remaining time current. A row may be given
 * another buff later, so each call sets every part anew.
 */
import { ResUrl } from '#config/ResUrl';
import { countdownText } from '#logic/time/countdownText';
import { Html } from '#logic/Html';
import { Countdown } from '#logic/time/Countdown';
import { DAY_SECONDS } from '#logic/time/server';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import type { ShownBuff } from '../units/BuffRender';

const ICON = 10;
const FROM_FIELD = 1;
const NO_ICON = 'menu_welfare';

/** A buff with its name, what it does, and how long it goes on. */
export class BuffInfoItem extends skinned(ItemRendererBase<ShownBuff>, 'BuffInfoItemSkin') {
  private readonly countdown = new Countdown(
    this,
    (left) => {
      // From two days on the default wording is used; below that the time is written from the
      // hours down, padded.
      const long = left >= 2 * DAY_SECONDS;
      this.txt_info.text = long
        ? countdownText(left)
        : countdownText(left, { from: 'hours', units: 3, pad: true });
    },
    () => {
      this.txt_info.visible = false;
    },
  );

  protected override toInitDataBase(): void {
    const { operBuffId, buffId = operBuffId ?? 0, endTime = 0, cdTime = 0, param, from } = this.data ?? {};
    const row = cm.buff[buffId];
    // Such buffs prefer `txt1`; if it is empty they fall back to `txt`, and then to the text sent
    // along.
    const isOther = from === FROM_FIELD || !!operBuffId;
    const text = (isOther ? row?.txt1 : row?.txt) || row?.txt || param || '';
    const name = row?.buffName || row?.name || '';
    this.img_icon.source = row?.icon ? ResUrl.url(row.icon, ICON) : NO_ICON;
    // What has no name is its text alone.
    this.txt_name.textFlow = Html.toEle(name || text);
    this.txt_des.textFlow = Html.toEle(name && text);
    // The countdown of the buff shown before would otherwise go on writing into this row.
    this.countdown.stop();
    // `cdTime` wins over `endTime`; with neither above 0 the time stays hidden.
    const end = cdTime > 0 ? cdTime : endTime;
    this.txt_info.visible = end > 0;
    if (end > 0) this.countdown.start(end);
  }
}
