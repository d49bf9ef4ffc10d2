/** What must hold, whatever players do. */
import type { Hero } from '../../../sandbox/world/Hero';
import type { PlayedGame } from '../../harness/played';
import { textsIn } from './hand';

/** A value is missing, or markup shows as such. */
const BROKEN = /NaN|undefined|\[object|\{\d\}|<\/?[a-z]+[ >=]/;
const MONEY = [1, 2, 20];
const ANY_WINDOW = 541;

export const brokenTexts = ({ stage }: PlayedGame): string[] =>
  textsIn(stage.root)
    .filter((text) => BROKEN.test(text))
    .map((text) => `broken text: ${text}`);

const MAIN_SCREEN = 220;

/** The main screen shows, unless a window covers it. */
export function missingScreens({ rooms: { uim } }: PlayedGame): string[] {
  const bare = !uim.layer(MAIN_SCREEN).renderable && uim.layer(ANY_WINDOW).children.length === 0;
  return bare ? ['the main screen is gone'] : [];
}

/** Once all answers are there, the client knows what the server knows. */
export function disagreements({ hero, rooms: { gd, emIns } }: PlayedGame): string[] {
  const faults: string[] = [];
  const compare = (what: string, client: unknown, server: unknown): void => {
    if (client !== server) faults.push(`${what}: the client has ${client}, the server ${server}`);
  };
  if (!hero.client || !hero.place || gd.serv.reconnecting) return [];
  compare('level', gd.player.level, hero.level);
  compare('map', gd.map.curMapId, hero.place.row.id);
  for (const coin of MONEY) compare(`money ${coin}`, gd.bag.coins[coin] ?? 0, hero.bag.coins.get(coin) ?? 0);
  const held = new Set([...hero.bag.items.values()].map(({ itemId }) => itemId));
  for (const itemId of new Set([...held, ...Object.keys(gd.bag.itemCount).map(Number)]))
    compare(`item ${itemId}`, gd.bag.getCount(itemId), countOf(hero, itemId));
  const { fighterObject } = emIns.firstPlayer ?? {};
  if (fighterObject) compare('life', !fighterObject.isDead, !hero.isDead);
  return faults;
}

const countOf = ({ bag }: Hero, itemId: number): number =>
  [...bag.items.values()].reduce((sum, held) => sum + (held.itemId === itemId ? held.count : 0), 0);

type Purse = ReadonlyMap<number, number>;
export const purseOf = ({ hero }: PlayedGame): Purse => new Map(hero.bag.coins);

export function lossesSince({ hero }: PlayedGame, before: Purse): string[] {
  return [...before]
    .filter(([coin, count]) => (hero.bag.coins.get(coin) ?? 0) < count)
    .map(([coin]) => `money ${coin} goes by itself`);
}

const MOST_WINDOWS = 40;

/** Whoever closes one window after the other stands in the world again. */
export async function stuckWindows(game: PlayedGame): Promise<string[]> {
  const { uim } = game.rooms;
  for (let i = 0; i < MOST_WINDOWS; i++) {
    if (!uim.closeTopmost()) return [];
    await game.pass(50);
  }
  return [`windows don't close`];
}

/** What runs while he stands in town and nothing is open. */
export async function loadInTown(game: PlayedGame): Promise<PlayedGame['load']> {
  await stuckWindows(game);
  await game.goHome();
  return game.load;
}

/** A hero gains buttons with his levels, but not without end. */
const [MORE, SOME] = [1.6, 2000];
export const pilesOf = (before: PlayedGame['load'], after: PlayedGame['load']): string[] =>
  (['timers', 'views'] as const)
    .filter((kind) => after[kind] > before[kind] * MORE + SOME)
    .map((kind) => `${kind} pile up from ${before[kind]} to ${after[kind]}`);

/** Whoever lives can walk. */
export async function rootedHeroes(game: PlayedGame): Promise<string[]> {
  const { hero, rooms } = game;
  const { place, x, y } = hero;
  const isFree = (): boolean =>
    !!hero.client && !hero.isDead && !hero.isStunned && !rooms.gd.serv.reconnecting;
  const beside = [2, -2, 1, -1].flatMap((step): [number, number][] => [
    [x + step, y],
    [x, y + step],
  ]);
  const goal = beside.find(([column, row]) => place?.isFree(column, row));
  if (!place || !goal || !isFree()) return [];
  rooms.gd.map.gotoStagePoint(...goal, rooms.gd.map.curMapId, true, true);
  await game.pass(4000);
  const isThere = hero.place === place && hero.x === x && hero.y === y;
  return isThere && isFree() ? [`the hero can't walk on map ${place.row.id}`] : [];
}
