import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import type { View } from '#platform/ui/View';
import { litRows, ScrollerButton } from '#ui/framework/scrolling/ScrollerButton';

/**
 * Whatever scrolls sideways, with an arrow on each side where there is more, which shows the red dots of its side:
 * `<CardStrip width="600" height="200"><List name="list" layout="row"/></CardStrip>`.
 */
export class CardStrip extends skinned(Component, 'CardStripSkin') {
  /** How far an arrow moves; as far as can be seen unless told. */
  step = 0;
  private arrows: ScrollerButton | undefined;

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
    this.arrows.lit = () => litRows(scroller);
    this.arrows.updatebtn();
  }
}
