import type { Container } from 'pixi.js';
import { expect } from 'vitest';
import { ItemColumn } from '#config/rows/item';
import { inOrder } from '#logic/rows';
import { Scroller } from '#platform/controls/Scroller';
import { Button } from '#platform/ui/Button';
import { cm, uim } from '#registry';
import type { UIBase } from '#ui/framework/UIBase';
import type { H5HomeUIDownCtrl } from '#ui/hud/mobile/H5HomeUIDownCtrl';
import { systemButtons } from '#ui/hud/mobile/systemButtons';
import { bestGearFor } from '../../../sandbox/world/gear';
import { findsOf } from '../../../sandbox/world/loot';
import { wear } from '../../../sandbox/world/newHero';
import {
  AGREED,
  type Door,
  doorOf,
  isArrow,
  isTab,
  litIn,
  openWindows,
  tabDepth,
  tabsOf,
  textOf,
} from '../../harness/dots';
import { PlayedGame } from '../../harness/played';

const [BAR, TOWN] = [220, { do: 'go', map: 1001, x: 63, y: 57 }];
/** Charms and ingots, free and bound. */
const PRECIOUS = [2, 6, 20, 41];
const LEVELS = [10, 25, 40, 60];
/** What an afternoon of hunting brings. */
const [KILLS, BOSSES] = [600, 6];
const FIELDS = 1100;
const MOST_PRESSES = 400;
const TRIES = 3;
/** What one thing gives may be what another takes. */
const ROUNDS = 3;
const PRICE = /\d元/;
const A_HANDFUL = 5;
/** To be read and closed, as a question is. */
const SURE = [...AGREED, '购买'];

/** Lets the hero come to a level as players do: in the gear of his level, with what he has hunted on the way. */
async function growUp(game: PlayedGame, level: number): Promise<void> {
  const { hero } = game;
  hero.bag.cells = 400;
  for (const step of LEVELS.filter((one) => one <= level)) {
    game.order({ do: 'level', level: step });
    for (const row of bestGearFor({ level: step, career: hero.career })) wear(hero, row[ItemColumn.id]);
    const lairs = [...game.world.places.values()]
      .filter(({ id }) => id < FIELDS)
      .flatMap((place) => place.lairs)
      .filter(({ monster }) => monster && monster.level <= step && monster.level > step - 16);
    const beasts = lairs.filter(({ isBoss }) => !isBoss);
    const hunted = [
      ...lairs.filter(({ isBoss }) => isBoss).slice(0, BOSSES),
      ...Array.from({ length: KILLS }, (_, i) => beasts[i % beasts.length]!),
    ];
    for (const { monster } of hunted) {
      hero.gainAll(
        findsOf(hero, monster!)
          .map((found) => found.join('#'))
          .join('&'),
      );
    }
    await game.pass(1000);
  }
}

/** Buttons act, rows and tabs lead to them: the inner ones are done before others are turned to. */
const acts = (view: Container): boolean => view instanceof Button && !isTab(view) && !isArrow(view);
const rank = (view: Container): number => (acts(view) ? 0 : 1 + (isArrow(view) ? 2 : tabDepth(view)));
const isChosen = (view: Container): boolean => !!(view as { selected?: boolean }).selected;

/** Shows more of the lists of a window, from their beginning; false at their end. */
function scrollOn(window: Container, isFirst: boolean): boolean {
  const lists = window.children.flatMap(function find(view: Container): Scroller[] {
    return view.visible ? [...(view instanceof Scroller ? [view] : []), ...view.children.flatMap(find)] : [];
  });
  return lists.some((list) => {
    const before = list.scrollV;
    list.scrollTo({ v: isFirst ? 0 : before + list.height / 2 }, 0);
    return list.scrollV !== before;
  });
}

/** Does what the dot of a button asks for until nothing more comes of it. Says whether it led to another place. */
async function follow(game: PlayedGame, door: Door): Promise<boolean> {
  const screen = new Set(openWindows());
  const opened = (): UIBase[] => openWindows().filter((window) => !screen.has(window));
  const { place } = game.hero;
  /** How often something did nothing that can be seen. */
  const tried = new Map<string, number>();
  let isScrolled = false;
  door.press();
  await game.pass(500);
  for (let presses = 0; presses < MOST_PRESSES && game.hero.place === place; presses++) {
    // What has nothing more to do lies in the way.
    for (const window of opened().slice(1)) if (litIn(window).length === 0) uim.hide(window.uiType);
    const choices = opened()
      .toReversed()
      .flatMap((window) =>
        litIn(window)
          .filter((view) => !(isTab(view) && isChosen(view)))
          .map((view) => ({
            window,
            view,
            key: `${window.uiType} ${isTab(view) ? '' : tabsOf(window)} ${view.constructor.name} ${textOf(view)}`,
          })),
      );
    const [next] = choices
      .filter(({ key }) => (tried.get(key) ?? 0) < TRIES)
      .toSorted((a, b) => rank(a.view) - rank(b.view));
    if (!next) {
      const [top, below] = opened().toReversed();
      if (top && litIn(top).some(isTab) && (scrollOn(top, !isScrolled) || !isScrolled)) {
        isScrolled = true;
        game.stage.settle();
      } else if (below) uim.hide(top!.uiType);
      else break;
      continue;
    }
    const before = textOf(next.window);
    await game.touch(next.view);
    const agree = game.firstReading(SURE);
    if (agree && agree !== next.view) await game.touch(agree);
    await game.pass(500);
    const top = openWindows().at(-1);
    const isOffer = acts(next.view) && top !== next.window && top && PRICE.test(textOf(top));
    expect(isOffer && litIn(top).length === 0, `${next.key} leads to an offer for money`).toBeFalsy();
    // A step leads on to the next one; what did nothing isn't tried again.
    if (acts(next.view) && !next.window.disposed && textOf(next.window) !== before) {
      tried.clear();
      isScrolled = false;
    } else tried.set(next.key, (tried.get(next.key) ?? 0) + (acts(next.view) ? 1 : TRIES));
  }
  for (const window of opened()) uim.hide(window.uiType);
  const hasLeft = game.hero.place !== place;
  if (hasLeft) game.order(TOWN);
  await game.pass(1500);
  return hasLeft;
}

/**
 * A hero of a level takes what is free and raises what he can. What stays lit then is a handful; and nobody has spent on the
 * way what people pay for.
 */
export async function takeAdvice(level: number): Promise<void> {
  const game = await PlayedGame.start('mobile');
  await growUp(game, level);
  const bar = uim.getUI(BAR) as H5HomeUIDownCtrl & Record<string, Container>;
  const systems = Object.keys(systemButtons).map((name) => ({
    name,
    lit: () => bar.isLit(bar[name]!),
    press: () => game.stage.tap(bar[name]!),
  }));
  const doors: Door[] = [...inOrder(cm.activebuttons).map(doorOf), ...systems];
  const fights = new Set<string>();
  const lit = async (): Promise<Door[]> => {
    if (bar.toggleFlag) game.stage.tap(bar.btn_toggle);
    await game.pass(1000);
    return doors.filter((door) => door.lit());
  };
  for (let round = 0; round < ROUNDS; round++) {
    for (const door of await lit()) {
      if (fights.has(door.name)) continue;
      const { outlay } = game.hero.bag;
      const spent = new Map(outlay);
      if (bar.toggleFlag) game.stage.tap(bar.btn_toggle);
      if (await follow(game, door)) fights.add(door.name);
      const paid = PRECIOUS.filter((coin) => outlay.get(coin) !== spent.get(coin));
      expect(paid, `${door.name} asks for what people pay for`).toEqual([]);
    }
  }
  const left = (await lit()).map(({ name }) => name);
  expect(left.slice(A_HANDFUL), left.join(' ')).toEqual([]);
}
