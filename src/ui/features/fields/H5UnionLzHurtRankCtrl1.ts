import { present } from '#logic/lists';
import { isInstanceOver } from '#logic/maps/instances';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { instanceTime } from '#ui/units/panels/ends';
import { ownRank } from '#ui/units/panels/Rank';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { fighterRank } from './damage';

const [ENCOURAGE, PRIZES] = [696, 769];
/** The event of the prizes, and how many places they have. */
const TRIAL = [2049, 11] as const;

/** The trial of a guild: who has dealt the most damage. */
export class H5UnionLzHurtRankCtrl1 extends SidePanel {
  protected override subjects = () => [gd.player, gd.running, gd.bossMaps, gd.guildTrial];

  protected override content(): PanelContent {
    const ranks = present(gd.bossMaps.rankData?.playerRankList ?? []).map(fighterRank);
    return {
      title: '个人伤害',
      prizes: () => uim.showOrHide(PRIZES, new UIData(...TRIAL)),
      lines: [instanceTime('副本倒计时：')],
      ranks,
      own: ownRank(ranks, { name: gd.player.roleName, score: 0 }),
      acts: isInstanceOver() ? [] : [{ caption: '鼓舞', run: () => uim.showOrHide(ENCOURAGE) }],
    };
  }
}
