import { DataGroup } from '#platform/controls/DataGroup';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import type { View } from '#platform/ui/View';
import { ScrollerButton } from '#ui/framework/scrolling/ScrollerButton';
import { ViewHint } from '#ui/framework/ViewHint';

/** What a red dot asks for: a choice, a claim or an offer. */
function isLit({ dot, state, left }: { dot?: boolean; state?: string; left?: number }): boolean {
  return state === undefined ? !!dot && left !== 0 : state === 'ready' && dot !== false;
}

/**
 * Whatever scrolls sideways, with an arrow on each side where there is more, which shows the red dots of its side:
 * `<CardStrip width="600" height="200"><List name="list" layout="row"/></CardStrip>`.
 */
export class CardStrip extends skinned(Component, 'CardStripSkin') {
  /** How far an arrow moves; as far as can be seen unless told. */
  step = 0;
  private arrows: ScrollerButton | undefined;
  private readonly dots = new ViewHint();

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.own(() => this.dots.dispose());
    this.own(this.scroller.onScroll(() => this.pointOn()));
  }

  get viewport(): View | null {
    return this.scroller.viewport;
  }

  set viewport(view: View | null) {
    this.scroller.viewport = view;
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    const { scroller, btn_prev, btn_next, step } = this;
    this.arrows ??= new ScrollerButton(scroller, btn_prev, btn_next, step || scroller.width, 300, true);
    this.arrows.updatebtn();
    this.pointOn();
  }

  private pointOn(): void {
    const { viewport, scrollH, maxScrollH, width } = this.scroller;
    const items = (viewport instanceof DataGroup && viewport.dataProvider?.source) || [];
    const card = (maxScrollH + width) / items.length;
    const lit = items.flatMap((item, place) => (isLit(item ?? {}) ? (place + 0.5) * card : []));
    const isBefore = lit.some((middle) => middle < scrollH);
    const isAfter = lit.some((middle) => middle > scrollH + width);
    this.dots.updateHint(this.btn_prev, isBefore, 14, -10);
    this.dots.updateHint(this.btn_next, isAfter, 14, -10);
  }
}
