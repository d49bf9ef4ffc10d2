/*
 * Draws one of two rankings from gd.crossunionoccupy, guilds by points or players by kills, as the
 * chosen tab says. Two helpers bring the different data into the same shape of ranks and own line,
 * so the panel itself needs no further distinction.
 */
import { present } from '#logic/lists';
import { gd, uim } from '#registry';
import { ownRank, type Rank } from '#ui/units/panels/Rank';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { guildName, placeOf } from './ranks';

const [PRIZES, STRONGHOLDS] = [350, 351];
const GUILDS = 0;

/** The battle for the flags: which guild leads, and who has slain the most. */
export class H5HomeDuoQiCtrl1 extends SidePanel {
  protected override subjects = () => [gd.crossunionoccupy];

  protected override content(): PanelContent {
    // GUILDS is the index of the first tab; the other tab shows the slayers.
    const { ranks, own } = this.tab === GUILDS ? guilds() : slayers();
    return {
      tabs: ['积分', '击杀'],
      prizes: () => uim.show(PRIZES),
      ranks,
      own,
      acts: [{ caption: '据点', run: () => uim.show(STRONGHOLDS) }],
    };
  }
}

function guilds(): { ranks: Rank[]; own: Rank } {
  const { unionBean = [], selfUnionScore = 0 } = gd.crossunionoccupy.crossunionoccupyInfo ?? {};
  const { sid } = gd.player;
  // A guild is the hero's own only if server and name both match, since guilds of different
  // servers may share a name.
  const ranks = present(unionBean).map((guild) => ({
    rank: guild.rank,
    name: guildName(guild.sid, guild.unionName),
    score: guild.score,
    own: guild.sid === sid && guild.unionName === gd.union.unionName,
  }));
  // A hero without a guild still gets an own line, with words in place of the name.
  const name = gd.union.unionName ? guildName(sid, gd.union.unionName) : '尚无行会';
  return { ranks, own: ownRank(ranks, { name, score: selfUnionScore }) };
}

function slayers(): { ranks: Rank[]; own: Rank } {
  const { ranBeanList = [], count = 0 } = gd.crossunionoccupy.jiShaRankData ?? {};
  const ranks = present(ranBeanList).map(placeOf);
  return { ranks, own: ownRank(ranks, { name: gd.player.roleName, score: count }) };
}
