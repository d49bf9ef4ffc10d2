/*
 * Runs two growth tracks for each type of soul: a ladder climbed for a price, and a tempering fed
 * with materials. The handlers try a step and, once it succeeds, go through `tell`, which sends
 * the whole list anew as message 2. The tempering reads the attribute of the row the ladder has
 * reached, so the ladder comes first.
 */
import { ItemColumn } from '#config/rows/item';
import { JianghunModel } from '#net/models/JianghunModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { Ladder } from '../../world/Ladder';
import { Tempering } from '../../world/Tempering';

/** The general souls, and how far gear from the bag has tempered each of them. */
const souls = new Ladder({
  rows: (type) => Object.values(content.tables.jiang[type] ?? {}),
  price: ({ cost }) => ({ cost }),
  gives: (row) => row.attribute,
});
const tempering = new Tempering({
  levels: (type) => content.tables.jianghun_cuiling[type],
  worth: (item) => item[ItemColumn.soulExperience],
  own: (hero, type) => [souls.rowOf(hero, type)?.attribute ?? ''],
  extraRises: true,
  tiers: () => content.tables.jianghun_cuiling_suit,
});

function tell(hero: Hero): void {
  // Names cross over here: `level` is the ladder's `lv`, while `cuiLianLevel` is the level of
  // tempering.
  const list = souls.reached(hero).map(([type, { lv }]) => {
    const { level, exp } = tempering.stateOf(hero, type);
    return { type, level: lv, cuiLianExp: exp, cuiLianLevel: level };
  });
  hero.send(JianghunModel, 2, list);
}
on(JianghunModel, 1, tell);
on(JianghunModel, 3, (hero, { type }) => {
  if (souls.climb(hero, type)) tell(hero);
});

on(JianghunModel, 4, (hero, { type, materials }) => {
  if (souls.placeOf(hero, type) === 0) return hero.warn('将魂未激活！');
  // A row without `next` is the last one, so materials are refused before `feed` can touch them.
  if (!tempering.rowOf(hero, type)?.next) return hero.warn('已淬灵至最大等级');
  if (tempering.feed(hero, type, materials)) tell(hero);
});
