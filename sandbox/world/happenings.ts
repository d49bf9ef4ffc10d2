import type { Fighter } from './Fighter';
import type { Hero } from './Hero';
import type { Lair } from './Lair';
import type { Monster } from './Monster';
import type { World } from './World';

/** What happens to heroes, for whoever keeps count of it. */
interface Happenings {
  /** The player is there: he is told all that the server knows of his hero. */
  entered: [hero: Hero];
  /**
   * A hero's day ends, and as many as he was away: what was counted for it is forgotten before anybody tells of the next
   * one.
   */
  dawning: [hero: Hero, days: number];
  /** It is another day for a hero; more than one after his last when he was away. */
  dawned: [hero: Hero, days: number];
  /** It is eight in the evening or later, once a day: the lots are drawn. */
  evening: [hero: Hero];
  /** His player's connection is gone. The hero still stands there. */
  lost: [hero: Hero];
  /** The hero is no longer in the world. */
  left: [hero: Hero];
  /** The hero stands on a map. */
  arrived: [hero: Hero];
  /** The hero stands on another cell. */
  stepped: [hero: Hero];
  /** A blow of his, or of his companion's, has landed. */
  struck: [hero: Hero, monster: Monster, hurt: number];
  /** A blow or spell of his own has hurt whom he aimed at. */
  hit: [hero: Hero, target: Fighter, skillId: number];
  /** A blow has hurt him. */
  hurt: [hero: Hero, by: Fighter];
  killed: [hero: Hero, monster: Monster];
  /** Another one gets what the monster leaves, with whom he has fought it. */
  helped: [hero: Hero, monster: Monster];
  /** His side has felled another hero in the arena, who counts as his shadow does. */
  outfought: [hero: Hero, shadowId: number];
  /** A monster has left something for him. */
  dropped: [hero: Hero, monster: Monster, itemId: number];
  /** A monster lives in a lair again. */
  returned: [lair: Lair];
  died: [hero: Hero, killer: Fighter | undefined];
  levelled: [hero: Hero];
  /** Something has made him stronger or weaker. */
  grown: [hero: Hero];
  /** `from` people: somebody had it before him. */
  gained: [hero: Hero, itemId: number, count: number, from?: 'people'];
  /** So many items had no room in his bag. */
  overflowed: [hero: Hero, itemId: number, count: number];
  used: [hero: Hero, itemId: number, count: number];
  /** He has dug up what his treasure map has led him to. */
  unearthed: [hero: Hero, mapId: number];
  recycled: [hero: Hero, pieces: number];
  dressed: [hero: Hero];
  learned: [hero: Hero, skillId: number];
  /** A holy artifact has got its first star, or another one. */
  starred: [hero: Hero, group: number];
  /** He has got the reward of a task. */
  handedIn: [hero: Hero, taskId: number];
  /** He has written something to others. */
  said: [hero: Hero];
  gathered: [hero: Hero, monsterId: number];
  /** He has beaten another floor of a tower. */
  climbed: [hero: Hero];
  /** He has a guild, another one or none any more, or it sides with others. */
  enlisted: [hero: Hero];
  /** He has bought goods of a shop: a row of `store`. */
  bought: [hero: Hero, storeId: number, count: number];
  /** An order for real money is paid: a row of `recharge`. */
  paid: [hero: Hero, rechargeId: number];
  /** An event of the day has begun: a row of `dailyActivityTime`. */
  began: [world: World, eventId: number];
  /** It has ended. */
  over: [world: World, eventId: number];
}

type Listener<K extends keyof Happenings> = (...told: Happenings[K]) => void;
const listeners: { [K in keyof Happenings]?: Listener<K>[] } = {};

/** Runs whenever something happens, in the order in which the features are listed. */
export function when<K extends keyof Happenings>(what: K, run: Listener<K>): void {
  const others: Listener<K>[] = listeners[what] ?? [];
  Object.assign(listeners, { [what]: [...others, run] });
}

export function happened<K extends keyof Happenings>(what: K, ...told: Happenings[K]): void {
  const all: Listener<K>[] = listeners[what] ?? [];
  for (const run of all) run(...told);
}
