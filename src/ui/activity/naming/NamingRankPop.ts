/*
 * Turns the ranking of one activity into a single sheet of names and payments, with the player's
 * own line apart from the list.
 */
import type { ActivityRow } from '#logic/activities/running';
import { gd } from '#registry';
import { type PrizeSheet, PrizesPop } from '#ui/units/panels/PrizesPop';
import type { Rank } from '#ui/units/panels/Rank';
import { fullScoreOf, ranking } from '#ui/units/races/ranking';

const careers = ['', '战士', '法师', '道士'];
/**
 * The career is an index, so 1 gives 战士; 0 or an unknown number leaves the place after the name
 * empty.
 */
const titled = (name: string, career: number): string => `${name}　${careers[career] ?? ''}`;

/** Who has paid how much for the right to name the server. It is opened with the activity. */
export class NamingRankPop extends PrizesPop<ActivityRow> {
  protected override readonly isOfMap = false;
  protected override subjects = () => [gd.feasts, gd.races];

  protected override sheets(row: ActivityRow): PrizeSheet[] {
    // `own` is compared with the players by identity to mark the player's row.
    const { players, own } = ranking(row);
    const rows = players.map(
      (one): Rank => ({
        rank: one.rank,
        name: titled(one.roleName, one.career),
        score: fullScoreOf(row, one.param),
        own: one === own,
      }),
    );
    const { roleName, career } = gd.player;
    // The own score comes from the recharge count and not from the ranking, so a player without a
    // place still sees it, with rank 0.
    const score = fullScoreOf(row, gd.feasts.getQuFuNameRechargeCount());
    const mine = { rank: own?.rank ?? 0, name: titled(roleName, career), score, own: true };
    return [{ name: '', title: '冠名排行', columns: ['玩家', '充值'], rows, own: mine }];
  }
}
