import type { GridData } from '#logic/items/GridData';
import { Component } from '#platform/ui/Component';
import { RowLayout } from '#platform/ui/layout/LinearLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { BagEquipRender48 } from '#ui/framework/cells/variants';
import { ScrollerButton } from '#ui/framework/scrolling/ScrollerButton';

/** Three cells. */
const STEP = 192;

/**
 * Items side by side, in the middle while they fit; else they scroll, and an arrow shows where there are more. With `small`
 * the cells are 48 pixels wide; for others set `list.itemRenderer`.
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

  get small(): boolean {
    return this.list.itemRenderer === BagEquipRender48;
  }

  set small(small: boolean) {
    this.list.itemRenderer = small ? BagEquipRender48 : BagEquipRender;
  }

  /** Where items stand that don't fill the strip. */
  get pack(): 'start' | 'center' | 'end' {
    return (this.list.layout as RowLayout).pack;
  }

  set pack(pack: 'start' | 'center' | 'end') {
    this.list.layout = new RowLayout({ gap: 4, pack, align: 'center' });
  }

  /** `strip.show(rewardCells(row.reward))` */
  show(cells: GridData[]): void {
    this.list.show(cells);
    this.arrows.updatebtn();
  }
}
