/*
 * Prepares the ranking window 529 with eight sample players. The same rows are stored under eight
 * kinds, so those tabs have a list without asking for one.
 */
import { Long } from '#platform/Long';
import { RankModel } from '#net/models/RankModel';
import { gd } from '#registry';
import { blankListing } from '../../../../sandbox/server/blank';
import { of, type Openings } from '../../../../tests/harness/opening';
import { view } from '../character/openings';

const blank = blankListing(RankModel, 2).rankDataBean[0]!;

export const openings: Openings = {
  529: () => {
    view();
    const names = [
      '燕十三刀',
      '莫问归期',
      '一碗清汤',
      '风吹裤衩凉',
      '剑来剑去',
      '青石卖灯人',
      '会飞的豆腐',
      '不二',
    ];
    // The blank entry is spread first, so the sample values win over it. Levels fall from 60 to 39
    // and careers run 1, 2, 3 in turn.
    const rankDataBean = names.map((name, i) => ({
      ...blank,
      uid: Long.fromNumber(i + 1),
      name,
      career: (i % 3) + 1,
      level: 60 - 3 * i,
      unionName: i % 2 ? '青石行会' : '明月楼',
      zhenFa: Long.fromNumber(20 - i),
      hallowsStar: 30 - i,
      tongTianRoadId: 100_050 - i,
      tongTianRoad2Id: 200_040 - i,
    }));
    for (const rankType of [1, 11, 12, 13, 4, 15, 16, 17]) gd.rank.setList({ rankType, rankDataBean });
    // The uid of the first row: the outfit shows when the viewed player is the chosen one.
    gd.rank.viewed = Long.fromNumber(1);
    return of(null);
  },
};
