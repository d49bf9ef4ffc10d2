/*
 * Shows the hero's score in the siege, the place it gives and the items of the matching reward
 * tier. All of it comes from the map state in gd.kuafusbk, with a score of 0 and no place until
 * that exists.
 */
import { present } from '#logic/lists';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { rewardCells } from '#ui/units/rewardCells';
import { KillType } from './RankCommonDialog';
import { YulanType } from './YulanCommonDialog';

const [KILL_RANKING, PRIZES] = [762, 763];
const POINTS = 1;

/** The siege between servers: the hero's score and what it earns. */
export class H5HomeSBCCtrl2 extends SidePanel {
  protected override subjects = () => [gd.kuafusbk];

  protected override content(): PanelContent {
    const { selfScore: score = 0, personScoreRank = [] } = gd.kuafusbk.kfSbkMapInfo ?? {};
    // Player ids are objects here, so they are compared with equals; === would only match the same
    // instance.
    const rank = present(personScoreRank).find(({ rid }) => rid.equals(gd.player.uid))?.rank;
    const tiers = Object.values(cm.sbkkfRewardPoint[POINTS] ?? {});
    // Needs tiers in rising order. With points 100, 500 and 1000, a score of 700 picks the tier of
    // 500, and a score of 50 falls back to the first.
    const tier = tiers.findLast(({ point }) => point < score) ?? tiers[0];
    return {
      title: `我的积分：${score}`,
      prizes: () => uim.showOrHide(PRIZES, new UIData(YulanType.shenbingcheng)),
      lines: [
        { text: '我的排行：', value: rank || '未上榜' },
        { text: '积分奖励', value: `${score}/${tier?.point ?? 0}` },
        { text: '查看击杀排行', go: () => uim.showOrHide(KILL_RANKING, new UIData(KillType.kuafusbk)) },
      ],
      items: rewardCells(tier?.reward),
    };
  }
}
