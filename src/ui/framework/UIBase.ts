import type { Container } from 'pixi.js';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { Component } from '#platform/ui/Component';
import type { TouchEvent } from '#platform/ui/touch';
import { uim, type WindowArgs } from '#registry';
import { Bindings, type Observable } from './Bindings';
import { type Controls, shrinkWhilePressed, tapAll } from './taps';
import { UIData } from './UIData';
import { ViewHint } from './ViewHint';

const RESIZED = 1;

/**
 * The base of every window and page: `class MailPage extends skinned(UIBase, 'MailPageSkin')`.
 *
 * `myCreated` runs once, at the first show: wire the controls here. `refr` runs at every show: bind data objects and
 * draw. `update` hears them until the view hides; `closed` runs then. `dispose` ends it for good: call the base's first.
 */
export class UIBase<D = unknown> extends Component {
  /** The window id under which it was opened; 0 for a page. */
  uiType = 0;
  /** True from show to hide. */
  inView = false;
  /** What it was shown with. A host may set it before it shows a page. */
  _openData: WindowArgs<D> | null = null;
  private created = false;
  private readonly bindings = new Bindings(this);
  private readonly hints = new ViewHint();

  /** What it was shown with, or an empty record. */
  get opd(): WindowArgs<D> {
    this._openData ??= new UIData<D>();
    return this._openData;
  }

  /** Whether `myCreated` has run. */
  isInit(): boolean {
    return this.created;
  }

  /** Without an argument it keeps the record that it has. */
  show(data?: WindowArgs<D> | null): void {
    if (data !== undefined) this._openData = data;
    if (!this.created) {
      this.createChildren();
      this.created = true;
      this.myCreated();
    }
    this.inView = true;
    this.visible = true;
    GameEventCenter.Instance.addListener(RESIZED, this);
    this.refr();
    this.onResize(uim.stageWidth, uim.stageHeight);
  }

  hide(): void {
    if (!this.inView) return;
    this.inView = false;
    this.visible = false;
    this.release();
    this.closed();
  }

  /** Closes the window that this is. */
  closeUI(): void {
    uim.hide(this.uiType);
  }

  /** Takes a page out of its host and ends it. */
  preDis(): void {
    this.removeFromParent();
    this.dispose();
  }

  override dispose(): void {
    this.inView = false;
    this.release();
    super.dispose();
  }

  private release(): void {
    GameEventCenter.Instance.removeListener(RESIZED, this);
    this.bindings.clear();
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
    this.bindings.add(...subjects);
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
    if (this.created) this.hints.updateHint(control, on, dx, dy, image);
  }

  isLit(control: Container): boolean {
    return this.hints.isLit(control);
  }
}
