/*
 * The panel ranks the guilds of a trial by total damage. The list comes from gd.bossMaps, and the
 * hero's own guild is marked in it and handed on for a line of its own. The button for
 * encouragement goes away once the instance is over.
 */
import { present } from '#logic/lists';
import { isInstanceOver } from '#logic/maps/instances';
import { gd, uim } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { ownRank } from '#ui/units/panels/Rank';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { damage } from './damage';

const ENCOURAGE = 696;

/** The trial of a guild: which guild has dealt the most damage. */
export class H5UnionLzHurtRankCtrl extends SidePanel {
  protected override subjects = () => [gd.player, gd.running, gd.bossMaps, gd.guildTrial, gd.union];

  protected override content(): PanelContent {
    // The ids are objects and must be compared with equals; a hero without a guild matches no row.
    const own = gd.union.unionInfo?.unionId;
    const ranks = present(gd.bossMaps.rankData?.unionRankList ?? []).map((guild) => ({
      rank: guild.rank,
      name: `${guild.unionName}(行会)`,
      score: damage(guild.totalHurt),
      own: !!own?.equals(guild.unionId),
    }));
    return {
      title: '行会总伤害',
      lines: [instanceTime('副本倒计时：')],
      ranks,
      own: ownRank(ranks, {
        name: gd.union.unionName ? `${gd.union.unionName}(行会)` : '尚无行会',
        score: 0,
      }),
      acts: isInstanceOver() ? [] : [{ caption: '鼓舞', run: () => uim.showOrHide(ENCOURAGE) }],
    };
  }
}
