import type { Joined } from '#logic/text/joined';
import { AudioManager } from '#platform/services/AudioManager';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import type { Button } from '#platform/ui/Button';
import { Component } from '#platform/ui/Component';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import type { Deal } from '../common/Act';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { leavesFirst } from '#ui/framework/manager/innerParts';
import { flyToBag } from '../common/flyToBag';
import { itemCells } from '../rewardCells';
import type { Draw } from './Draw';
import { DrawSound } from './drawSounds';

/** Few stand apart, many close together. */
const FEW = { most: 15, columns: 5, gap: 16 };
const MANY = { columns: 10, gap: 8 };
const BETWEEN = 70;
const POP = 260;

/**
 * What a draw has won, over its page, until the player takes it or draws as many once more:
 * `<WonItems name="won" left="0" right="0" top="0" bottom="0"/>`.
 */
export class WonItems extends skinned(Component, 'WonItemsSkin') {
  private items: Joined;
  /** Where the items go when it closes; the bag without it. */
  private store: Button | undefined;

  constructor() {
    super();
    this.visible = false;
    // Above whatever a skin adds to its base.
    this.zIndex = 1;
    this.list.itemRenderer = BagEquipRender;
    onTap(this.btn_close, () => this.close());
    onTap(this.img_ground, () => this.close());
    leavesFirst(this, () => this.close());
    Tween.get(this.grp_rays, { loop: true }).to({ angle: 360 }, 24000);
  }

  /** What is won lies behind this door, not in the bag. */
  keepIn(store: Button): void {
    this.store = store;
    this.txt_note.text = `都放进${store.label}了`;
  }

  /** "id#count&id#count" */
  show(items: Joined): void {
    this.items = items;
    const cells = itemCells(items);
    const { columns, gap } = cells.length > FEW.most ? MANY : FEW;
    this.list.layout = new TileLayout({
      columns: Math.min(columns, cells.length),
      horizontalGap: gap,
      verticalGap: gap,
    });
    this.list.show(cells);
    this.visible = true;
    AudioManager.Instance.playSound(DrawSound.GREAT);
    cells.forEach((_, i) => {
      const cell = this.list.rowOf(i);
      if (!cell) return;
      cell.origin.set(cell.width / 2, cell.height / 2);
      cell.scale.set(0);
      Tween.get(cell.scale, { owner: cell, replace: true })
        .wait(i * BETWEEN)
        .to({ x: 1, y: 1 }, POP, Ease.backOut);
    });
  }

  /** The button for the same once more, or for so many. */
  offer<R>(draw: Draw<R>, deal: Deal | undefined, times = draw.times): void {
    this.btn_again.times = times;
    draw.offer(this.btn_again, deal);
  }

  close(): void {
    if (!this.visible) return;
    this.visible = false;
    flyToBag(this.items, this.list, this.store);
  }
}
