import { Capability } from '#logic/Capability';
import { checkOpenLevel, getOpenLevelBtnPage } from '#logic/conditions/openLevel';
import { RolePopRadio } from '#logic/states';
import { ncm, type WindowArgs } from '#registry';
import type { Group } from '#platform/ui/Group';
import type { MainLayer } from '#shell/MainLayer';
import { Vars } from '#platform/Vars';
import { closesFor, hasOwnRule, isForbiddenHere, REVIEW_CLOSED, windowFor } from './manager/rules';
import type { Later } from './manager/Later';
import { leavePart } from './manager/innerParts';
import { arrange, makeRoomFor, placeOf } from './manager/places';
import { coverBelow, isBuried, topmost } from './manager/stacking';
import { PopUpBase } from './PopUpBase';
import type { UIBase } from './UIBase';
import { tellMissing } from './missing';
import { UIData } from './UIData';
import { joinWindows, layerOnly, lineOf, type WindowLine, type WindowTable } from './windowLines';

/** Windows that a second opening with another first argument shows anew instead of closing. */
const SHOWN_ANEW = [536, 470, 402, 808];
/** The hero's character: one button and key stands for his skills, the other for the rest. */
const CHARACTER = 501;

/** Opens and closes windows by their id, as the window table tells. */
export class UIManager {
  /** Where the open windows stand, by id. */
  readonly uiPoint: Record<number, { x: number; y: number } | undefined> = {};
  private readonly shown = new Map<number, UIBase>();
  /** Closed windows of the main screen, and where they stood among the others: they come back there. */
  private readonly kept = new Map<number, { window: UIBase; place: number }>();
  private ended: UIBase[] = [];
  /** Windows behind which nothing shows, in the order of their opening. */
  private covers: number[] = [];

  constructor(
    readonly layers: MainLayer,
    private table: WindowTable,
    /** The windows of the features, which come behind the game's start. */
    readonly later?: Later,
  ) {
    layers.layerOf = (id) => layerOnly[id] ?? this.line(id)?.layer ?? 'popLayer';
  }

  /** Takes windows that have come later. */
  add(windows: WindowTable): void {
    this.table = joinWindows({ 'the start': this.table, 'the features': windows });
  }

  /** The layer that a window id names. */
  layer(id: number): Group {
    return this.layers.getLayerByUIType(id);
  }

  /** The room for windows. */
  get stageWidth(): number {
    return this.layers.width;
  }

  get stageHeight(): number {
    return this.layers.height;
  }

  /** Whether there is a window of this id. */
  has(id: number): boolean {
    return this.line(id) !== undefined;
  }

  private line(id: number): WindowLine | undefined {
    const entry = this.table[id];
    return entry && lineOf(entry);
  }

  /**
   * Opens a window, or shows an open one again with its new record. Null when it may not open now, or is still being
   * fetched: then it opens when it has come.
   */
  show(wanted: number, data?: WindowArgs | null, check = true): UIBase | null {
    if ((Vars.banshu && REVIEW_CLOSED.includes(wanted)) || hasOwnRule(wanted)) return null;
    const record = data ?? this.recordFor(wanted);
    const id = windowFor(wanted, record);
    if (check) {
      const [page] = record.args;
      if (!checkOpenLevel(id, Number(page) || 0, true)) return null;
      if (isForbiddenHere(id)) {
        ncm.err('该场景无法打开此界面');
        return null;
      }
    }
    const line = this.line(id);
    if (!line) {
      if (this.later?.open(id, () => this.show(wanted, data, check))) return null;
      tellMissing(`There is no window ${id}`);
      return null;
    }
    const place = this.kept.get(id)?.place ?? -1;
    const opens = !this.shown.has(id);
    const window = this.take(id, line);
    const layer = this.layer(id);
    if (place >= 0 && place < layer.children.length) layer.addChildAt(window, place);
    else layer.addChild(window);
    window.renderable = true;
    window.show(record);
    makeRoomFor(this, id);
    if (window instanceof PopUpBase && (opens || window.showsGains)) ncm.stepBack();
    return this.getUI(id);
  }

  /** Without a record the window opens on its first open page. Page 0 is left out: then a red dot may choose. */
  private recordFor(id: number): WindowArgs {
    const page = checkOpenLevel(id) ? 0 : getOpenLevelBtnPage(id);
    return page ? new UIData(null, page) : new UIData();
  }

  private take(id: number, line: WindowLine): UIBase {
    const { create: Window } = line;
    const open = this.shown.get(id);
    if (open) return open;
    this.endClosed();
    const other = closesFor[id];
    const takenOver = other === undefined ? undefined : this.uiPoint[other];
    if (other !== undefined) this.hide(other);
    const window = this.kept.get(id)?.window ?? new Window();
    this.kept.delete(id);
    window.uiType = id;
    if (line.layer === 'hudLayer') standInWorld(window);
    if (window instanceof PopUpBase) window.place = takenOver ? () => takenOver : placeOf(this, id);
    this.shown.set(id, window);
    return window;
  }

  hide(id: number): void {
    this.later?.forget(id);
    const window = this.shown.get(id);
    if (!window) return;
    this.shown.delete(id);
    delete this.uiPoint[id];
    const place = this.layer(id).children.indexOf(window);
    window.hide();
    window.removeFromParent();
    arrange(this, id);
    if (window instanceof PopUpBase) ncm.placeLines();
    if (this.line(id)?.keep) {
      this.kept.set(id, { window, place });
      return;
    }
    // What a window does at its end may close others: it must not strike one that opens later.
    if (this.ended.push(window) === 1) queueMicrotask(() => this.endClosed());
  }

  /** Ends the windows that were closed a moment ago. */
  endClosed(): void {
    const ended = this.ended;
    this.ended = [];
    for (const window of ended) window.dispose();
  }

  /** Toggles a window. One that lies hidden behind another comes to the front. */
  showOrHide(id: number, data?: WindowArgs | null): void {
    const open = this.getUI(id);
    const popUps = Array.from(this.shown.values()).filter((window) => window instanceof PopUpBase);
    if (open instanceof PopUpBase && isBuried(open, popUps)) return void this.show(id, data ?? open.opd);
    if (id === CHARACTER && open && data?.args.length) {
      const { currSelectRadioIndex: page } = open as { currSelectRadioIndex?: number };
      const [asked] = data.args;
      const isOwn = asked === RolePopRadio.zb ? page !== RolePopRadio.jn : page === asked;
      if (!isOwn) return void this.show(id, data);
    }
    const other = SHOWN_ANEW.includes(id) && open && data && open.opd.args[0] !== data.args[0];
    if (open) this.hide(id);
    if (!open || other) this.show(id, data);
  }

  /** The window while it is shown, else null. */
  getUI(id: number): UIBase | null {
    return this.shown.get(id) ?? null;
  }

  /** False: hides what lies behind a window, the world excepted. True: shows it again. */
  hideWithshowOrHide(shown: boolean, id: number): void {
    this.covers = this.covers.filter((other) => other !== id);
    if (!shown) this.covers.push(id);
    const top = this.covers.at(-1);
    Capability.onBack = top !== undefined;
    coverBelow(this.layers, top === undefined ? undefined : this.shown.get(top));
  }

  /** After a lost connection the open windows ask the server anew. What always stands there lives on data alone. */
  askAnew(): void {
    for (const [id, window] of this.shown) (this.line(id)?.keep ? window.guest : window)?.askAnew();
  }

  /** Closes the windows in the middle that the escape key may close, too. */
  leave(): void {
    for (const [id, window] of this.shown) {
      const { layer = 'popLayer', esc = true } = this.line(id) ?? {};
      if (window instanceof PopUpBase && layer === 'popLayer' && esc) this.hide(id);
    }
  }

  closeAll(): void {
    for (const id of this.shown.keys()) this.hide(id);
  }

  /** Closes the topmost window that the escape key may close, or what is open in it. Says whether there was one. */
  closeTopmost(): boolean {
    const closable = Array.from(this.shown.values()).filter((window) => {
      const line = this.line(window.uiType);
      return window.visible && (line?.esc ?? window instanceof PopUpBase);
    });
    const top = topmost(this.layers, closable);
    if (top && !leavePart(top)) this.hide(top.uiType);
    return !!top;
  }
}

/** What shows of the main screen takes touches, and nothing else of it: who presses beside it means the world. */
function standInWorld(window: UIBase): void {
  window.touchThrough = true;
  if (!window.isInteractive()) window.eventMode = 'static';
}
