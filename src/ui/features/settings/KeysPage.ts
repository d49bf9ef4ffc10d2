/*
 * Lists the keyboard's keys and lets the player give four windows a letter of their own. Two
 * settings hold the four codes, two in each. A tap on a row starts waiting for a key, the next key
 * press goes to take, and a good letter is sent to the server and ends the waiting. The waiting
 * place is kept outside the classes, because both the page and its rows read it.
 */
import { sendSetting, setting } from '#logic/settings';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, ncm } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { type PcKey, PcKeyBoardManager } from '#ui/hud/keys/keyboard';

interface Key {
  str: string;
  key: string;
  /** The place among the keys that the player chooses: two a setting. */
  own?: number;
}

const OWN_SETTINGS = [1227, 1229] as const;

const keys: readonly Key[] = [
  { str: '背       包', key: '', own: 2 },
  { str: '角       色', key: '', own: 0 },
  { str: '技       能', key: '', own: 1 },
  { str: '设       置', key: '', own: 3 },
  { str: '挂       机', key: 'Z' },
  { str: '地       图', key: 'M' },
  { str: '商       铺', key: 'O' },
  { str: '拍       卖', key: 'P' },
  { str: '合       成', key: 'I' },
  { str: '行       会', key: 'F' },
  { str: '组       队', key: 'G' },
  { str: '装       扮', key: 'K' },
  { str: '排       行', key: 'N' },
  { str: '打       造', key: 'U' },
  { str: '社       交', key: 'G' },
  { str: '侠       侣', key: 'X' },
  { str: '模式切换', key: 'H' },
  { str: '宠物切换', key: 'A' },
  { str: '关闭界面', key: 'Esc' },
  { str: '返回创角', key: 'Alt+X' },
];
/** Letters that cast, use and walk. */
const TAKEN = new Set([...keys.map(({ key }) => key), ...Array.from('QWERTASDJ')]);

/**
 * Places 0 and 1 belong to 1227, places 2 and 3 to 1229. Even places use value and odd ones
 * value2, so place 3 is value2 of 1229.
 */
const settingOf = (own: number): number => OWN_SETTINGS[Math.floor(own / 2)] ?? 0;

function codeOf(own: number): number {
  const { value, value2 } = setting(settingOf(own));
  return own % 2 ? value2 : value;
}

function store(own: number, code: number): void {
  sendSetting(settingOf(own), { state: true, [own % 2 ? 'value2' : 'value']: code });
}

/** The key that waits for its letter. */
let waiting: number | undefined;

class KeyRow extends skinned(ItemRenderer<Key>, 'KeyRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { str, key, own } = this.data;
    const code = own === undefined ? 0 : codeOf(own);
    this.txt_name.text = str;
    this.btn_key.visible = own !== undefined;
    // The code of a letter key equals that of its capital, so 66 reads B. Codes of 0 or below mean
    // that no key is set. Fixed rows also equal an undefined waiting, but their button is hidden.
    this.btn_key.label = own === waiting ? '按下字母' : code > 0 ? String.fromCharCode(code) : '未设置';
    this.txt_key.text = own === undefined ? key : '';
  }
}

/** The keys of the keyboard; four windows get those that the player wants. */
export class KeysPage extends skinned(UIBase, 'KeysPageSkin') {
  protected override subjects = () => [gd.player, gd.setting];
  private stopListening: (() => void) | undefined;

  protected override myCreated(): void {
    this.list.itemRenderer = KeyRow;
    this.list.onItemTap(({ item }) => this.wait((item as Key).own));
    onTap(this.btn_clear, () => {
      // Zero in both halves clears two windows at a time, and their rows read 未设置.
      for (const id of OWN_SETTINGS) sendSetting(id, { state: false, value: 0, value2: 0 });
    });
    this.own(() => this.wait(undefined));
  }

  protected override draw(): void {
    this.list.show(keys);
  }

  protected override closed(): void {
    this.wait(undefined);
  }

  /**
   * Ends the former listening before it starts another, so that one press is not taken twice.
   * Undefined just ends it, which is also what a tap on a row with a fixed key does.
   */
  private wait(own: number | undefined): void {
    this.stopListening?.();
    this.stopListening = own === undefined ? undefined : PcKeyBoardManager.ask((key) => this.take(key));
    waiting = own;
    if (this.inView) this.redraw();
  }

  private take({ key, keyCode }: PcKey): void {
    const own = waiting;
    const letter = key.toUpperCase();
    // Any key but a single letter, Escape for example, gives up the waiting and stores nothing.
    if (own === undefined || !/^[A-Z]$/.test(letter)) return this.wait(undefined);
    // The window's present letter is not counted, so it can be chosen again.
    const isOwn = keys.some(
      (other) => other.own !== undefined && other.own !== own && codeOf(other.own) === keyCode,
    );
    // A refused letter leaves the waiting as it is, and the next press is another try.
    if (TAKEN.has(letter) || isOwn) return ncm.err(`${letter}键已有用处，请换一个`);
    store(own, keyCode);
    this.wait(undefined);
  }
}
