import { entries, numbers } from '#logic/text/joined';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { content, setting } from '../../../content';
import { on } from '../../../server/messages';
import { when } from '../../../world/happenings';
import type { Hero } from '../../../world/Hero';
import { ofHero } from '../../../world/ofHero';
import { onVisit } from '../visits';
import { pairs } from './pairs';

// ---- the realms of fairies: kills anywhere call their bosses, and each can be challenged a few times a day

const CALLED = 100;

/** The first boss has been called already; the others are on their way. */
const realms = ofHero(() => ({
  progress: new Map(realmRows().map(({ id }, place) => [id, place === 0 ? CALLED : CALLED - 40])),
  used: new Map<number, number>(),
}));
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

onVisit((hero, to) => {
  const realm = realmRows().find(({ mapId }) => mapId === to);
  if (!realm) return;
  const { used } = realms(hero);
  used.set(realm.id, (used.get(realm.id) ?? 0) + 1);
  tellChallenges(hero);
});

when('killed', (hero, { isBoss, place }) => {
  const { progress } = realms(hero);
  // Whose boss has fallen has to call the next one, unless he waits until it returns by itself.
  const realm = realmRows().find(({ mapId }) => mapId === place?.id);
  if (realm && isBoss) {
    progress.set(realm.id, 0);
    return tellBosses(hero);
  }
  for (const [id, value] of progress) {
    if (value >= CALLED) continue;
    progress.set(id, value + 1);
    if (value + 1 === CALLED) tellBosses(hero);
  }
});

when('returned', ({ place }) => {
  const realm = realmRows().find(({ mapId }) => mapId === place.id);
  if (!realm) return;
  for (const hero of place.heroes()) {
    realms(hero).progress.set(realm.id, CALLED);
    tellBosses(hero);
  }
});

// ---- what is gathered in the world

/** Entries "monster#place#most", "|"-joined. */
const GATHERED = 45502;

const gathered = ofHero(() => new Map<number, number>());
const tellGathered = (hero: Hero): void => hero.send(HonghuangModel, 1, pairs(gathered(hero)));
on(HonghuangModel, 2, tellGathered);

when('gathered', (hero, monsterId) => {
  const known = entries(setting(GATHERED), '|').map((entry) => numbers(entry));
  const [, place] = known.find(([id]) => id === monsterId) ?? [];
  if (place === undefined) return;
  gathered(hero).set(place, (gathered(hero).get(place) ?? 0) + 1);
  tellGathered(hero);
});
