import type { GridData } from '#logic/grid/GridData';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { ScrollerButton } from '#ui/framework/scrolling/ScrollerButton';

/** Three cells. */
const STEP = 192;

/**
 * Items side by side, in the middle while they fit; else they scroll, and an arrow shows where there are more. For smaller
 * cells set `list.itemRenderer`.
 */
export class ItemStrip extends skinned(Component, 'ItemStripSkin') {
  private readonly arrows = new ScrollerButton(
    this.scroller,
    this.btn_prev,
    this.btn_next,
    STEP,
    undefined,
    true,
  );

  constructor() {
    super();
    this.list.itemRenderer = BagEquipRender;
  }

  /** `strip.show(rewardCells(row.reward))` */
  show(cells: GridData[]): void {
    this.list.show(cells);
    this.arrows.updatebtn();
  }
}
