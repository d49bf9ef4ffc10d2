/*
 * Raises each gear slot along its own ladder of `juexing` rows. A climb changes one slot; the rows
 * reached then feed the client's list, the revealed view and two boons, one by slot and one by the
 * sum of all levels.
 */
import { entries } from '#logic/text/joined';
import { lastReached } from '#logic/rows';
import { JuexingModel } from '#net/models/JuexingModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import type { Hero } from '../../world/Hero';
import { Ladder } from '../../world/Ladder';
import { promised } from '../../world/promised';
import { reveal } from '../../world/views';

/** The slots of gear awaken one after the other: none is a level ahead. */
const awakening = new Ladder({
  rows: (slot) => Object.values(content.tables.juexing[slot] ?? {}),
  price: ({ need_item: cost, condition }) => ({ cost, condition }),
  gives: (row) => row.att_score,
  fromBelow: true,
});
/**
 * Every slot of the table counts here, worn or not, so a slot left behind holds back all the
 * others.
 */
const levels = (hero: Hero): number[] =>
  Object.keys(content.tables.juexing).map((slot) => awakening.placeOf(hero, Number(slot)) + 1);

const awakened = (hero: Hero) => awakening.reached(hero).map(([key, { id }]) => ({ key, value: id }));
reveal((hero) => ({ jueXing: awakened(hero) }));

const tell = (hero: Hero): void => hero.send(JuexingModel, 2, awakened(hero));
on(JuexingModel, 1, tell);

on(JuexingModel, 3, (hero, { equipType }) => {
  if (!hero.worn.has(equipType)) return hero.warn('请先穿戴装备');
  // With levels 3, 3 and 2 only the third slot may climb: 3 is above the minimum of 2.
  if (awakening.placeOf(hero, equipType) + 1 > Math.min(...levels(hero))) return hero.warn('先觉醒其他部位');
  if (awakening.climb(hero, equipType)) tell(hero);
});

/** The power that a slot awakens to. */
boon((hero) => awakening.reached(hero).map(([, row]) => promised(row.special_information, hero.career)));

boon((hero) => {
  const sum = levels(hero).reduce((all, level) => all + level, 0);
  // The sum picks a single tier, so tiers don't add up. Its attribute lists one entry for each
  // career, counted from 1.
  const tier = lastReached(content.tables.equip_juexing_suit, ({ sumLevel }) => sumLevel <= sum);
  return [entries(tier?.attribute)[hero.career - 1]];
});
