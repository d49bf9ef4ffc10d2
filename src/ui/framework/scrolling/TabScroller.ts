import type { Scroller } from '#platform/controls/Scroller';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import type { View } from '#platform/ui/View';
import { litRows, ScrollerButton } from './ScrollerButton';

/** The room that an arrow takes from the tabs, and how much of it is its own. */
const [ROOM, ARROW] = [21, 18];
const TIME = 200;

/**
 * Tabs that may need more room than there is. Then an arrow at each end shows that there are more, with a red dot when
 * one of those waits for the player: `<TabScroller><ChoiceTabs name="tabs" layout="column"/></TabScroller>`.
 */
export class TabScroller extends skinned(Component, 'TabScrollerSkin') {
  /** The places of the red dots, for tabs that are no list of choices. */
  lit: (() => readonly number[]) | undefined;
  private arrows: ScrollerButton | undefined;

  get viewport(): View | null {
    return this.scroller.viewport;
  }

  set viewport(view: View | null) {
    this.scroller.viewport = view;
  }

  get direction(): Scroller['direction'] {
    return this.scroller.direction;
  }

  set direction(direction: Scroller['direction']) {
    this.scroller.direction = direction;
  }

  private get isRow(): boolean {
    return this.scroller.scrolls('H');
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    const { scroller, btn_prev, btn_next, isRow, viewport } = this;
    const length = isRow ? viewport?.preferredWidth : viewport?.preferredHeight(width);
    // Both arrows have their room all the time: tabs that are scrolled don't jump.
    const edge = (length ?? 0) > (isRow ? width : height) ? ROOM : 0;
    scroller.position.set(isRow ? edge : 0, isRow ? 0 : edge);
    // A size of its own: at its natural one, with all tabs in sight, it would forget how far it was scrolled.
    scroller.setSize(width - (isRow ? 2 * edge : 0), height - (isRow ? 0 : 2 * edge));
    const end = (isRow ? width : height) - ARROW;
    for (const [button, at] of [
      [btn_prev, 0],
      [btn_next, end],
    ] as const) {
      button.height = isRow ? height : width;
      button.angle = isRow ? 0 : 90;
      button.position.set(isRow ? at : width, isRow ? 0 : at);
    }
    this.follow();
  }

  /** The arrows follow the red dots. */
  follow(): void {
    const { scroller, btn_prev, btn_next, isRow } = this;
    this.arrows ??= new ScrollerButton(scroller, btn_prev, btn_next, 0, TIME);
    this.arrows.horizontal = isRow;
    this.arrows.step = (isRow ? scroller.width : scroller.height) * 0.9;
    this.arrows.dotAt = [10, -4];
    this.arrows.lit = this.lit ?? (() => litRows(scroller));
    this.arrows.updatebtn();
  }

  /** Brings what lies between two places of the content into sight. */
  reveal(from: number, to: number, time = 0): void {
    const { scroller, isRow } = this;
    const at = isRow ? scroller.scrollH : scroller.scrollV;
    const room = isRow ? scroller.width : scroller.height;
    if (from >= at && to <= at + room) return;
    const place = (from + to - room) / 2;
    scroller.scrollTo(isRow ? { h: place } : { v: place }, time);
  }
}
