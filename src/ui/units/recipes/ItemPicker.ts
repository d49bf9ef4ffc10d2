import { nameOf } from '#logic/items';
import type { ItemCount } from '#logic/text/items';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import { leavesFirst } from '#ui/framework/manager/innerParts';
import { type Act, dressButton } from '../common/Act';
import { type GearLine, GearRow } from '../gear/GearRow';

interface Question {
  /** What would do, held or not. */
  fits: readonly ItemCount[];
  lines: () => readonly GearLine[];
  take(line: GearLine): void;
}

const written = ({ itemId, count }: ItemCount): string => nameOf(itemId) + (count > 1 ? `*${count}` : '');

/**
 * Lets the player choose one of several things, over a page: `picker.ask({ fits, lines, take })`. Pages call `draw` at
 * theirs, for what is held may change meanwhile. Who holds nothing that fits reads what would, and where to get it.
 */
export class ItemPicker extends skinned(Component, 'ItemPickerSkin') {
  private question: Question | undefined;
  private chosen = 0;
  private act: Act | undefined;

  constructor() {
    super();
    this.visible = false;
    this.list.itemRenderer = GearRow;
    this.list.onItemTap(({ item }) => {
      this.chosen = (item as GearLine).item.itemId;
      this.draw();
    });
    onTap(this.ground, () => this.close());
    leavesFirst(this, () => this.close());
    onTap(this.btn_put, () => this.act?.run?.());
  }

  ask(question: Question): void {
    this.question = question;
    this.chosen = 0;
    this.visible = true;
    this.draw();
  }

  close(): void {
    this.question = undefined;
    this.visible = false;
  }

  draw(): void {
    if (!this.question) return;
    const { fits, lines: linesOf } = this.question;
    const lines = linesOf();
    this.list.show(lines);
    this.list.selectedIndex = lines.findIndex(({ item }) => item.itemId === this.chosen);
    this.txt_none.text = lines.length > 0 ? '' : `背包里没有合适的\n需要：${fits.map(written).join('、')}`;
    this.act = lines.length > 0 ? this.putAct(lines) : this.sourceAct(fits);
    dressButton(this.btn_put, this.act);
  }

  private putAct(lines: readonly GearLine[]): Act {
    const line = lines.find(({ item }) => item.itemId === this.chosen);
    const run = (chosen: GearLine): void => {
      const { question } = this;
      this.close();
      question?.take(chosen);
    };
    return { caption: '放 入', ...(line && { run: () => run(line) }) };
  }

  private sourceAct(fits: readonly ItemCount[]): Act {
    const lack = fits.find(({ itemId }) => gd.using.hasSource(itemId));
    return lack ? { caption: '去获取', run: () => gd.using.showLack(lack.itemId) } : { caption: '放 入' };
  }
}
