import { ItemColumn } from '#config/rows/item';
import { cloneItem } from '#logic/gear/equipment';
import type { GridData } from '#logic/items/GridData';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { ViewHint } from '#ui/framework/ViewHint';
import { explains } from '#ui/units/common/explains';
import { ScrollerLabel } from '#ui/framework/widgets/ScrollerLabel';

/** A piece, or a thing for it, to choose from. */
export interface GearLine {
  item: GridData;
  dot?: boolean;
  /** In place of its own name and type. */
  name?: string;
  note?: string;
}

/** A piece of gear in a list: its cell, name and type, and a dot when something can be done with it. */
export class GearRow extends skinned(ItemRendererBase<GearLine>, 'GearRowSkin') {
  private readonly running = new ScrollerLabel(this.txt_name, this.rect);
  private readonly dots = new ViewHint();

  protected override toInitUIInfo(): void {
    // The row is tapped, whatever stands in it: the cell only explains itself.
    this.item.interactiveChildren = false;
    explains(this.item, () => this.item.data);
    this.own(() => this.dots.dispose());
  }

  protected override toInitDataBase({ item, dot = false, name, note }: GearLine): void {
    const row = cm.item[item.itemId];
    this.item.data = Object.assign(cloneItem(item), { showeff: false });
    this.running.text = name ?? row?.[ItemColumn.name] ?? '';
    const gift = cm.fabaoattr[item.magicWeaponBuffId ?? 0]?.name;
    this.txt_type.text = note ?? gift ?? row?.[ItemColumn.typeText] ?? '';
    this.dots.updateHint(this, dot, 8, 2);
  }
}
