import type { Container } from 'pixi.js';
import { MapModel } from '#net/models/MapModel';
import { SlaveModel } from '#net/models/SlaveModel';
import { BY_KEY } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import { AlertDlgManager } from '#ui/framework/alerts/AlertDlgManager';
import { openChat } from '../chat/ChatBox';
import { type PcKey, PcKeyBoardManager } from '../keys/keyboard';
import { toggleAutoFight } from '../units/AutoButtons';
import { FIGHT_MODES } from './attackModes';
import type { CountPicker } from '#ui/framework/widgets/CountPicker';
import type { HomeUIRightCtrl } from './HomeUIRightCtrl';
import type { HomeUiDownCtrl } from './HomeUiDownCtrl';

const KEY_COLUMN = 206;
const BOTTOM_BAR = 203;
const COMPANIONS = 555;
/** These use the quick slots from left to right. */
const QUICK_SLOTS = 'QWERT';
const PET_COMMANDS = 4;

/** The windows that keys open, as the tips of the main screen's buttons say. */
const windowKeys: Readonly<Record<string, number>> = {
  F: 506,
  G: 526,
  I: 518,
  J: 388,
  K: 545,
  M: 804,
  N: 529,
  O: 520,
  P: 591,
  U: 589,
};

/** The place of a key in the column, -1 for others. */
function placeOf(key: string): number {
  const [, f = '', number] = /^(F?)([1-7])$/.exec(key) ?? [];
  return number ? Number(number) - 1 + (f ? 7 : 0) : -1;
}

const letters: Readonly<Record<string, () => void>> = {
  ENTER: () => openChat()?.txt_input.focus(),
  Z: toggleAutoFight,
  X: () => uim.showOrHide(COMPANIONS),
  H: () => {
    const next = (FIGHT_MODES.indexOf(gd.arpgInst.fightModel) + 1) % FIGHT_MODES.length;
    if (gd.map.checkCanChangeFightModle()) MapModel.ins().send29(FIGHT_MODES[next] ?? 0);
  },
  A: () => {
    const { SlaveState } = gd.arpgInst;
    if (SlaveState > 0) SlaveModel.ins().send1((SlaveState % PET_COMMANDS) + 1);
  },
};

/** The first field for numbers that the open windows show. */
function numberField({ children }: Container = uim.layers.popLayer): Container | undefined {
  for (const view of children) {
    const isOne = 'restrict' in view && view.restrict === '0-9';
    const found = view.visible ? (isOne ? view : numberField(view)) : undefined;
    if (found) return found;
  }
  return undefined;
}

/** Where a window asks how many, digits are the answer, and the key that ends a number doesn't lead to the chat. */
function isAnswer(key: string): boolean {
  const field = /^(\d|ENTER)$/.test(key) ? numberField() : undefined;
  if (!field || key === 'ENTER') return !!field;
  const { parent } = field;
  if (!parent || !('typeDigit' in parent)) return false;
  (parent as CountPicker).typeDigit(key);
  return true;
}

/** Runs what a key stands for; says whether it stands for anything. */
function press({ key: typed, keyCode, altKey }: PcKey): boolean {
  const key = typed.toUpperCase();
  const bar = uim.getUI(BOTTOM_BAR) as HomeUiDownCtrl | null;
  if (altKey) {
    if (key === 'X') bar?.askToLeave();
    return key === 'X';
  }
  if (isAnswer(key)) return true;
  const cell = (uim.getUI(KEY_COLUMN) as HomeUIRightCtrl | null)?.KeyArr[placeOf(key)];
  const slot = key.length === 1 ? QUICK_SLOTS.indexOf(key) : -1;
  const window = windowKeys[key];
  if (cell) {
    cell.press();
    cell.emit(BY_KEY);
    // An empty function key stays with the browser.
    return !!cell.mdata?.param;
  }
  if (gd.shortcuts.checkCustomShortCutKey(keyCode)) return true;
  if (slot >= 0) bar?.handItems.useAt(slot);
  else if (letters[key]) letters[key]();
  else if (window) uim.showOrHide(window);
  else return false;
  return true;
}

/** The keyboard of the desktop layout. Behind a question nothing is heard. Returns the way to stop listening. */
export function listenToKeys(): () => void {
  return PcKeyBoardManager.on('keydown', (event) => {
    if (event.repeat || event.ctrlKey || event.metaKey || AlertDlgManager.Instance.open) return;
    if (press(event)) event.preventDefault();
  });
}
