/*
 * Raises a level for each position on one ladder, whose steps can cost items, ask for a condition
 * and fail by chance. The same list of levels goes out as message 2 and into what `reveal` shows.
 */
import { entries } from '#logic/text/joined';
import { ZhulingModel } from '#net/models/ZhulingModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { artifactOf } from '../../world/artifacts';
import type { Hero } from '../../world/Hero';
import { Ladder } from '../../world/Ladder';
import { reveal } from '../../world/views';

/**
 * With a `count` of 3, the part a|b|c gives a|b, as the title takes up one of the three; a `count`
 * of 1 leaves nothing.
 */
const infusion = new Ladder({
  rows: (position) => content.tables.zhulingCfgs[position] ?? [],
  price: ({ itemsId: cost, mapCondition: condition, probability: chance }) => ({ cost, condition, chance }),
  // The title is the first of the lines that count.
  gives: ({ show, count }) =>
    entries(show)
      .map((part) =>
        entries(part, '|')
          .slice(0, count - 1)
          .join('|'),
      )
      .join('&'),
});

const levels = (hero: Hero) => infusion.reached(hero).map(([type, { level }]) => ({ type, level }));
reveal((hero) => ({ ZhuLinglevel: levels(hero) }));

const tell = (hero: Hero): void => hero.send(ZhulingModel, 2, levels(hero));
on(ZhulingModel, 1, tell);

on(ZhulingModel, 3, (hero, { position }) => {
  const isDone = infusion.climb(hero, position, { luck: artifactOf(hero)?.zhuling ?? 0 });
  // Only an exact `false` is reported as message 4; an undefined result stays silent.
  if (isDone) tell(hero);
  else if (isDone === false) hero.send(ZhulingModel, 4, undefined);
});
