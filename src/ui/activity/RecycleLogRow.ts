/*
 * Turns one entry of the log into a time and a line of coloured text.
 */
import { dayText } from '#logic/time/dateText';
import { Html } from '#logic/Html';
import { colouredName } from '#logic/items';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import type { gd } from '#registry';

type Handed = (typeof gd.drops.recycleLog)[number];

/** When who got what for a piece that he has handed in. */
export class RecycleLogRow extends skinned(ItemRenderer<Handed>, 'RecycleLogRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { name, itemId, count, time } = this.data;
    // The entry counts in seconds, the date text in milliseconds: 60 becomes 60000.
    this.txt_time.text = dayText(time * 1000);
    // The line is parsed as markup, so the name is escaped to stay plain text.
    this.txt_text.textFlow = Html.toEle(
      `${Html.escape(name)} 回收装备，获得 ${colouredName(itemId)}×${count}`,
    );
  }
}
