/*
 * Shows the final ranking of the guild trial on two sheets, one for guilds and one for fighters.
 * The data is the reply the window is opened with; a null reply gives two empty sheets.
 */
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { GradbossModel } from '#net/models/GradbossModel';
import { gd } from '#registry';
import { type PrizeSheet, PrizesPop } from '#ui/units/panels/PrizesPop';
import { damage, fighterRank } from './damage';
import { victoryReward } from './DamagePrizes';

type Ranking = Reply<typeof GradbossModel, 5>;

/** How the trial of the guilds has ended: who has dealt the most damage, and what everybody there has got. */
export class TrialRanking extends PrizesPop<Ranking | null> {
  protected override subjects = () => [gd.running, gd.union];

  protected override sheets(ranking: Ranking | null): PrizeSheet[] {
    // Worked out once and put on the rows of both sheets, whatever their rank.
    const reward = victoryReward();
    // A player without a guild has no `unionInfo`, so `!!` turns the undefined into false and no
    // row is marked as his.
    const guilds = present(ranking?.unionRankList ?? []).map(({ rank, unionId, unionName, totalHurt }) => {
      return {
        rank,
        name: unionName,
        score: damage(totalHurt),
        own: !!gd.union.unionInfo?.unionId.equals(unionId),
        reward,
      };
    });
    const fighters = present(ranking?.playerRankList ?? []).map((one) => ({ ...fighterRank(one), reward }));
    const title = '行会试炼结果';
    return [
      { name: '行会', title, columns: ['行会', '伤害'], rows: guilds },
      { name: '个人', title, columns: ['玩家', '伤害'], rows: fighters },
    ];
  }
}
