import type { RowOf } from '#config/tables';
import { entries, fields, lists, numbers } from '#logic/text/joined';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { content, setting } from '../../../content';
import { on } from '../../../server/messages';
import { count, counted } from '../../../world/counters';
import { ofDay } from '../../../world/days';
import { when } from '../../../world/happenings';
import type { Hero } from '../../../world/Hero';
import { ofHero } from '../../../world/ofHero';
import { boxOf, holdsBack, leavesMore } from '../../../world/loot';
import { closes } from '../../../world/travel';
import { forbidsGathering } from '../../ground';
import { pairs } from './pairs';

// ---- the realms of fairies: kills anywhere call their bosses, and each can be challenged a few times a day

const CALLED = 100;

/** The counter of the bosses of the day: whoever fells many may come once more. */
const BOSSES = 70;
when('killed', (hero, { isBoss }) => {
  if (isBoss) count(hero, BOSSES);
});

/** The first boss has been called already; the others are on their way. */
const realms = ofHero(() => ({
  progress: new Map(realmRows().map(({ id }, place) => [id, place === 0 ? CALLED : CALLED - 40])),
  used: new Map<number, number>(),
}));
type Realm = RowOf<'xianlingmijing'>;
const realmRows = () => Object.values(content.tables.xianlingmijing);

function tellBosses(hero: Hero): void {
  const bosses = [...realms(hero).progress].map(([configId, progress]) => ({
    configId,
    progress,
    call: progress >= CALLED,
  }));
  hero.send(HonghuangModel, 18, bosses);
}
const tellChallenges = (hero: Hero): void => hero.send(HonghuangModel, 20, pairs(realms(hero).used));
when('dawned', (hero) => {
  // The client keeps the count of a realm that it isn't told of.
  for (const id of realms(hero).used.keys()) realms(hero).used.set(id, 0);
  tellChallenges(hero);
});
on(HonghuangModel, 17, tellBosses);
on(HonghuangModel, 19, tellChallenges);

const realmAt = (mapId?: number): Realm | undefined => realmRows().find((realm) => realm.mapId === mapId);

function isUsedUp(hero: Hero, { id, times, times2 }: Realm): boolean {
  const [needed = 0, , more = 0] = numbers(times2);
  const most = times + (counted(hero, BOSSES) >= needed ? more : 0);
  return (realms(hero).used.get(id) ?? 0) >= most;
}

closes((hero, to) => {
  const realm = realmAt(to);
  if (!realm) return undefined;
  if (isUsedUp(hero, realm)) return '挑战次数不足！';
  if ((realms(hero).progress.get(realm.id) ?? 0) < CALLED) return `${realm.boss}还没醒，去了也是白去`;
  const lair = hero.world.places.get(to)?.lairs.find(({ monsterId }) => monsterId === realm.id);
  return lair?.lives ? undefined : `${realm.boss}刚被别人放倒，过几分钟再来`;
});

/** A challenge is what a boss leaves: also one that has returned while the hero stayed. */
holdsBack((hero, { place }) => {
  const realm = realmAt(place?.id);
  return !!realm && isUsedUp(hero, realm) && '挑战次数已用完';
});
when('killed', (hero, { isBoss, place }) => {
  const realm = realmAt(place?.id);
  if (!isBoss || !realm || isUsedUp(hero, realm)) return;
  const { used } = realms(hero);
  used.set(realm.id, (used.get(realm.id) ?? 0) + 1);
  tellChallenges(hero);
});

when('killed', (hero, { isBoss, place }) => {
  const { progress } = realms(hero);
  // Whose boss has fallen has to call the next one, unless he waits until it returns by itself.
  const realm = realmAt(place?.id);
  if (realm && isBoss) {
    for (const other of place!.heroes()) {
      realms(other).progress.set(realm.id, 0);
      tellBosses(other);
    }
    return;
  }
  for (const [id, value] of progress) {
    if (value >= CALLED) continue;
    progress.set(id, value + 1);
    if (value + 1 === CALLED) tellBosses(hero);
  }
});

when('returned', ({ place }) => {
  const realm = realmAt(place.id);
  if (!realm) return;
  for (const hero of place.heroes()) {
    realms(hero).progress.set(realm.id, CALLED);
    tellBosses(hero);
  }
});

// ---- what is gathered in the wild zones, some of each kind a day

/** Entries "monster#place#most", "|"-joined. */
const GATHERED = 45502;
const ZONES = 43310;

const gathered = ofDay(() => ({ counts: new Map<number, number>() }), { tell: (hero) => tellGathered(hero) });
const tellGathered = (hero: Hero): void => hero.send(HonghuangModel, 1, pairs(gathered(hero).counts));
on(HonghuangModel, 2, tellGathered);

/** What is counted where a hero gathers a plant. */
function countedHere({ place: map }: Hero, monsterId: number): { place: number; most: number } | undefined {
  if (!lists(setting(ZONES), map?.id ?? 0)) return undefined;
  const known = entries(setting(GATHERED), '|').map((entry) => numbers(entry));
  const [, place = 0, most = 0] = known.find(([id]) => id === monsterId) ?? [];
  return place ? { place, most } : undefined;
}

forbidsGathering((hero, { monsterId }) => {
  const plant = countedHere(hero, monsterId);
  const isUsedUp = plant && (gathered(hero).counts.get(plant.place) ?? 0) >= plant.most;
  return isUsedUp ? '今日采集次数已用完' : undefined;
});

when('gathered', (hero, monsterId) => {
  const plant = countedHere(hero, monsterId);
  if (!plant) return;
  const { counts } = gathered(hero);
  counts.set(plant.place, (counts.get(plant.place) ?? 0) + 1);
  tellGathered(hero);
});

/** What each plant gives besides its own: entries "item#count#mark", where some come only now and then. */
const GIFTS = 45503;
const MAYBE = 2;
const CHANCE = 0.3;

leavesMore(({ world }, plant) => {
  if (!plant.isPlant || !lists(setting(ZONES), plant.place?.id ?? 0)) return [];
  const told = entries(setting(GIFTS), ';').find(
    (entry) => Number(fields(entry, '|')[0]) === plant.monsterId,
  );
  const own = boxOf(plant).map(([itemId]) => itemId);
  return entries(fields(told, '|')[1]).flatMap((gift): [number, number][] => {
    const [itemId = 0, count = 0, mark = 0] = numbers(gift);
    return own.includes(itemId) || (mark === MAYBE && !world.chance(CHANCE)) ? [] : [[itemId, count]];
  });
});
