/*
 * Shows the monsters left out of the wave's total, together with the clock of the sponsor
 * challenge.
 */
import { cm, gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { good } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** The challenge for sponsors: how many monsters are left. */
export class H5ZanZhuBossCtrl extends SidePanel {
  protected override subjects = () => [gd.running];

  protected override content(): PanelContent {
    const { cfgId, jianjiMonsterInfo } = gd.running;
    // One monster is assumed until the server sends a count. The instance's cfgId also serves as
    // the key of its wave.
    const count = `${jianjiMonsterInfo?.monsterCount ?? 1}/${cm.monsterWave[cfgId]?.count ?? 0}`;
    return {
      title: cm.duplicate[cfgId]?.name ?? '',
      lines: [{ text: '剩余怪物数量：', value: good(count) }, instanceTime('副本倒计时：')],
    };
  }
}
