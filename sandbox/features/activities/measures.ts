/** What races are about, by type of activity; others are about strength. */
import { ItemColumn } from '#config/rows/item';
import { itemRow } from '../../world/items';
import { pursesOf } from '../../world/Bag';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Walker } from '../../world/Walker';
import { lives } from '../growth/rebirth';
import { paidForNaming } from '../offers/naming';
import { paid } from '../orders';
import { bossPoints } from './bossPoints';
import { allHunts } from './hunts';

export const Race = {
  ATTACK: 42,
  RINGS: 43,
  SUITS: 438,
  WEAPONS: 267,
  REBIRTHS: 435,
  LEVEL: 430,
  INGOTS: 29,
  CHARMS: 20009,
  HUNTS: 4200,
  /** What was paid today, in cents. */
  PAID: 405,
  BOSSES: 19825,
  NAMING: 180001,
} as const;

/** The attribute that counts as attack, by career. */
const ATTACK = [0, 5, 93, 95];
const attack = ({ career, attributes }: Hero): number => attributes[ATTACK[career] ?? 0] ?? 0;

const RINGS = [41, 42, 43, 44, 324, 325];
const rings = ({ worn }: Hero): number =>
  RINGS.reduce((sum, slot) => sum + (itemRow(worn.get(slot)?.itemId ?? 0)?.[ItemColumn.grade] ?? 0), 0);

/** The power of all worn pieces that belong to a suit. */
const suits = ({ worn }: Hero): number =>
  [...worn.values()]
    .map(({ itemId }) => itemRow(itemId))
    .reduce((sum, row) => sum + (row?.[ItemColumn.suits] ? row[ItemColumn.power] : 0), 0);

/** The same of the fine weapons. */
const WEAPONS = [330, 341] as const;
const weapons = ({ worn }: Hero): number =>
  [...worn]
    .filter(([slot]) => slot >= WEAPONS[0] && slot <= WEAPONS[1])
    .reduce((sum, [, { itemId }]) => sum + (itemRow(itemId)?.[ItemColumn.power] ?? 0), 0);

/** What has been spent today, of a currency and its bound twin. */
const [CHARMS, INGOTS] = [2, 20];
const outlay = ({ bag }: Hero, money: number): number =>
  pursesOf(money).reduce((sum, purse) => sum + (bag.outlay.get(purse) ?? 0), 0);
const before = ofDay((hero) => ({ charms: outlay(hero, CHARMS), ingots: outlay(hero, INGOTS) }));
when('entered', (hero) => void before(hero));

const measures: Readonly<Record<number, (hero: Hero) => number>> = {
  [Race.LEVEL]: ({ level }) => level,
  [Race.ATTACK]: attack,
  [Race.RINGS]: rings,
  [Race.SUITS]: suits,
  [Race.WEAPONS]: weapons,
  [Race.REBIRTHS]: (hero) => lives(hero).cfgId,
  [Race.INGOTS]: (hero) => outlay(hero, INGOTS) - before(hero).ingots,
  [Race.CHARMS]: (hero) => outlay(hero, CHARMS) - before(hero).charms,
  [Race.HUNTS]: allHunts,
  [Race.PAID]: (hero) => paid(hero).today,
  [Race.BOSSES]: (hero) => bossPoints(hero).points,
  [Race.NAMING]: paidForNaming,
};
/** What those who play by themselves have come to on each level, where they don't really do it. */
const pace: Readonly<Record<number, number>> = {
  [Race.RINGS]: 0.5,
  [Race.SUITS]: 8,
  [Race.WEAPONS]: 12,
  [Race.REBIRTHS]: 0.05,
  [Race.INGOTS]: 20,
  [Race.CHARMS]: 6,
  [Race.HUNTS]: 0.4,
};

export function measure(hero: Hero, race: number): number {
  const step = hero instanceof Walker ? pace[race] : undefined;
  return step === undefined
    ? (measures[race] ?? (({ totalPower }) => totalPower))(hero)
    : Math.floor(hero.level * step);
}
