/*
 * Shows how many bosses and small monsters are left in the current map, with a row of possible
 * prizes. The counts come from `gd.diyuzhilu` and read as 0 until its info is there.
 */
import { BoxUtil } from '#logic/items/BoxUtil';
import { fields } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { eventTime, placeName } from '#ui/units/panels/ends';
import { left } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const EVENT = 19;
const PRIZES = 43115;

/** The forbidden land: what is left to beat there, and what it may leave. */
export class H5WudichengjindiCtrl extends SidePanel {
  protected override subjects = () => [gd.diyuzhilu, gd.serv];

  protected override content(): PanelContent {
    const { bossCount = 0, monsterCount = 0 } = gd.diyuzhilu.wudichengjindiInfo ?? {};
    // Each id becomes one piece of that item: ids 5 and 6 end up as `5#1&6#1`.
    const prizes = fields(cm.global[PRIZES]?.value).map((itemId) => `${itemId}#1`);
    return {
      title: placeName(),
      lines: [
        eventTime(EVENT),
        { text: '剩余Boss数量：', value: left(bossCount) },
        { text: '剩余小怪数量：', value: left(monsterCount) },
      ],
      items: BoxUtil.getItem(prizes.join('&')),
    };
  }
}
