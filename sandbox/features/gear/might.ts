/*
 * Raises levels on a ladder for each type, at a cost and under a condition, and sends all reached
 * levels again after each climb.
 */
import { ShenweitupoModel } from '#net/models/ShenweitupoModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { Ladder } from '../../world/Ladder';

const might = new Ladder({
  rows: (type) => content.tables.shenweiCfg[type] ?? [],
  price: ({ cost, conditions: condition }) => ({ cost, condition }),
});

/**
 * The ladder's level serves as both `level` and `cfgId`.
 */
const tell = (hero: Hero): void =>
  hero.send(ShenweitupoModel, 1, {
    yaZhiLevel: 0,
    beans: might.reached(hero).map(([type, { level }]) => ({ type, level, cfgId: level })),
    desc: '',
  });
on(ShenweitupoModel, 3, tell);
on(ShenweitupoModel, 2, (hero, { value: type }) => {
  if (might.climb(hero, type)) tell(hero);
});
