import { getMiniGameSafeAreaTop } from '#logic/windows';
import type { ArrayCollection } from '#platform/controls/ArrayCollection';
import { clock } from '#platform/services/Clock';
import type { Button } from '#platform/ui/Button';
import { DOUBLE_TAP } from '#platform/ui/DoubleTap';
import { Rect } from '#platform/ui/Rect';
import { justTapped, onTap } from '#platform/ui/touch';
import { uim, type WindowArgs } from '#registry';
import { keepLateTaps, shieldPresses } from './lateTaps';
import type { Place } from './manager/places';
import { insetsOf } from './stage';
import { type TabItem, type TabPlace, TabStrip } from './TabStrip';
import { UIBase } from './UIBase';

/** Where side tabs begin, and what stays free at the ends. */
const TAB_TOP = 66;
const SIDES = 20;

/**
 * A window that stands in the middle of the stage, or at `place`. It keeps clear of notches, and shrinks where the
 * stage is too small for it. The skin's `closeBtn` closes it.
 */
export class PopUpBase<D = unknown> extends UIBase<D> {
  declare readonly closeBtn?: Button;
  /** Where the window manager wants it; none: in the middle. */
  place: Place | undefined;
  /** It shows what the hero has gained: the lines that tell the same stay behind it. */
  readonly showsGains: boolean = false;
  #backdrop: Rect | undefined;
  /** The window in which the player has opened this one. */
  #opener: object | undefined;

  override show(data?: WindowArgs<D> | null): void {
    if (!this.inView) this.#opener = justTapped().find((view) => view instanceof PopUpBase);
    super.show(data);
  }

  protected override createChildren(): void {
    super.createChildren();
    // A tap on its ground is no tap on the world behind.
    this.eventMode = 'static';
    const { closeBtn } = this;
    if (closeBtn) this.addAutoEventListener(() => this.closeWithGuests(), closeBtn);
    this.createBlackRect();
    shieldPresses(this, closeBtn, (target) => target !== this.#backdrop);
  }

  /** What was opened in it and lies on it goes with it: nothing would stand behind that any more. */
  private closeWithGuests(): void {
    for (const other of Array.from(this.parent?.children ?? []))
      if (other instanceof PopUpBase && other.#opener === this && liesOn(other, this)) other.closeUI();
    this.closeUI();
  }

  /** Windows that darken what lies behind them call `addBackdrop` here. */
  protected createBlackRect(): void {}

  /** Covers the stage behind the window; a tap on it closes. */
  protected addBackdrop(alpha = 0.6): void {
    this.#backdrop = new Rect({ fill: 0x000000, fillAlpha: alpha });
    this.#backdrop.includeInLayout = false;
    this.addChildAt(this.#backdrop, 0);
    let openSince = clock.now;
    this.on('added', () => (openSince = clock.now));
    this.own(
      onTap(this.#backdrop, ({ global }) => {
        // Whoever opens it with a double tap still wants it.
        if (clock.now - openSince < DOUBLE_TAP) return;
        // What merely shows something in the window lets taps through to here.
        if (this.containsPoint(this.toLocal(global))) return;
        // What was opened from it closes first.
        const top = this.parent?.children.at(-1);
        (top instanceof PopUpBase ? top : this).tappedBeside();
      }),
    );
  }

  /** Without its backdrop the player can use what lies beside the window. */
  protected showBackdrop(shown: boolean): void {
    if (this.#backdrop) this.#backdrop.visible = shown;
  }

  /** A tap on the backdrop. */
  protected tappedBeside(): void {
    this.closeUI();
  }

  /** Closes without the player's doing. */
  protected expire(): void {
    // Under another window nobody was about to tap it.
    if (this.parent?.children.at(-1) === this) keepLateTaps(this);
    this.closeUI();
  }

  /** A strip of tabs on the window's edge. */
  createRadio(items: ArrayCollection<TabItem>, place: TabPlace): TabStrip {
    const strip = this.addChild(new TabStrip(items, place));
    strip.fitInto(place === 'top' ? this.width - TAB_TOP : this.height - TAB_TOP - SIDES);
    return strip;
  }

  override onResize(width: number, height: number): void {
    const { left, top, right, bottom } = insetsOf(this);
    const roomX = width - left - right;
    const roomY = height - top - bottom;
    const place = this.place?.(width, height, roomX);
    const scale = Math.min(place?.scale ?? 1, roomX / this.width, roomY / this.height);
    this.scale.set(scale);
    const shownWidth = this.width * scale;
    const shownHeight = this.height * scale;
    const notch = getMiniGameSafeAreaTop();
    const middle = {
      x: Math.floor((width - notch - shownWidth) / 2) + notch,
      y: Math.floor((height - shownHeight) / 2),
    };
    const { x, y } = place ?? middle;
    this.x = clamp(x, left, left + roomX - shownWidth);
    this.y = clamp(y, top, top + roomY - shownHeight);
    if (this.uiType) uim.uiPoint[this.uiType] = { x: this.x, y: this.y };
    this.#backdrop?.setSize(width / scale, height / scale);
    this.#backdrop?.position.set(-this.x / scale, -this.y / scale);
  }
}

const clamp = (value: number, min: number, max: number): number => Math.max(min, Math.min(value, max));

const liesOn = (guest: PopUpBase, host: PopUpBase): boolean =>
  guest.x >= host.x &&
  guest.y >= host.y &&
  guest.x + guest.width * guest.scale.x <= host.x + host.width * host.scale.x &&
  guest.y + guest.height * guest.scale.y <= host.y + host.height * host.scale.y;
