import { BoxUtil } from '#logic/items/BoxUtil';
import { toNumber } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { bad, good } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** Maps of this class tell nothing of a boss. */
const WITHOUT_BOSS = 3;
const MOST = 3;

/** An instance about a boss: whether it lives, what it may leave, and the time. */
export class H5DuplicateCtrl extends SidePanel {
  protected override subjects = () => [gd.running, gd.cangbaotu];

  protected override content(): PanelContent {
    const row = cm.duplicate[gd.running.cfgId];
    const state = gd.cangbaotu.cbtBossState === 1 ? good('已击杀') : bad('未击杀');
    const boss = gd.map.config.cls === WITHOUT_BOSS ? [] : [{ text: 'BOSS状态：', value: state }];
    if (!row) return { lines: boss };
    return {
      title: row.name,
      lines: [...boss, instanceTime('副本倒计时：')],
      items: BoxUtil.getBoxList(toNumber(row.showRewards)).slice(0, MOST),
    };
  }
}
