/** What must hold, whatever players do. */
import type { Hero } from '../../../sandbox/world/Hero';
import type { PlayedGame } from '../../harness/played';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import type { Container } from 'pixi.js';
import { Setting } from '#logic/settings';
import type { PopUpBase } from '#ui/framework/PopUpBase';
import { nameOf, tapOn, tappable, textsIn } from './hand';

/** A value is missing, or markup shows as such. */
const BROKEN = /NaN|undefined|\[object|\{\d\}|<\/?[a-z]+[ >=]/;
export const MONEY = [1, 2, 20];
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

/** What random stones may cost in a while, when the player has ticked that they are bought by themselves. */
const STONES = 600;

export function lossesSince({ hero, rooms }: PlayedGame, before: Purse): string[] {
  const allowed = rooms.gd.setting.getSetState(Setting.BUY_STONES) ? STONES : 0;
  return [...before]
    .filter(([coin, count]) => (hero.bag.coins.get(coin) ?? 0) < count - allowed)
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

/** What stands over the main screen: windows, and questions. */
const popUps = ({ rooms: { uim } }: PlayedGame): PopUpBase[] =>
  uim.layers.children
    .flatMap((layer) => layer.children)
    .filter(
      (view): view is PopUpBase =>
        'showsGains' in view && view.parent !== uim.layers.hudLayer && view.visible && view.renderable,
    );

const LEAVE = /取\s*消|关\s*闭|返\s*回|离\s*开|退\s*出|拒\s*绝|知道了|确\s*定|放\s*弃/;
const MOST_PRESSES = 60;
const SHOWS = 40_000;

/** Who has no escape key leaves every window by a press. */
export async function lockedWindows(game: PlayedGame): Promise<string[]> {
  for (let i = 0; i < MOST_WINDOWS; i++) {
    const top = popUps(game).at(-1);
    // Who has lost his connection has to answer that question first.
    if (!top || !game.hero.client || game.rooms.gd.serv.reconnecting) return [];
    if (!(await leaves(game, top))) return [`${nameOf(top)} can't be left`];
  }
  return [];
}

async function leaves(game: PlayedGame, window: PopUpBase): Promise<boolean> {
  const isOpen = (): boolean => popUps(game).at(-1) === window;
  const { closeBtn } = window;
  // What lies over it for a while goes by itself.
  for (let waited = 0; waited < SHOWS; waited += SHOWS / 4) {
    // A tooltip lies over all, and goes with the first tap.
    for (let tap = 0; closeBtn && tap < 2 && isOpen(); tap++) await tapOn(game, closeBtn);
    const leads = (view: Container): number => Number(LEAVE.test(textsIn(view).join('')));
    for (const way of tappable(window)
      .sort((a, b) => leads(b) - leads(a))
      .slice(0, MOST_PRESSES)) {
      if (!isOpen()) return true;
      if (!way.destroyed && game.stage.takes(way)) await tapOn(game, way);
    }
    if (!isOpen()) return true;
    await game.pass(SHOWS / 4);
  }
  return !isOpen();
}

setFlagsFromString('--expose-gc');
const collectGarbage = runInNewContext('gc') as () => void;

export type Load = PlayedGame['load'] & { memory: number };

/** What runs while he stands in town and nothing is open, and the megabytes that all games of the process hold. */
export async function loadInTown(game: PlayedGame): Promise<Load> {
  await stuckWindows(game);
  // Many things came at once, and each waits for an answer.
  for (const offer of game.rooms.gd.wearOffers.wearEquipTipsArr) offer.preDis();
  await game.goHome();
  collectGarbage();
  return { ...game.load, memory: Math.round(process.memoryUsage().heapUsed / 1e6) };
}

/** A hero gains buttons with his levels, but not without end. */
const MORE = 2;
/** Each picture that was seen in the last ten minutes has a timer. */
const SOME = { timers: 200, views: 1500, listeners: 1000, observers: 100, memory: 60 };
export const pilesOf = (before: Load, after: Load): string[] =>
  (Object.keys(SOME) as (keyof Load)[])
    .filter((kind) => after[kind] > before[kind] * (kind === 'memory' ? 1 : MORE) + SOME[kind])
    .map((kind) => `${kind} pile up from ${before[kind]} to ${after[kind]}`);

const WALK = 4000;
/** From a hero's feet to cells beside him. */
const BESIDE = [
  [2, 0],
  [-2, 0],
  [0, 2],
  [0, -2],
] as const;
const CELL = { width: 48, height: 32 };

/** Whoever lives can walk: where he taps the ground, there he goes. */
export async function rootedHeroes(game: PlayedGame): Promise<string[]> {
  const { hero, rooms, stage } = game;
  await stuckWindows(game);
  const { place, x, y } = hero;
  const isFree = (): boolean =>
    !!hero.client && !hero.isDead && !hero.isStunned && !rooms.gd.serv.reconnecting;
  const hasTarget = (): boolean => !!rooms.emIns.firstPlayer?._entityTargetId;
  let isRooted = false;
  for (const [columns, rows] of BESIDE) {
    const at = rooms.emIns.firstPlayer?.view.toGlobal({ x: columns * CELL.width, y: rows * CELL.height });
    const isGround = !!at && stage.takes(rooms.uim.layers.mainLayer, at);
    if (!isGround || !place?.isFree(x + columns, y + rows)) continue;
    game.tapAt(at);
    // A figure stands before the ground there: the tap means it.
    if (hasTarget()) continue;
    isRooted = true;
    // He may come back by himself.
    for (let waited = 0; waited < WALK; waited += WALK / 8) {
      await game.pass(WALK / 8);
      if (hero.place !== place || hero.x !== x || hero.y !== y) return [];
    }
  }
  return isRooted && isFree() ? [`the hero can't walk on map ${place?.row.id}`] : [];
}
