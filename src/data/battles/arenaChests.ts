/*
 * Turns the chests listed in a global row into claims, using the day's fights and the chests
 * already taken from gd.honourbattle.
 */
import { entries, numbers } from '#logic/text/joined';
import { GamepvpModel } from '#net/models/GamepvpModel';
import { cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';
import { goalState } from '../shapes/goals';

const CHESTS = 43150;

/** The chests of the day: each wants some fights, won or lost. */
export function arenaChests(): Claim[] {
  const { todayCount, recHis } = gd.honourbattle.wzzbCountInfo;
  return entries(cm.global[CHESTS]?.value, '|').map((chest, i) => {
    // The entry 3#9 wants 3 fights and gives one of item 9.
    const [target = 0, box = 0] = numbers(chest);
    return {
      key: `arena chest ${i + 1}`,
      reward: `${box}#1`,
      title: `${target}场`,
      state: goalState(todayCount >= target, recHis.includes(i + 1)),
      now: todayCount,
      target,
      // Chests are numbered from 1, as in recHis.
      claim: () => GamepvpModel.ins().send43(i + 1),
    };
  });
}
