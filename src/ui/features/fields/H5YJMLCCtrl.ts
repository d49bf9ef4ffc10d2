/*
 * Turns the hurt ranking in `gd.bossMaps` into a side panel with the player's own score, a prize
 * window and a button to encourage.
 */
import { present } from '#logic/lists';
import { isInstanceOver } from '#logic/maps/instances';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { instanceTime } from '#ui/units/panels/ends';
import { ownRank } from '#ui/units/panels/Rank';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { damage, fighterRank } from './damage';

const [ENCOURAGE, PRIZES] = [696, 769];
const PIT = [2036, 50] as const;

/** The boss of the pit: who has dealt the most damage. */
export class H5YJMLCCtrl extends SidePanel {
  protected override subjects = () => [gd.bossMaps, gd.running];

  protected override content(): PanelContent {
    // Before a ranking has come, the list is empty and `selfHurt` undefined, which `damage`
    // formats as 0.
    const { playerRankList = [], selfHurt } = gd.bossMaps.worldBossHurtRank ?? {};
    const ranks = present(playerRankList).map(fighterRank);
    return {
      title: '伤害排行',
      // `PIT` is spread into a new `UIData` on each call, so no opening shares its object with
      // another.
      prizes: () => uim.showOrHide(PRIZES, new UIData(...PIT)),
      lines: [instanceTime('副本倒计时：')],
      ranks,
      own: ownRank(ranks, { name: gd.player.roleName, score: damage(selfHurt) }),
      acts: isInstanceOver() ? [] : [{ caption: '鼓舞', run: () => uim.showOrHide(ENCOURAGE) }],
    };
  }
}
