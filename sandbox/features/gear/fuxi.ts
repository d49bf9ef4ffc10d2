import { FuxiModel } from '#net/models/FuxiModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import type { Hero } from '../../world/Hero';
import { Ladder } from '../../world/Ladder';

const pieces = new Ladder({
  rows: (type) => Object.values(content.tables.fuxi[type] ?? {}).flatMap(([row]) => row ?? []),
  price: ({ cost }) => ({ cost }),
  gives: (row) => row.attribute,
});

const tell = (hero: Hero): void =>
  hero.send(
    FuxiModel,
    3,
    pieces.reached(hero).map(([type, { level }]) => ({ type, level })),
  );
on(FuxiModel, 1, tell);
on(FuxiModel, 2, (hero, { type }) => {
  if (pieces.climb(hero, type)) tell(hero);
});

/** Six pieces of a level make a suit, ten another one. */
boon((hero) => {
  const levels = pieces.reached(hero).map(([, { level }]) => level);
  return [1, 2].map((kind) => {
    const suits = Object.values(content.tables.fuxitaozhuang).flatMap((kinds) => kinds[kind]?.[0] ?? []);
    const worn = suits.filter((suit) => levels.filter((level) => level >= suit.level).length >= suit.num);
    return worn.at(-1)?.attribute;
  });
});
