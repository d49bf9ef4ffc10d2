import type { Container } from 'pixi.js';
import { Notif } from '#data/Notif';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { Component } from '#platform/ui/Component';
import { comesUp, goesAway, type TouchEvent } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { gd, mum, uim, type WindowArgs } from '#registry';
import { Bindings, type Observable } from './Bindings';
import { DrawSoon } from './DrawSoon';
import { type Controls, shrinkWhilePressed, tapAll } from './taps';
import { UIData } from './UIData';
import { UIEffect } from './UIEffect';
import { ViewHint } from './ViewHint';

const RESIZED = 1;

/**
 * The base of every window and page: `class MailPage extends skinned(UIBase, 'MailPageSkin')`.
 *
 * `myCreated` runs once, at the first show: wire the controls here. `refr` runs at every show: ask the server here.
 * `draw` shows all that can change, from the data objects that `subjects` names: at every show, and once at the frame
 * after any news of them. `update` also hears each piece of news by its number, for what happens only then. `closed` runs
 * when the view hides; `dispose` ends it for good: call the base's first.
 */
export class UIBase<D = unknown> extends Component {
  /** The window id under which it was opened; 0 for a page. */
  uiType = 0;
  /** True from show to hide. */
  inView = false;
  /** What it was shown with. A host may set it before it shows a page. */
  _openData: WindowArgs<D> | null = null;
  #created = false;
  readonly #drawing = new DrawSoon(
    () => this.draw(),
    (id, data) => this.update(id, data),
  );
  readonly #bindings = new Bindings(this);
  /** Tables open much by the hero's level: whoever rises needn't close a window to see it. */
  readonly #rise = new Bindings({ update: (id) => id === Notif.LEVEL && this.redraw() });
  readonly #hints = new ViewHint();
  readonly #lights = new UIEffect();

  /** What it was shown with, or an empty record. */
  get opd(): WindowArgs<D> {
    this._openData ??= new UIData<D>();
    return this._openData;
  }

  /** Whether `myCreated` has run. */
  isInit(): boolean {
    return this.#created;
  }

  /** Without an argument it keeps the record that it has. */
  show(data?: WindowArgs<D> | null): void {
    if (data !== undefined) this._openData = data;
    if (!this.#created) {
      this.createChildren();
      this.#created = true;
      this.myCreated();
    }
    if (!this.inView) comesUp(this);
    this.inView = true;
    this.visible = true;
    GameEventCenter.Instance.addListener(RESIZED, this);
    this.refr();
    this.#drawing.follow(...this.subjects());
    // While the game loads there is no hero.
    if (gd.player) this.#rise.add(gd.player);
    this.draw();
    this.onResize(uim.stageWidth, uim.stageHeight);
  }

  /** What it asked the server for at its show may be old: the player's connection was lost meanwhile. */
  askAnew(): void {
    if (this.inView) this.refr();
  }

  /** A part that asks the server, of a window that otherwise lives on data alone. */
  get guest(): UIBase | null {
    return null;
  }

  hide(): void {
    if (!this.inView) return;
    this.inView = false;
    this.visible = false;
    goesAway(this);
    this.#release();
    this.closed();
    this.emit('closed');
  }

  /** For parts that have something to finish when the view hides. */
  onClosed(handler: () => void): void {
    this.on('closed', handler);
  }

  /** Closes the window that this is. */
  closeUI(): void {
    uim.hide(this.uiType);
  }

  /** Hides a page, takes it out of its host and ends it. */
  preDis(): void {
    this.hide();
    this.removeFromParent();
    this.dispose();
  }

  override dispose(): void {
    this.inView = false;
    this.#release();
    if (this.uiType) mum.destory(this.uiType);
    // They may stand on controls of other views.
    for (const marks of [this.#hints, this.#lights]) marks.dispose();
    super.dispose();
  }

  #release(): void {
    GameEventCenter.Instance.removeListener(RESIZED, this);
    this.#bindings.clear();
    this.#rise.clear();
    this.#drawing.stop();
  }

  /** The data objects that the view draws: `subjects = () => [gd.zhenfa, gd.bag]`. */
  protected subjects: () => readonly Observable[] = () => [];
  /** Draws all that can change, from data alone. */
  protected draw(): void {}
  /** Draws again at the next frame: a choice of the player has changed. */
  protected redraw(): void {
    this.#drawing.soon();
  }

  protected createChildren(): void {}
  protected myCreated(): void {}
  refr(): void {}
  protected closed(): void {}
  /** A notification of a bound data object. */
  update(_id: number, _data?: unknown): void {}
  /** The stage has another size; runs after each show, too. */
  onResize(_width: number, _height: number): void {}

  centerEventHandler(id: number, data?: unknown): void {
    if (id !== RESIZED || !this.inView) return;
    const { w, h } = data as { w: number; h: number };
    this.onResize(w, h);
  }

  /** Observes data objects until the view hides. */
  bindSubject(...subjects: Observable[]): void {
    this.#bindings.add(...subjects);
  }

  /** Sends the taps on some controls to one handler, which tells them apart by `event.currentTarget`. */
  addAutoEventListener(handler: (event: TouchEvent) => void, ...controls: Controls): void {
    tapAll(this, handler, controls);
  }

  addScaleActionListener(...controls: Controls): void {
    shrinkWhilePressed(this, controls);
  }

  /** Lights or clears the red dot of a control. */
  updateHint(
    control: Container | null | undefined,
    on: boolean,
    dx?: number,
    dy?: number,
    image?: string,
  ): void {
    if (this.#created) this.#hints.updateHint(control, on, dx, dy, image);
  }

  /** A red dot, or in its place the quiet mark of what was never looked at. */
  updateMark(control: Container | null | undefined, dot: boolean, unseen: boolean): void {
    this.updateHint(control, dot || unseen, undefined, undefined, dot ? undefined : 'h_new');
  }

  isLit(control: Container): boolean {
    return this.#hints.isLit(control);
  }

  /** Puts the light of a kind round a button; no kind takes it off. */
  updateUIEff(button: View | null | undefined, kind?: string | null, x = 0, y = 0): void {
    if (button) this.#lights.setEff(button, kind, x, y);
  }
}
