import { gd } from '#registry';
import { isInstanceOver } from '#logic/maps/instances';
import { instanceTime } from '#ui/units/panels/ends';
import { good, type Line } from '#ui/units/panels/PanelLine';

/** When the battle's next blessing comes; nothing without one. Once it is over, how long one may still stay. */
export function buffTime(): Line[] {
  if (isInstanceOver()) return [instanceTime('')];
  const { biqiBuffTime: next } = gd.biqi;
  return next > 0 ? [{ text: '增益刷新', until: next / 1000, over: good('已刷新') }] : [];
}
