/*
 * Looks up the formation level of the running instance and shows its recommended power, the clock
 * and a preview of its rewards.
 */
import { cm, gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { rewardCells } from '#ui/units/rewardCells';

/** A level of the formation realm, and what it gives. */
export class H5HomeZhenFaMiJing extends SidePanel {
  protected override subjects = () => [gd.running];

  protected override content(): PanelContent {
    // Without a row, or with level 0, the preview is left out; the clock stays in both cases.
    const row = gd.zhenfamijing.getConfigByDupID(gd.running.cfgId);
    return {
      title: cm.duplicate[row?.mapid ?? 0]?.name ?? '',
      lines: [
        ...(row ? [`推荐战力${row.reference}`] : []),
        instanceTime('挑战剩余时间：'),
        ...(row?.level ? [{ text: `第${row.level}层奖励预览`, items: rewardCells(row.reward) }] : []),
      ],
    };
  }
}
