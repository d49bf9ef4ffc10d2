import { GridFactory } from '#logic/items/GridFactory';
import { lists, numbers } from '#logic/text/joined';
import { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const MOST = 3;

/** The instance of a boss that the hero has challenged from its list. */
export class H5GeRenFuBenCtrl extends SidePanel {
  protected override subjects = () => [gd.arpgInst];

  protected override content(): PanelContent {
    // After a lost connection nothing was chosen: the map tells.
    const boss =
      gd.xuanShang.bossChallenge ??
      Object.values(cm.bossTiaoZhan).find(({ mapid }) => lists(mapid, gd.map.curMapId));
    if (!boss) return {};
    const cells = numbers(boss.showReward)
      .slice(0, MOST)
      .map((itemId) =>
        Object.assign(GridFactory.createItemGridVo(itemId, Long.Zero, 0), { times: boss.mark }),
      );
    return {
      title: boss.typeName,
      lines: [{ text: '击败怪物', value: `${gd.arpgInst.biqiKill}/1` }, instanceTime('挑战剩余时间：')],
      items: cells,
    };
  }
}
