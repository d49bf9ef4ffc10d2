/** Achievements in the arena: every fight counts, and victories twice. */
import { XiuluozhanchangcjModel } from '#net/models/XiuluozhanchangcjModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { Offers } from '../activities/shapes';
import { recordOf } from './arena';

type Level = (typeof content.tables.xiuluochengjiulevel)[number];

/** The level that points reach, and those toward the next. */
function achievement(hero: Hero): { level: number; count: number } {
  const { fights, wins } = recordOf(hero);
  let [level, count] = [0, fights + wins];
  for (;;) {
    const { point } = content.tables.xiuluochengjiulevel[level] ?? { point: 0 };
    // Each level uses up its points, so `count` is what remains toward the next. If the first two
    // rows ask for 5 and 10, 8 points give level 1 with 3 left. At the last row nothing more is
    // deducted and `count` just grows.
    if (!point || count < point || !content.tables.xiuluochengjiulevel[level + 1]) return { level, count };
    count -= point;
    level++;
  }
}

const levelRewards = new Offers<Level>(
  ({ level }) => level,
  ({ level, trueReward }, hero) => ({ reward: trueReward, isReached: achievement(hero).level >= level }),
);

export function tellAchievements(hero: Hero): void {
  const had = levelRewards.had(hero, Object.values(content.tables.xiuluochengjiulevel));
  hero.send(XiuluozhanchangcjModel, 2, {
    ...achievement(hero),
    receiveRec: had.map(({ level }) => level),
  });
}
on(XiuluozhanchangcjModel, 1, tellAchievements);

on(XiuluozhanchangcjModel, 3, (hero, { level }) => {
  // Everybody has reached level 0, so the check in `levelRewards` wouldn't stop a claim for it; it
  // is turned into no row here, as are negative numbers.
  const row = level > 0 ? content.tables.xiuluochengjiulevel[level] : undefined;
  if (levelRewards.take(hero, row)) tellAchievements(hero);
});
