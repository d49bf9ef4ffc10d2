import { gd } from '#registry';
import { good, type Line } from '#ui/units/panels/PanelLine';

/** When the battle's next blessing comes; nothing without one. */
export const buffTime = (): Line[] =>
  gd.arpgInst.biqiBuffTime > 0
    ? [{ text: '增益刷新', until: gd.arpgInst.biqiBuffTime / 1000, over: good('已刷新') }]
    : [];
