/** Follows red dots as a player would who wants to see them gone. */
import type { Container } from 'pixi.js';
import { ActiveButtonUtil } from '#logic/activities/ActiveButtonUtil';
import type { ButtonRow } from '#logic/activities/buttonRules';
import { inOrder } from '#logic/rows';
import { Button } from '#platform/ui/Button';
import { Label } from '#platform/ui/Label';
import { Picture } from '#platform/ui/Picture';
import { cm, gd, uim } from '#registry';
import type { UIBase } from '#ui/framework/UIBase';
import { pressButton } from '#ui/hud/doors/pressButton';
import type { PlayedGame } from './played';
import { allWindows } from './windows';

const DOT = 'h_hint';
/** What is won in a draw is shown before the next one. */
const [PRESS, DRAW] = [700, 2500];
const DRAWS = /抽|寻|愿|探索/;
/** A dot that so many presses don't put out stays for ever. */
const PATIENCE = 25;
/** How often a button is pressed again while its dot stays. */
const VISITS = 2;

export const textOf = (view: Container): string =>
  view instanceof Label ? view.text : view.children.map(textOf).join('');
const shownIn = (view: Container): Container[] =>
  view.visible && view.renderable ? [view, ...view.children.flatMap(shownIn)] : [];
/** From the innermost: what they hold is done before others are turned to. */
const TABS = [/^ChoiceTab$/, /Tab$/, /^radioButtom$/];
/** 0 for what isn't a tab, else the higher the further outside it stands. */
export const tabDepth = (view: Container): number =>
  TABS.findIndex((kind) => kind.test(view.constructor.name)) + 1;
export const isTab = (view: Container): boolean => TABS.some((kind) => kind.test(view.constructor.name));
const isChosen = (view: Container): boolean => !!(view as { selected?: boolean }).selected;
/** Arrows lead to what is out of sight. */
export const isArrow = (view: Container): boolean =>
  view instanceof Button && /^btn_(prev|next)$/.test(String(view.iconDisplay?.source));
/** Answers to questions before something is done. */
export const AGREED = ['确定', '确 定', '确认', '确 认', '献祭', '献 祭'];

/** Things of which one is chosen first. */
const CHOICE = /^(WishCell|BagEquipRender68)$/;

/** What carries a dot in a window. */
export const litIn = (window: Container): Container[] =>
  shownIn(window).flatMap((view) => (view instanceof Picture && view.source === DOT && view.parent) || []);
export const tabsOf = (window: Container): string =>
  shownIn(window)
    .flatMap((view) => (isTab(view) && isChosen(view) ? textOf(view) : []))
    .join('/');

const depthOf = (window: UIBase): number => {
  const layer = uim.layer(window.uiType);
  return (layer.parent?.getChildIndex(layer) ?? 0) * 1000 + layer.getChildIndex(window);
};
/** From the hindmost to the one on top. */
export const openWindows = (): UIBase[] =>
  Object.keys(allWindows)
    .flatMap((id) => uim.getUI(Number(id)) ?? [])
    .toSorted((a, b) => depthOf(a) - depthOf(b));

/** A button that may bear a dot. */
export interface Door {
  name: string;
  lit(): boolean;
  press(): void;
}

/** A button of the activity column. */
export const doorOf = (row: ButtonRow): Door => ({
  name: row.name,
  lit: () => ActiveButtonUtil.checkShow(row) && ActiveButtonUtil.specialOper(row),
  press: () => pressButton(row),
});

/** Follows the dot of a button to its end, and tells what players would take for a fault on the way. */
async function followDot(game: PlayedGame, door: Door): Promise<string[]> {
  const faults = new Set<string>();
  const presses = new Map<string, number>();
  const map = gd.map.curMapId;
  const screen = new Set(openWindows());
  const opened = (): UIBase[] => openWindows().filter((window) => !screen.has(window));
  const closeAll = async (): Promise<void> => {
    for (const window of opened()) uim.hide(window.uiType);
    await game.pass(300);
  };
  let visits = 0;
  door.press();
  await game.pass(PRESS);

  for (;;) {
    // What only tells of a reward is read and closed.
    const window = opened().findLast((one) => litIn(one).length > 0);
    if (!window) {
      // Some dots lead to another window, which took the place of this one.
      if (visits++ === VISITS || !door.lit()) break;
      await closeAll();
      door.press();
      await game.pass(PRESS);
      continue;
    }
    const keyOf = (view: Container): string =>
      [door.name, isTab(view) ? '' : tabsOf(window), textOf(view) || view.constructor.name].join(' ');
    const open = litIn(window).filter((view) => (presses.get(keyOf(view)) ?? 0) < PATIENCE);
    const others = open.filter((view) => isTab(view) && !isChosen(view));
    const [inner, outer, strip] = TABS.map((kind) => others.find((view) => kind.test(view.constructor.name)));
    const next =
      open.findLast((view) => !isTab(view) && !isArrow(view)) ??
      inner ??
      outer ??
      open.find(isArrow) ??
      strip;
    if (!next) break;
    const key = keyOf(next);
    presses.set(key, (presses.get(key) ?? 0) + 1);
    if (presses.get(key) === PATIENCE) faults.add(`${key}: its dot stays`);
    await game.touch(next);
    const agree = game.firstReading(AGREED);
    if (agree) await game.touch(agree);
    const choice = game.find((view) => view instanceof Label && view.text.startsWith('请先选择'))
      ? shownIn(window).find((view) => CHOICE.test(view.constructor.name))
      : undefined;
    if (choice) await game.touch(choice);
    await game.pass(DRAWS.test(key) && !isTab(next) ? DRAW : PRESS);
    for (const one of opened()) if (one !== window && litIn(one).length === 0) uim.hide(one.uiType);
    // Who goes to a fight leaves the windows before the map.
    if (opened().length === 0) await game.pass(DRAW);
    if (gd.map.curMapId !== map) return [...faults];
  }
  await closeAll();
  if (!door.lit()) return [...faults];
  // Some rewards gather with time: one may have come while the window closed.
  door.press();
  await game.pass(PRESS);
  if (!opened().some((window) => litIn(window).length > 0))
    faults.add(`${door.name}: it is lit, and nothing is left to do`);
  await closeAll();
  return [...faults];
}

const TOWN = { do: 'go', map: 1001, x: 63, y: 57 };

/** Follows every lit button, one after the other. */
export async function followDots(
  game: PlayedGame,
  doors: readonly Door[] = inOrder(cm.activebuttons).map(doorOf),
): Promise<string[]> {
  const faults: string[] = [];
  for (const door of doors) {
    if (!door.lit()) continue;
    faults.push(...(await followDot(game, door)));
    // Some lead to a boss.
    if (gd.map.curMapId !== TOWN.map) game.order(TOWN);
    await game.pass(1000);
  }
  return faults;
}
