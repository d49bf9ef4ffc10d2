import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { dressButton } from '../common/Act';
import { type GearLine, GearRow } from '../gear/GearRow';

interface Question {
  lines: () => readonly GearLine[];
  take(line: GearLine): void;
}

/**
 * Lets the player choose one of several things, over a page: `picker.ask(() => lines, (line) => ...)`. Pages call `draw` at
 * theirs, for what is held may change meanwhile.
 */
export class ItemPicker extends skinned(Component, 'ItemPickerSkin') {
  private question: Question | undefined;
  private chosen = 0;

  constructor() {
    super();
    this.visible = false;
    this.list.itemRenderer = GearRow;
    this.list.onItemTap(({ item }) => {
      this.chosen = (item as GearLine).item.itemId;
      this.draw();
    });
    onTap(this.ground, () => this.close());
    onTap(this.btn_put, () => {
      const line = this.line;
      const take = this.question?.take;
      if (!line) return;
      this.close();
      take?.(line);
    });
  }

  ask(lines: Question['lines'], take: Question['take']): void {
    this.question = { lines, take };
    this.chosen = 0;
    this.visible = true;
    this.draw();
  }

  close(): void {
    this.question = undefined;
    this.visible = false;
  }

  private get line(): GearLine | undefined {
    return this.question?.lines().find(({ item }) => item.itemId === this.chosen);
  }

  draw(): void {
    if (!this.question) return;
    const lines = this.question.lines();
    this.list.show(lines);
    this.list.selectedIndex = lines.findIndex(({ item }) => item.itemId === this.chosen);
    this.txt_none.visible = lines.length === 0;
    dressButton(this.btn_put, { caption: '放 入', ...(this.line && { run: () => {} }) });
  }
}
