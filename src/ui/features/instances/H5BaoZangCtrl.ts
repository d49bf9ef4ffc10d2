/*
 * Fills the side panel of a treasure map from the monsters counted there and the visits left
 * today.
 */
import { isBossRow } from '#logic/maps/bossTypes';
import { cm, gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { left } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** A cave full of treasure: the bosses in it, and how often the hero may still come today. */
export class H5BaoZangCtrl extends SidePanel {
  protected override subjects = () => [gd.running, gd.countData];

  protected override content(): PanelContent {
    const { cfgId, monsterCountInfo } = gd.running;
    // Entries may be empty or belong to ordinary monsters; only bosses are summed, so kinds with 2
    // and 1 make 3.
    const bosses = monsterCountInfo
      .filter((entry) => entry && isBossRow(cm.getMonsterConfig(entry.key)))
      .reduce((sum, entry) => sum + (entry?.value ?? 0), 0);
    return {
      title: cm.duplicate[cfgId]?.name ?? '',
      help: 3328,
      lines: [
        { text: '首领数量：', value: left(bosses) },
        { text: '今日剩余次数：', value: left(gd.countData.getBaoZangDuplicateLeftCount(cfgId)) },
        instanceTime('剩余时间：'),
      ],
    };
  }
}
