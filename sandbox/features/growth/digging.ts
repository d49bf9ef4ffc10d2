import { entries } from '#logic/text/joined';
import { MapModel } from '#net/models/MapModel';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { on } from '../../server/messages';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { labour } from '../../world/labour';
import type { Lair } from '../../world/Lair';
import { MapEvent } from '../../world/MapEvent';
import { ofHero } from '../../world/ofHero';
import type { Place } from '../../world/Place';
import { digTreasure } from '../trade/treasureMaps';

const GLINT = 9204;
/** The row of `box` with what may lie in the earth, one entry at a time. */
const FINDS = 506401;
const REACH = 2;
const DIGGING = 4000;
/** Milliseconds until a hero can dig again, and until something else comes to light. */
const REST = 20_000;
const QUIET = 10_000;

/** On every map where monsters live something is buried, most of the time. */
const buried = new WeakMap<Place, MapEvent | undefined>();
/** What lies in the earth is for who comes by: so much of it a day. */
const A_DAY = 30;
const finds = ofDay(() => ({ count: 0 }), { tell: (hero) => tell(hero) });
const isTired = (hero: Hero): boolean => finds(hero).count >= A_DAY;
const readyAt = ofHero(() => ({ time: 0 }));
/** Where a hero digs: whoever has begun finds something, too, when others were faster. */
const digs = ofHero((): { at?: MapEvent | undefined } => ({}));

function tell(hero: Hero): void {
  const { place } = hero;
  const spot = place && !isTired(hero) && (digs(hero).at ?? buried.get(place));
  hero.send(MapModel, 45, spot ? { mapId: place.id, x: spot.x, y: spot.y } : { mapId: 0, x: 0, y: 0 });
}

function setSpot(place: Place, spot: MapEvent | undefined): void {
  buried.set(place, spot);
  for (const hero of place.heroes()) tell(hero);
}

function bury(place: Place, { home }: Lair): void {
  const spot = new MapEvent(GLINT, '松动的泥土');
  place.add(spot, ...place.somewhere(home.x, home.y, home.range + 2));
  setSpot(place, spot);
}

function stopDigging(hero: Hero): void {
  if (!digs(hero).at) return;
  digs(hero).at = undefined;
  tell(hero);
}
when('stepped', stopDigging);
when('died', stopDigging);

/** The first find lies where the weakest live. */
when('arrived', (hero) => {
  const { place } = hero;
  digs(hero).at = undefined;
  // Another feature may have sent him on already.
  if (!place) return;
  const [first] = place.lairs;
  if (first && !buried.has(place)) bury(place, first);
  else tell(hero);
});

function unearth(hero: Hero, place: Place, spot: MapEvent): boolean {
  const { world } = hero;
  finds(hero).count++;
  stopDigging(hero);
  if (buried.get(place) === spot) {
    place.remove(spot);
    setSpot(place, undefined);
    world.clock.after(QUIET, () => bury(place, world.pick(place.lairs)));
  }
  const find = world.pick(entries(content.tables.box[FINDS]?.items, '#'));
  hero.gainAll(find.replace('-', '#'));
  if (isTired(hero)) hero.inform('今天挖得够多了，明天再来翻土');
  readyAt(hero).time = world.clock.now + REST;
  tellRest(hero);
  return true;
}

const tellRest = (hero: Hero): void =>
  hero.send(MapModel, 48, Long.fromNumber(hero.world.timeAt(readyAt(hero).time)));
// Who digs by himself would try too early.
when('entered', (hero) => readyAt(hero).time > hero.world.clock.now && tellRest(hero));

on(MapModel, 47, (hero) => {
  if (digTreasure(hero)) return;
  const { place, world } = hero;
  const spot = place && buried.get(place);
  if (!spot || hero.isDead || hero.distance(spot) > REACH) return hero.warn('这里没什么可挖的');
  if (isTired(hero)) return hero.warn('今天挖得够多了，明天再来翻土');
  if (world.clock.now < readyAt(hero).time) return hero.warn('歇口气再挖');
  const done = () => unearth(hero, place, spot);
  digs(hero).at = spot;
  labour(hero, { text: '挖宝中', time: DIGGING, lid: spot.lid, done });
});
