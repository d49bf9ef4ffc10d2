/*
 * Fills the side panel of an instance fought in waves with the current wave, the time and the
 * rewards.
 */
import { BoxUtil } from '#logic/items/BoxUtil';
import { entries, toNumber } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { good } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** A hall of the library: which wave of monsters fights. */
export class H5CangJinGeCtrl extends SidePanel {
  protected override subjects = () => [gd.running];

  protected override content(): PanelContent {
    const { cfgId, jianjiMonsterInfo } = gd.running;
    const row = cm.duplicate[cfgId];
    const waves = entries(row?.mWaveid).length;
    // The next wave is the one shown: 2 of 5 done reads 3/5. The minimum keeps the end at 5/5, and
    // a missing row gives 0/0.
    const wave = Math.min(waves, (jianjiMonsterInfo?.monsterTimes ?? 0) + 1);
    return {
      title: row?.name ?? '',
      lines: [{ text: '怪物波数：', value: good(`${wave}/${waves}`) }, instanceTime('副本倒计时：')],
      items: BoxUtil.getBoxList(toNumber(row?.showRewards)),
    };
  }
}
