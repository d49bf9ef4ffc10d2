/** Looks at what shows and presses buttons as a player would, and says what he would take for a fault. */
import type { Container } from 'pixi.js';
import { Rectangle, Text } from 'pixi.js';
import { BitmapLabel } from '#platform/controls/BitmapLabel';
import { Button } from '#platform/ui/Button';
import { Label } from '#platform/ui/Label';
import { Picture } from '#platform/ui/Picture';
import { RadioButton } from '#platform/ui/RadioButton';
import { Vars } from '#platform/Vars';
import { install } from '#registry';
import type { RadioButtonGroup } from '#platform/ui/RadioButtonGroup';
import type { TabStrip } from '#ui/framework/TabStrip';
import type { UIBase } from '#ui/framework/UIBase';
import type { Game } from './game';
import { openingsOf } from './openings';
import { allWindows } from './windows';

/** A text where a value is missing. */
const BROKEN = /NaN|undefined|\[object|\{\d\}/;
/** Letters don't fill their lines: so much of two lines may lie on each other, in pixels. */
const AIR = { x: 3, y: 8 };

interface Line {
  text: string;
  label: Label;
  /** What shows of it. */
  box: Rectangle;
}

const isShown = (view: Container): boolean => view.visible && view.renderable && view.alpha > 0.01;

/** The part of `area` that lies in `view`; undefined for none. */
function within(area: Rectangle, view: Container): Rectangle | undefined {
  const { x, y, width, height } = view.getBounds();
  const left = Math.max(area.x, x);
  const top = Math.max(area.y, y);
  const right = Math.min(area.right, x + width);
  const bottom = Math.min(area.bottom, y + height);
  return right > left && bottom > top ? new Rectangle(left, top, right - left, bottom - top) : undefined;
}

/** The lines of text that show in a view; lists hide some of theirs. */
function linesIn(view: Container, clip?: Rectangle): Line[] {
  // Pictures that a test lacks show their names.
  if (!isShown(view) || view instanceof Picture || view instanceof BitmapLabel) return [];
  const { mask } = view;
  const area = mask ? within(clip ?? new Rectangle(-1e5, -1e5, 2e5, 2e5), mask as Container) : clip;
  if (mask && !area) return [];
  if (!(view instanceof Label)) return view.children.flatMap((child) => linesIn(child, area));
  return view.children.flatMap((line) => {
    if (!(line instanceof Text) || !isShown(line) || !line.text.trim()) return [];
    const { x, y, width, height } = line.getBounds();
    const whole = new Rectangle(x, y, width, height);
    const box = area ? clipped(whole, area) : whole;
    return box ? [{ text: line.text, label: view, box }] : [];
  });
}

function clipped(box: Rectangle, area: Rectangle): Rectangle | undefined {
  const left = Math.max(area.x, box.x);
  const top = Math.max(area.y, box.y);
  const width = Math.min(area.right, box.right) - left;
  const height = Math.min(area.bottom, box.bottom) - top;
  return width > 0 && height > 0 ? new Rectangle(left, top, width, height) : undefined;
}

const covers = (a: Rectangle, b: Rectangle): boolean =>
  Math.min(a.right, b.right) - Math.max(a.x, b.x) > AIR.x &&
  Math.min(a.bottom, b.bottom) - Math.max(a.y, b.y) > AIR.y;

/** What is wrong with the texts of a view: a missing value, a place off the screen or on another text. */
export function textFaults(view: Container, screen: { width: number; height: number }): string[] {
  const lines = linesIn(view);
  const faults = lines.filter(({ text }) => BROKEN.test(text)).map(({ text }) => `"${text}" lacks a value`);
  for (const { text, box } of lines) {
    const isOff =
      box.x < -AIR.x ||
      box.y < -AIR.y ||
      box.right > screen.width + AIR.x ||
      box.bottom > screen.height + AIR.y;
    if (isOff) faults.push(`"${text}" leaves the screen`);
  }
  for (const [i, one] of lines.entries()) {
    for (const other of lines.slice(i + 1)) {
      if (one.label !== other.label && covers(one.box, other.box))
        faults.push(`"${one.text}" and "${other.text}" lie on each other`);
    }
  }
  return faults;
}

export function buttonsIn(view: Container): Button[] {
  if (!isShown(view)) return [];
  return [...(view instanceof Button ? [view] : []), ...view.children.flatMap(buttonsIn)];
}

/** What a player sees or is about to see, as a text. */
function sight(view: Container): string {
  if (!view.visible || !view.renderable) return '';
  const own =
    view instanceof Label
      ? view.text
      : view instanceof Picture
        ? String(view.source)
        : view instanceof Button
          ? `${view.label}${view.currentState === 'up' ? '' : view.currentState}`
          : '';
  const { x, y } = view.position;
  return `(${Math.round(x)} ${Math.round(y)} ${own}${view.children.map(sight).join('')})`;
}

const BY_HOST = 2;
/** Calls that a host would get: they show nowhere. */
let asked = 0;
const host = {
  openWindowsUrl: () => {
    asked += 1;
  },
  paySDK() {},
  buyGoods: () => {
    asked += 1;
  },
  dataReport() {},
  offersCopiedText: false,
  appGetCopyText() {},
};

/** As long as the same thing isn't asked of a server that doesn't answer. */
const PATIENCE = 3000;

/** Waits until earlier notices and requests have gone. False: something goes on moving, and nobody can tell what a press does. */
function calmDown({ stage }: Game): boolean {
  stage.step(PATIENCE);
  for (let second = 0; second < 30; second++) {
    const before = sight(stage.root);
    stage.step(1000);
    if (sight(stage.root) === before) return true;
  }
  return false;
}

/** Presses a button, and says what came of it. Dead: it is lit, and nothing did. */
export function press(game: Game, button: Button): 'rests' | 'asks' | 'changes' | 'dead' {
  const isAtRest = !button.enabled || (button instanceof RadioButton && button.selected);
  if (isAtRest || !game.stage.takes(button)) return 'rests';
  install({ PlatformManager: { Instance: host } });
  Vars.payType = BY_HOST;
  const answer = (wait: number): 'asks' | 'changes' | 'dead' => {
    const before = sight(game.stage.root);
    game.sent();
    asked = 0;
    const { notices } = game.data;
    const told = notices.length;
    game.stage.move(button);
    game.tap(button);
    if (wait > 0) game.stage.step(wait);
    if (sight(game.stage.root) !== before) return 'changes';
    return asked > 0 || notices.length > told || game.sent().length > 0 ? 'asks' : 'dead';
  };
  const first = answer(0);
  if (first !== 'dead') return first;
  // What scrolls to its end puts its arrow away.
  return calmDown(game) && game.stage.takes(button) ? answer(300) : 'rests';
}

/** A window as one of its openings and tabs shows it. */
export interface Look {
  name: string;
  open(): UIBase;
}

interface Tabs {
  radioList: TabStrip | null;
  occupation: RadioButtonGroup;
  page: UIBase | null;
}

/** Taps a tab, then one of its page, and so on. False: the player may not turn to it. */
function turn(game: Game, view: object | null, [page, ...rest]: readonly number[]): boolean {
  if (page === undefined) return true;
  const { radioList, occupation } = view as Tabs;
  radioList?.reveal(page);
  game.tap(radioList!.tabOf(page)!);
  return occupation.selectedValue === page && turn(game, (view as Tabs).page, rest);
}

/** The ways to all pages of a view that the player may turn to. */
function pathsIn(game: Game, view: object | null): number[][] {
  const { radioList } = (view ?? {}) as Partial<Tabs>;
  if (!radioList) return [[]];
  const pages = radioList.children.flatMap(({ data }) => (data?.open ? data.value : []));
  return pages.flatMap((page) =>
    turn(game, view, [page]) ? pathsIn(game, (view as Tabs).page).map((rest) => [page, ...rest]) : [],
  );
}

/** All looks of a window. */
export function looksOf(game: Game, id: number): Look[] {
  return openingsOf(id).flatMap((given, record, records) => {
    const open = (): UIBase => game.open(id, openingsOf(id)[record]);
    const paths = pathsIn(game, open());
    game.uim.hide(id);
    game.closeAll();
    return paths.map((path) => ({
      name: [id, ...(records.length > 1 ? given!.args : []), ...path].join('-'),
      open() {
        const window = open();
        turn(game, window, path);
        game.stage.step();
        return window;
      },
    }));
  });
}

/** The windows to look at: all, or those that the environment names, as in `WINDOWS=541,670`. */
export const windowIds: readonly number[] = (process.env.WINDOWS?.split(',') ?? Object.keys(allWindows)).map(
  Number,
);
