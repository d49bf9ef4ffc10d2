/*
 * Draws once or ten times from the ring and turns the places that the server answers with into
 * finds. `hunt()` sends the request; `update()` later looks each place up in `prizes()` and gives
 * places and finds to `luck` together.
 */
import { Notif } from '#data/Notif';
import { itemCounts } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { gd } from '#registry';
import { RingHunt } from '../RingHunt';

const MOST = 499;
/** The server's names for one draw and ten. */
const Choice = { ONE: 1, TEN: 2 } as const;

/** The hunt for glory. */
export class GloryHunt extends RingHunt {
  static readonly showTypes = [603];
  protected override rulesText = () => 3640;
  protected override showcase = () => '40220003#1';
  protected override luckBar = () => ({ now: gd.xunbao.xunbaoCounts, most: MOST });

  protected hunt(times: number): void {
    ActivityModel.ins().send138(this.row.id, times === 1 ? Choice.ONE : Choice.TEN);
  }

  override update(id: number, won?: unknown): void {
    // Other hunts tell their results by records.
    if (id !== Notif.DRAWN || !Array.isArray(won)) return;
    const places = won as number[];
    const prizes = this.prizes();
    // A place drawn twice adds its items twice.
    const finds = places.flatMap((place) => itemCounts(prizes.find(({ key }) => key === place)?.item));
    this.luck.take({ places, finds });
  }
}
