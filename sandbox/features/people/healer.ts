/** Healing: by the healer in town, for nothing or better for a fee, and by an artifact. */
import { ItemColumn } from '#config/rows/item';
import { fields } from '#logic/text/joined';
import { CureModel } from '#net/models/CureModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { Npc } from '../../world/Npc';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';

/** The kind of the healer's NPC. */
const HEALER = 1001;
const REACH = 6;
const MINUTE = 60_000;

/** What each way of healing gives back, and how long it can't be had again. The healer's row has his prices. */
const offers = [
  { way: 'cureCd', share: 0.5, rest: MINUTE },
  { way: 'cureCd2', share: 1, rest: MINUTE / 2 },
] as const;
const ARTIFACT = { way: 'bagShenQiCureCd', share: 0.3, rest: 2 * MINUTE } as const;
/** What items do that heal again and again. */
const HEALS = 96;
type Offer = (typeof offers)[number] | typeof ARTIFACT;

const readyAt = ofHero(() => ({ cureCd: 0, cureCd2: 0, bagShenQiCureCd: 0 }));

function secondsLeft(hero: Hero, way: Offer['way']): number {
  return Math.max(0, Math.ceil((readyAt(hero)[way] - hero.world.clock.now) / 1000));
}

function tell(hero: Hero): void {
  const left = (way: Offer['way']) => secondsLeft(hero, way);
  hero.send(CureModel, 3, {
    cureCd: left('cureCd'),
    cureCd2: left('cureCd2'),
    bagShenQiCureCd: left('bagShenQiCureCd'),
  });
}
on(CureModel, 1, tell);

function heal(hero: Hero, { way, share, rest }: Offer, price = ''): void {
  const left = secondsLeft(hero, way);
  if (hero.isDead) return;
  if (left > 0) return hero.warn(`还需${left}秒才能再次治疗`);
  if (hero.hp >= hero.maxHp && hero.inner >= hero.maxInner) return hero.warn('气血充沛，不用治');
  if (!hero.pays(price)) return;
  readyAt(hero)[way] = hero.world.clock.now + rest;
  hero.heal(hero.maxHp * share);
  hero.tellHealth();
  hero.spendInner(-Math.round(hero.maxInner * share));
  tell(hero);
}

on(CureModel, 2, (hero, { option }) => {
  const offer = offers[option];
  const isThere = hero.place?.near(Npc, hero, REACH).some(({ row }) => row.npcId === HEALER);
  const prices = fields(content.tables.npc[HEALER]?.param, '|');
  if (offer && isThere) heal(hero, offer, prices[option]);
  else hero.warn('离大夫太远了');
});

on(CureModel, 5, (hero) => {
  const held = [...hero.bag.items.values(), ...hero.worn.values()];
  const canHeal = held.some(({ itemId }) => itemRow(itemId)?.[ItemColumn.useKind] === HEALS);
  if (canHeal) heal(hero, ARTIFACT);
  else hero.warn('没有能疗伤的神器');
});
