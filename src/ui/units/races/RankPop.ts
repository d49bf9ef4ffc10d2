import type { ActivityRow } from '#logic/activities/running';
import { gd } from '#registry';
import { type PrizeSheet, PrizesPop } from '../panels/PrizesPop';
import { allPlaces } from './ranking';

/** The whole ranking of a race, with what each place brings. It is opened with the activity. */
export class RankPop extends PrizesPop<ActivityRow> {
  protected override readonly isOfMap = false;
  protected override subjects = () => [gd.races];

  protected override sheets(row: ActivityRow): PrizeSheet[] {
    return [
      {
        name: '',
        title: `${row.name.replace(/排行$/, '')}排行`,
        columns: ['玩家', '成绩'],
        rows: allPlaces(row),
      },
    ];
  }
}
