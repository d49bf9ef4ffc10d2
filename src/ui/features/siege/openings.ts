/*
 * Prepares game data for opening the siege windows in the test harness, keyed by window id. An
 * entry first writes what its window reads into `gd`, then returns the data to open it with; 760
 * and 780 are opened twice, once for each siege.
 */
import { of, type Openings } from '../../../../tests/harness/opening';
import { GuildPost } from '#logic/guild/guildPosts';
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { gd } from '#registry';

/** The player leads the guild that holds both castles. */
function holdCastles(): void {
  const { siege, union } = gd;
  gd.player.uid = Long.fromNumber(1);
  const names = ['我', '小满', '铁拐张', '阿福'];
  // The first member has the player's own id and the leader's post.
  union.unionMemberList = names.map((memberName, i) => ({
    id: Long.fromNumber(i + 1),
    memberName,
    memberLevel: 60 - 7 * i,
    position: i === 0 ? GuildPost.leader : GuildPost.member,
    offlineTime: Long.Zero,
    contribution: Long.Zero,
    crossSBKKillCount: 9 - i,
  }));
  const deadline = Math.floor(serverNow() / 1000) + 9000;
  // For the castle between servers this 2 is matched with a row id, for the server's own castle
  // with an item id.
  const rewardState = [{ itemId: 2, state: 1 }];
  siege.sbkFPInfo = { type: 0, roleId: Long.Zero, rewardState, deadTime: Long.fromNumber(deadline) };
  // `sbkFPTime` is in milliseconds, while `deadTime` above is in seconds.
  Object.assign(siege, { sbkFPTime: deadline * 1000, sbkFPRewardState: rewardState, sbkOpenCount: 1 });
}

function give(): void {
  gd.bag.coins[2] = 32_000;
  gd.kuafusbk.updateShaChengJuanXian({
    count: 42_000,
    oldcount: 52_000,
    mergeCount: 0,
    shaChengJuanXianBean: ['我', '小满', '铁拐张'].map((name, i) => ({
      uid: Long.fromNumber(i + 1),
      name,
      count: 42_000 - 9000 * i,
      time: 0,
      rank: i + 1,
    })),
    baoKuReward: [3, 9],
  });
}

export const openings: Openings = {
  374: () => {
    give();
    return of(null);
  },
  759: () => {
    holdCastles();
    return of(null);
  },
  760: () => {
    holdCastles();
    return [of(0), of(1)];
  },
  780: () => [of(0), of(1)],
};
