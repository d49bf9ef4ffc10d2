/** The online patrol: what a hero has chosen for it. He goes and fights by himself. */
import { numberAt } from '#logic/text/joined';
import { AutopatrolModel } from '#net/models/AutopatrolModel';
import { content } from '../content';
import { on } from '../server/messages';
import { missing } from '../world/conditions';
import { when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { ofHero } from '../world/ofHero';
import { go } from '../world/travel';
import { sellsForGood } from './activities/shapes';
import { bought } from './orders';

/** Rows of `patrolMap` that are no maps: the purchase that opens the patrol, and its switches. */
const PURCHASE = 100001;
const SWITCHES: readonly number[] = [200001, 200002];
/** Rows of `patrolMaps`: the places that maps are put into. */
const SLOTS = 4;

/** The switches that are on, and the chosen maps by slot. */
const patrols = ofHero(() => ({ switches: new Set<number>(), maps: new Map<number, number>() }));

const price = (): number => numberAt(content.tables.patrolMap[PURCHASE]?.param, 0);
const isOpen = (hero: Hero): boolean => bought(hero).has(price());

function tell(hero: Hero): void {
  const { switches, maps } = patrols(hero);
  hero.send(AutopatrolModel, 4, {
    setType: [...switches].map((id) => `${id}#1`),
    setPatrolMap: [...maps].map(([slot, map]) => `${slot}#${map}`),
    jiHuo: Number(isOpen(hero)),
    randomCount: 0,
  });
}
on(AutopatrolModel, 1, tell);
when('paid', (hero, rechargeId) => {
  if (rechargeId === price()) tell(hero);
});
sellsForGood((hero, rechargeId) => (rechargeId === price() ? isOpen(hero) : undefined));

on(AutopatrolModel, 2, (hero, { id, value }) => {
  const { switches, maps } = patrols(hero);
  if (!isOpen(hero)) return hero.warn('在线巡航尚未解锁');
  if (SWITCHES.includes(id)) switches.add(id);
  else {
    const map = content.tables.patrolMap[value];
    const isSlot = content.tables.patrolMaps[SLOTS]?.[0]?.some((slot) => slot.id === id);
    const refusal = map && isSlot ? missing(hero, map.conditions) : '没有这张巡航地图';
    if (refusal) return hero.warn(refusal);
    // No map comes twice in a round: it moves.
    for (const [slot, chosen] of maps) if (chosen === value) maps.delete(slot);
    maps.set(id, value);
  }
  tell(hero);
});

on(AutopatrolModel, 3, (hero, { id }) => {
  const { switches, maps } = patrols(hero);
  if (switches.delete(id) || maps.delete(id)) tell(hero);
});

/** A jump to somewhere else on the map, where monsters live. */
on(AutopatrolModel, 5, (hero) => {
  const { place } = hero;
  const lairs = place?.lairs.filter(({ isBoss }) => !isBoss) ?? [];
  if (!place || lairs.length === 0) return;
  const { x, y, range } = hero.world.pick(lairs).home;
  go(hero, place.id, ...place.somewhere(x, y, range));
});
