import { zoneStamina } from '#logic/globals';
import { lists, numberAt, numbers, toNumber } from '#logic/text/joined';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { content, setting } from '../../../content';
import { on } from '../../../server/messages';
import { missing } from '../../../world/conditions';
import { when } from '../../../world/happenings';
import type { Hero } from '../../../world/Hero';
import { holdsBack } from '../../../world/loot';
import { ofHero } from '../../../world/ofHero';
import { past } from '../../../world/past';
import { closes } from '../../../world/travel';
import { hasFurnaceHelper } from '../../growth/demonPets';
import { yuanToday } from '../../orders';
import { hasZonePrivilege } from './offers';

const POTION = 20010351;
/** The setting that lists the maps of the zones. */
const ZONES = 43310;

/** What grows in a heart in the halls of the generals, and what drives it out. */
const Demon = { HALLS: 46214, CURE: 182, PER_GENERAL: 20, PER_CURE: 10 } as const;
/** How much of it there can be: for everybody, and more for a recharge of the day and for the furnace's helper. */
const Most = { BASE: 46208, RECHARGED: 46209, HELPED: 46211 } as const;

function mostOf(hero: Hero): number {
  const [yuan = 0, more = 0] = numbers(setting(Most.RECHARGED));
  const ofHelper = hasFurnaceHelper(hero) ? numberAt(setting(Most.HELPED), 1) : 0;
  return toNumber(setting(Most.BASE)) + (yuanToday(hero) >= yuan ? more : 0) + ofHelper;
}

/** The second from which the next point of each kind is counted. He comes with all that he can have. */
const rests = ofHero((hero) => {
  const now = hero.world.seconds();
  for (const { item, most } of Object.values(zoneStamina)) hero.bag.add(item, numberAt(setting(most), 2));
  return { 1: now, 2: now };
});

/** The wait for his next point. */
const waits = ofHero(() => ({ end: (): void => {} }));

/** Gives the points that time has brought back, now and whenever another one is due. */
export function tellStamina(hero: Hero): void {
  const since = rests(hero);
  const dues: number[] = [];
  for (const kind of [1, 2] as const) {
    const { item, pace, most, sooner } = zoneStamina[kind];
    const bonus = hasZonePrivilege(hero) ? toNumber(setting(sooner)) : 0;
    const interval = (numberAt(setting(pace), 1) - bonus) * 60;
    if (interval <= 0) continue;
    const points = Math.floor((hero.world.timeAt() / 1000 - since[kind]) / interval);
    const room = numberAt(setting(most), 2) - hero.bag.count(item);
    since[kind] += points * interval;
    if (points > 0 && room > 0) hero.gain(item, Math.min(points, room));
    dues.push(since[kind] + interval);
  }
  const { clock } = hero.world;
  waits(hero).end();
  waits(hero).end = clock.after(Math.min(...dues) * 1000 - hero.world.timeAt(), () => {
    if (hero.world.heroes.has(hero)) tellStamina(hero);
  });
  hero.send(HonghuangModel, 7, { honghuangTime: since[1], hundunTime: since[2] });
}
on(HonghuangModel, 6, tellStamina);

/** Whoever may enter a zone has the strength for it, whether or not he has looked at the zones before. */
function prepare(hero: Hero): void {
  const [first = 0] = numbers(setting(ZONES));
  if (!missing(hero, content.tables.map[first]?.condition ?? '')) tellStamina(hero);
}
when('entered', prepare);
when('levelled', prepare);

const demons = ofHero((hero) => ({ value: past(hero, 20) }));
const tellDemon = (hero: Hero): void => hero.send(HonghuangModel, 22, demons(hero).value);
on(HonghuangModel, 21, tellDemon);
when('dawned', (hero) => {
  demons(hero).value = 0;
  tellDemon(hero);
});

const isHall = (mapId = 0): boolean => lists(setting(Demon.HALLS), mapId);
const isFull = (hero: Hero): boolean => demons(hero).value >= mostOf(hero);

closes((hero, mapId) => (isHall(mapId) && isFull(hero) ? '心魔值已满，无法继续挑战' : undefined));
holdsBack((hero, { place }) => isHall(place?.id) && isFull(hero) && '心魔值已满');

when('killed', (hero, { isBoss, place }) => {
  if (!isBoss || !isHall(place?.id)) return;
  demons(hero).value = Math.min(mostOf(hero), demons(hero).value + Demon.PER_GENERAL);
  tellDemon(hero);
});

/** Drinks stamina, or what calms the heart. */
on(HonghuangModel, 4, (hero, { itemId, count }) => {
  const zone = Object.values(zoneStamina).find(({ item }) => item === itemId);
  if (count <= 0 || (!zone && itemId !== Demon.CURE)) return;
  if (zone && hero.bag.count(itemId) + count > numberAt(setting(zone.most), 2))
    hero.warn('超过体力值上限,无法使用!');
  else if (!hero.pays(`${zone ? POTION : Demon.CURE}#${count}`)) return;
  else if (zone) hero.gain(itemId, count);
  else {
    demons(hero).value = Math.max(0, demons(hero).value - count * Demon.PER_CURE);
    tellDemon(hero);
  }
});
