/*
 * Fills the game data with an invented guild, so that guild windows have something to show. Each
 * entry of the table at the end calls found, which writes into gd through the data's own update
 * methods, and then returns the window's argument, here null. With false, found stops after the
 * list of guilds and clears the player's own guild, which leaves the view of someone without one.
 */
import { serverNow } from '#logic/time/server';
import { UnionModel } from '#net/models/UnionModel';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import { blankReply } from '../../../../sandbox/server/blank';
import { fillBag } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';

const id = (n: number): Long => Long.fromNumber(n);
const names = ['听雨楼', '断剑盟', '青石帮', '灯下客', '不醉不归'];
/**
 * The blank reply is spread first, so the fields named after it win. The numbers differ by row:
 * unionNum falls 28, 23, 18, 13, 8, and the fourth row alone has applyState 2.
 */
const guilds = names.map((unionName, i) => ({
  ...blankReply(UnionModel, 3).unionInfo[0],
  unionId: id(i + 1),
  unionName,
  unionLevel: 1 + (i % 4),
  leaderName: ['落霞', '铁拐张', '小满', '阿福', '白芷'][i]!,
  unionNum: 28 - 5 * i,
  augmentCount: i % 2,
  enterLevel: 10 * (i + 1),
  autoEnter: i % 2,
  applyState: i === 3 ? 2 : 1,
  zhenYing: i % 3,
  bean: undefined,
  extraBean: undefined,
}));

/** The player leads a guild, or only hears of some. */
function found(isMember = true): void {
  const { union } = gd;
  const now = Math.floor(serverNow() / 1000);
  // Equals the id of the first memberInfo row below, which makes that row the player.
  gd.player.uid = id(1);
  gd.guilds.updateUnionList({ type: 0, unionInfo: guilds });
  // The list of guilds stays filled; what follows would need a guild of the player's own.
  if (!isMember) return union.clearUnionInfo();
  const event = { target: '阿福', oldPosition: 1, newPosition: 3, oldLevel: 1, newLevel: 2, removeExp: 0 };
  // recordTime counts seconds, 4000 apart with the newest first, while offlineTime is a Long in
  // milliseconds, 0 for the first three members. Positions run 5, 4, 3, 2, 1.
  union.updateUnionInfo({
    ...blankReply(UnionModel, 5),
    unionInfo: { ...guilds[0]!, juyiExp: 1240, announcement: '今晚八点，城门见。带药，别带嘴。' },
    unionEventBean: [122, 130, 125, 128, 124].map((announceId, i) => ({
      ...event,
      announceId,
      operate: '小满',
      recordTime: now - 4000 * i,
    })),
    memberInfo: ['我', '小满', '铁拐张', '阿福', '白芷'].map((memberName, i) => ({
      id: id(i + 1),
      memberName,
      memberLevel: 60 - 7 * i,
      position: Math.max(1, 5 - i),
      offlineTime: id(i > 2 ? 1000 * (now - 9000) : 0),
      contribution: id(1200 * (5 - i)),
      crossSBKKillCount: 0,
    })),
  });
  union.changeUnionApplyList([{ id: id(9), memberName: '雷大锤', memberLevel: 33 }]);
  gd.guilds.setUnionAffairApply([guilds[1]!]);
  const packet = { id: id(3), name: '小满', content: '恭喜发财，大吉大利！', money: 500, surplusRedPack: 6 };
  gd.guildPackets.setRedPackInfo({
    todayCount: 1,
    todayMoney: 20,
    todayMoneyCount: 0,
    unionRedPackBeanList: [{ ...packet, isGet: false, isNull: false, sendTime: now - 300 }],
    unionRedPackRecordBean: [{ robber: '阿福', money: 61, robTime: now - 200 }],
  });
  gd.siege.setShaBaKeRedInfo({ startTime: now, size: 12, rewardTotal: 3000, rewardCount: 0 });
  const counts = { totalCount: 2, usedCount: 1, todayCount: 0, myCount: 0, bossIdx: 0 };
  gd.baodi.updateInfo({ ...counts, openTime: now - 600 });
  const rewardItems = [1, 2, 3, 4, 5, 6, 7, 8];
  // turnedCount agrees with the two entries of rewardedList.
  const wheel = { totalTurnCount: 8, freeTurnCount: 0, turnedCount: 2, rewardItems, rewardedList: [3, 5] };
  gd.baodi.updateZhuanPanInfo(wheel);
  fillBag({ itemId: 93000001, count: 7 });
}

const asMember = () => {
  found();
  return of(null);
};

export const openings: Openings = {
  506: asMember,
  507: asMember,
  642: asMember,
  661: asMember,
  724: asMember,
  3470: () => {
    found(false);
    return of(null);
  },
  3475: asMember,
  3472: asMember,
};
