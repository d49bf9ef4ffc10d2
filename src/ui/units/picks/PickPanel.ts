import { cloneItem } from '#logic/gear/equipment';
import { GridData } from '#logic/items/GridData';
import type { HandPick } from '#logic/items/HandPick';
import { keyOf } from '#logic/keys';
import type { ItemCount } from '#logic/text/items';
import { Html } from '#logic/Html';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { BagEquipRenderBg } from '#ui/framework/cells/variants';
import type { Deal } from '../common/Act';
import { StockRow } from '../common/StockRow';
import { type Tick, TickRow } from './TickRow';

/** Items are copied for the cells, so any record of an owned item will do. */
type Item = GridData;

/** What is picked, what it gives, and what becomes of it. */
export interface Picking<T extends Item = Item> {
  title?: string;
  /** What is told when there is nothing to pick from. */
  none?: string;
  pick: HandPick<T>;
  /** The act on what is picked; none at the end of the way. With nothing picked it says so itself, by its hint. */
  act(picked: readonly T[]): Deal | undefined;
  /** What the picked ones give together: a marked-up text, or items. */
  sum?(picked: readonly T[]): string | readonly ItemCount[];
  /** Boxes that pick whole kinds; they stand behind a button. */
  ticks?(): readonly Tick[];
}

/**
 * A grid of things to pick from, with what the picked ones give and the button that uses them up:
 * `<PickPanel name="panel" cells="20"/>`, and `panel.show(...)` at every draw. A tap puts a thing in or takes it out; only
 * what is picked goes, and a thing taken out by hand stays out.
 */
export class PickPanel extends skinned(Component, 'PickPanelSkin') {
  /** How many cells there are at least, and side by side. */
  cells = 20;
  columns = 4;
  private picking: Picking | undefined;

  constructor(skinName?: string) {
    super(skinName);
    this.list.itemRenderer = BagEquipRenderBg;
    this.gains.itemRenderer = StockRow;
    this.ticks.itemRenderer = TickRow;
    this.list.onItemTap(({ item }) => this.toggle(item as Item));
    onTap(this.btn_ticks, () => {
      this.grp_ticks.visible = !this.grp_ticks.visible;
      this.draw();
    });
  }

  show<T extends Item>(picking: Picking<T>): void {
    this.picking = picking as unknown as Picking;
    this.draw();
  }

  private toggle({ lid }: Item): void {
    const { pick } = this.picking ?? {};
    const item = lid && pick?.items().find((one) => keyOf(one.lid) === keyOf(lid));
    if (item) pick?.toggle(item);
    this.draw();
  }

  private draw(): void {
    const { picking } = this;
    if (!picking) return;
    const { title = '可选材料', pick, act, sum, ticks } = picking;
    const kinds = ticks ? '\n“预选设置”里写着哪些可以用' : '';
    const items = pick.items();
    const picked = items.filter((item) => pick.has(item));
    this.txt_title.text = title;
    this.btn_ticks.visible = !!ticks;
    this.btn_ticks.label = this.grp_ticks.visible ? '返回' : '预选设置';
    this.grp_cells.visible = !this.grp_ticks.visible;
    this.ticks.show(ticks?.() ?? []);
    this.list.show(items.length > 0 ? this.cellsOf(items, picked) : []);
    this.txt_none.visible = items.length === 0;
    this.txt_none.text = picking.none ?? `背包里没有合适的${kinds}`;
    const gives = picked.length > 0 ? (sum?.(picked) ?? '') : '';
    this.txt_sum.textFlow = Html.toEle(typeof gives === 'string' ? gives : '');
    this.gains.show(
      typeof gives === 'string' ? [] : gives.map(({ itemId, count }) => ({ itemId, sum: count })),
    );
    this.deal.show(act(picked));
  }

  /** Whole rows of cells. */
  private cellsOf(items: readonly Item[], picked: readonly Item[]): GridData[] {
    const look = { showeff: false, isLongPressShowTip: true, from: 0 };
    const cells: GridData[] = items.map((item) =>
      Object.assign(cloneItem(item), look, { getShow: picked.includes(item) }),
    );
    const count = Math.max(this.cells, Math.ceil(items.length / this.columns) * this.columns);
    while (cells.length < count) cells.push(Object.assign(new GridData(), { isNull: true }));
    return cells;
  }
}
