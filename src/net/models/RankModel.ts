/*
 * Declares one request for a leaderboard by `rankType` and five replies under 26. Reply 2 carries
 * the rows together with a `rankType`, so a handler can tell which board they belong to without
 * remembering what was asked. The other replies are bare lists without that field. Replies 6 and 7
 * differ only in their last field, `killCount` against `charmValue`.
 */
import { defineModel, f } from '../defineModel';
import { boolean, long, optional, records, string, varInt } from '../fields';
import { membership } from '../records/people';

/**
 * Shared by replies 2 and 5. In reply 2 every list entry is a row, while reply 5 wraps it in
 * `optional`, so code there must handle an entry that has names but no row.
 */
const rankRow = {
  uid: long,
  name: string,
  career: varInt,
  vipLevel: varInt,
  showVipLevel: boolean,
  rein: varInt,
  level: varInt,
  fightPower: long,
  heroFightPower: long,
  junxian: varInt,
  zhenFa: long,
  weiming: long,
  isMonthCard: boolean,
  unionName: string,
  fakeVipLevel: varInt,
  hallowsStar: varInt,
  bloodLv: varInt,
  bean: optional(membership),
  extraBean: optional(membership),
  guanghuan: varInt,
  tongTianRoadId: varInt,
  tongTianRoadTime: long,
  tongTianRoad2Id: varInt,
  tongTianRoad2Time: long,
};

/** Leaderboards. */
export const RankModel = defineModel('RankModel', 26, {
  requests: {
    1: [f('rankType', varInt)],
  },
  replies: {
    2: { rankDataBean: records(rankRow), rankType: varInt },
    4: records({
      id: long,
      name: string,
      career: varInt,
      sex: varInt,
      cloth: varInt,
      weapon: varInt,
      wing: varInt,
      fashionTitle: varInt,
      fashionCloth: varInt,
      fashionWing: varInt,
      fashionWeapon: varInt,
      treasure: varInt,
      bean: optional(membership),
      extraBean: optional(membership),
    }),
    5: records({ rankData: optional(rankRow), unionName: string, loginName: string }),
    6: records({
      uid: long,
      name: string,
      rank: varInt,
      fakeVipLevel: varInt,
      unionName: string,
      killCount: varInt,
    }),
    7: records({
      uid: long,
      name: string,
      rank: varInt,
      fakeVipLevel: varInt,
      unionName: string,
      charmValue: varInt,
    }),
  },
});
