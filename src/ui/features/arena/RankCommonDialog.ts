import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import { cm, gd } from '#registry';
import { type PrizeSheet, PrizesPop } from '#ui/units/panels/PrizesPop';
import type { Rank } from '#ui/units/panels/Rank';
import { placeOf } from './ranks';

/** The battles that rank who has slain the most. */
export const KillType = { kuafusbk: 0, diyuzhilu: 1 } as const;
/** The group of either reward table that pays for it. */
const SLAIN = 2;

const lists: Readonly<Record<number, () => Rank[]>> = {
  [KillType.kuafusbk]: () =>
    present(gd.kuafusbk.kfSbkMapInfo?.personScoreRank ?? []).map(
      ({ rank, killCount, sid, roleName, rid }) => ({
        rank,
        name: `S${sid}.${roleName}`,
        score: Html.numToWan(killCount),
        own: rid.equals(gd.player.uid),
        reward: cm.sbkkfRewardPoint[SLAIN]?.[rank - 1]?.reward,
      }),
    ),
  [KillType.diyuzhilu]: () =>
    present(gd.diyuzhilu.diyuzhiluRankInfo?.killRank ?? []).map((place) => ({
      ...placeOf(place),
      reward: cm.diyuReward[SLAIN]?.[place.ranking - 1]?.reward,
    })),
};

/** Who has slain the most, and what that brings. */
export class RankCommonDialog extends PrizesPop<number> {
  protected override subjects = () => [gd.kuafusbk, gd.diyuzhilu];

  protected override sheets(kind: number): PrizeSheet[] {
    return [{ name: '', title: '击杀排行', columns: ['名称', '击杀数'], rows: lists[kind]?.() ?? [] }];
  }
}
