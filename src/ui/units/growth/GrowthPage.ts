import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { emptySlotPicture } from '#logic/gear/slots';
import { skinned } from '#platform/ui/skin/skinned';
import { BagEquipRender52 } from '#ui/framework/cells/variants';
import { UIBase } from '#ui/framework/UIBase';
import { celebrate } from '../common/celebrate';
import { quietCell } from '../common/explains';
import { type Choice, ChoiceTab, type ChoiceTabs } from '../common/ChoiceTabs';
import type { Step } from './Gains';

/** How a thing that grows stands in the list. */
export interface GrowthLine extends Omit<Choice, 'key'> {
  level?: string | number | undefined;
  /** An item by its id or its record. */
  item?: number | GridData | undefined;
  /** A picture, for what is no item. */
  icon?: string | undefined;
  /** An equipment slot that is empty. */
  slot?: number | undefined;
  /** It isn't the hero's yet. */
  faint?: boolean | undefined;
}

type Row = Choice & GrowthLine;

/** Where nothing is worn: the slot of a cell without an item. */
const emptySlot = (item: GrowthLine['item']): number | undefined =>
  typeof item === 'object' && !item.itemId && item.index ? item.index : undefined;

/** The width of the list. */
const LIST = 192;

/** A thing that grows: its picture, name and level, and a dot when it can be raised. */
export class GrowthRow extends skinned(ChoiceTab, 'GrowthRowSkin') {
  private readonly cell = quietCell(this.grp_item, new BagEquipRender52());

  protected override dataChanged(): void {
    super.dataChanged();
    const {
      level,
      item,
      slot = emptySlot(item),
      icon = slot ? emptySlotPicture(slot) : '',
      faint,
    } = this.data as Row;
    this.txt_level.text = level ?? '';
    this.txt_level.visible = !!this.txt_level.text;
    this.img_icon.source = icon;
    this.img_slot.visible = slot !== undefined;
    this.grp_item.visible = item !== undefined || icon !== '';
    this.grp_item.alpha = faint ? 0.4 : 1;
    this.cell.data = typeof item === 'number' ? GridFactory.createItemGridVo(item, null, 1) : (item ?? null);
    this.cell.visible = item !== undefined && icon === '';
  }
}

/**
 * A page on which things grow step by step: a list to choose from, unless there is one thing only, the page's own
 * picture of it, and the step. Its skin has the base "GrowthPageSkin", or "StepPageSkin" without the list.
 *
 * ```ts
 * export class SoulPage extends skinned(GrowthPage, 'SoulPageSkin') {
 *   protected override subjects = () => [gd.souls, gd.bag];
 *   protected override keys = () => [4, 5, 6];
 *   protected override lineOf(key: number) { return { name: nameOf(key), dot: gd.souls.hint(key) }; }
 *   protected override stepOf(key: number) { return { now: row, next, deal: { caption: '升级', price, run } }; }
 * }
 * ```
 */
export class GrowthPage extends skinned(UIBase, 'StepPageSkin') {
  declare readonly list?: ChoiceTabs;
  private hasSought = false;

  /** What can be chosen. Without a list it is one thing. */
  protected keys: () => readonly number[] = () => [0];
  protected lineOf(_key: number): GrowthLine {
    return { name: '' };
  }
  /** None: nothing is known of it yet. */
  protected stepOf(_key: number): Step | undefined {
    return undefined;
  }
  /** Draws the page's own parts. */
  protected drawKey(_key: number): void {}
  /** A thing gives more than when it was last drawn: runs after its parts show it. */
  protected grown(_key: number): void {
    const { step } = this;
    const x = this.list ? LIST : 0;
    // Over the page's own picture, which stands beside the step or above it.
    const isBeside = step.x > x + step.width / 2;
    celebrate(
      this,
      'succeed/shengji',
      isBeside ? { x, width: step.x - x } : { x: step.x, width: step.width },
    );
  }

  protected override myCreated(): void {
    super.myCreated();
    const { list } = this;
    if (!list) return;
    list.itemRenderer = GrowthRow;
    list.onChoose(() => this.draw());
  }

  /** What is chosen; at first what can be raised. */
  get chosen(): number | undefined {
    return this.list ? this.list.chosen : this.keys()[0];
  }

  protected override draw(): void {
    const { list } = this;
    if (list) {
      const lines = this.keys().map((key) => ({ key, ...this.lineOf(key) }));
      list.chosen ??= lines.find(({ dot, closed }) => dot && !closed)?.key;
      list.show(lines);
      // What is chosen at first is seen, also far down the list.
      if (!this.hasSought && lines.length > 0) list.reveal();
      this.hasSought ||= lines.length > 0;
    }
    const { chosen } = this;
    const step = chosen === undefined ? undefined : this.stepOf(chosen);
    // Until something is known, the panel keeps its place.
    if (!step) this.step.clear();
    if (chosen === undefined) return;
    const grew = !!step && this.step.show(step, step.about ?? chosen);
    this.drawKey(chosen);
    if (grew) this.grown(chosen);
  }
}
