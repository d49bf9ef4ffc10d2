/*
 * Joins the kill ranking in gd.jiutian with the prizes of the table into a single sheet. A refresh
 * asks the server for the ranking, and the window draws from what gd.jiutian holds.
 */
import { JiutianModel } from '#net/models/JiutianModel';
import { cm, gd } from '#registry';
import { type PrizeSheet, PrizesPop } from '#ui/units/panels/PrizesPop';
import { placeOf } from './ranks';

const PRIZES = 4;

/** Who has slain the most in the nine heavens, and what that brings. */
export class H5HomeJiuTianRankingDialog extends PrizesPop {
  protected override subjects = () => [gd.jiutian];

  override refr(): void {
    super.refr();
    JiutianModel.ins().send4(gd.player.uid);
  }

  protected override sheets(): PrizeSheet[] {
    const rewards = Object.values(cm.jiutian[PRIZES] ?? {});
    const rows = gd.jiutian.ranking.map((place) => ({
      ...placeOf(place),
      reward: rewards.find(({ param }) => param === place.ranking)?.reward,
    }));
    return [{ name: '', title: '击杀排行榜', columns: ['名称', '击杀数'], rows }];
  }
}
