import type { Filter, PointData } from 'pixi.js';
import { ItemColumn } from '#config/rows/item';
import { Capability } from '#logic/Capability';
import type { GridData } from '#logic/items/GridData';
import { markOf } from '#logic/items/traits';
import { Html } from '#logic/Html';
import { keyOf } from '#logic/keys';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { List } from '#platform/controls/List';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { Group } from '#platform/ui/Group';
import { Picture } from '#platform/ui/Picture';
import { skinned } from '#platform/ui/skin/skinned';
import { onLongPress, onTap, onTouch, Touch, type TouchEvent } from '#platform/ui/touch';
import { gd, TipsManager } from '#registry';
import { DragManager } from '../DragManager';
import { itemPicture } from '../pictures';
import { UISceneEffectAnimation } from '../previews/UISceneEffectAnimation';
import { placeBeside, type TipPlace, tipOn } from '../tipOn';
import { openCellTip, WINDOW_TAPS } from './cellTip';
import { QualityEffect } from './QualityEffect';
import { qualityFrame, showEffQuality } from './quality';

const SIZE = 60;
const PRESSED = 0.95;
const ARROW = 'c_bg17';
const RIGHT_BUTTON = 2;

/** The unique ids of what a cell's tooltip tells of. */
const toldBy = (item: GridData | null): string =>
  (item?.wornWith ?? [item]).map((piece) => keyOf(piece?.lid)).join();

/** How a kind of cell differs from the plain one. */
export interface CellLook {
  /** Pixels of the cell. */
  size?: number;
  /** Scale of what lies in it. */
  scale?: number;
  /** The ground, unless the record brings its own; empty for none. */
  background?: string;
  /** Place of the count; false hides it. */
  count?: { x?: number; y?: number; width?: number; scale?: number } | false;
}

/**
 * The cell of an item. Its record says what it is and how it shows: `GridData` lists the switches. A tap on phones and
 * the pointer on the desktop open the tooltip; kinds of cells differ by their `CellLook`.
 */
export class BagEquipRender extends skinned(ItemRenderer<GridData>, 'BagEquipRenderSkin') {
  /** The light round a good item. */
  _eff_quality: QualityEffect | null = null;
  private iconEffect: UISceneEffectAnimation | null = null;
  /** Few cells need them, and a window has a hundred cells: they are made when they are asked for. */
  protected readonly layers: { effGroup?: Group; effGroup2?: Group; marks?: Group } = {};
  private readonly extraMarks: Record<string, Picture> = {};
  /** What the tooltip tells of that the pointer has opened here. */
  private explained = '';

  constructor(protected readonly look: CellLook = {}) {
    super();
    const { size, scale = 1, count } = look;
    if (size) this.setSize(size, size);
    for (const group of [this.mainGroup, this.touchGroup]) group.scale.set(scale);
    if (count) {
      const { scale: countScale = 1, ...place } = count;
      Object.assign(this.count, place);
      this.count.scale.set(countScale);
    }
    // Pressed it shrinks about its middle; otherwise it is scaled from its corner as the other groups are.
    this.mainGroup.origin.set(SIZE / 2, SIZE / 2);
    this.mainGroup.position.set(((scale - 1) * SIZE) / 2, ((scale - 1) * SIZE) / 2);
    this.listen();
  }

  /** Lies over the item: its lights. */
  get effGroup(): Group {
    return (this.layers.effGroup ??= this.addLayer(this.getChildIndex(this.mainGroup) + 1));
  }

  get effGroup2(): Group {
    return (this.layers.effGroup2 ??= this.addLayer(this.getChildIndex(this.effGroup) + 1));
  }

  /** Lies under the count. */
  get marks(): Group {
    return (this.layers.marks ??= this.addLayer(this.getChildIndex(this.count)));
  }

  private addLayer(at: number): Group {
    const layer = this.addChildAt(new Group(), at);
    layer.setSize(SIZE, SIZE);
    layer.scale.set(this.look.scale ?? 1);
    return layer;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    if (!this.data) this.dataChanged();
  }

  /** The item, when there is one to show. */
  protected get item(): GridData | null {
    const { data } = this;
    return data && !data.isNull && data.itemId ? data : null;
  }

  /** The pointer rests on a cell without an item. */
  protected explainEmpty(_place: TipPlace): void {}

  private listen(): void {
    tipOn(this.touchGroup, (place) => {
      const { item } = this;
      if (DragManager.instance._touchStatus) return;
      if (!item) return this.explainEmpty(place);
      if (!this.opensTip(item)) return;
      this.explained = toldBy(item);
      openCellTip(item, place);
    });
    onLongPress(this.touchGroup, () => {
      const { item } = this;
      const isAsked = !!item?.isLongPressShowTip && Capability.mobileUI;
      if (isAsked) openCellTip(item, placeBeside(this.touchGroup));
      return isAsked;
    });
    onTouch(this.touchGroup, Touch.Down, () => {
      const { item } = this;
      if (item?.from || item?.clickCallback) this.mainGroup.scale.set((this.look.scale ?? 1) * PRESSED);
      if (this.data) this.data.touchBeginCallback?.(this.data);
    });
    for (const end of [Touch.Up, Touch.UpOutside] as const) {
      onTouch(this.touchGroup, end, () => this.mainGroup.scale.set(this.look.scale ?? 1));
    }
    onTap(this.touchGroup, () => {
      if (this.data) this.data.clickCallback?.(this.data);
    });
    onTouch(this.touchGroup, Touch.Over, () => this.mark('slot_hover', !!this.data?.selectedHover));
    onTouch(this.touchGroup, Touch.Out, () => {
      this.explained = '';
      this.mark('slot_hover', false);
    });
  }

  /** The item under the pointer has gone: what is told of it goes too. */
  private closeOldTip(): void {
    if (Capability.mobileUI || !this.explained || toldBy(this.item) === this.explained) return;
    this.explained = '';
    TipsManager.Instance.closeTip();
  }

  /** In a list the right button taps too; handlers tell it by the click type. */
  protected rightTap(event: TouchEvent): void {
    const list = this.parent;
    if (!(list instanceof List) || !this.data) return;
    gd.arpgInst.clickType = RIGHT_BUTTON;
    list.emit('itemtap', { item: this.data, itemIndex: this.itemIndex, row: this, event });
    gd.arpgInst.clickType = 0;
  }

  /** On phones a tap may mean something else to the window. */
  protected opensTip(item: GridData): boolean {
    if (!Capability.mobileUI) return true;
    return !item.clickCallback && !item.isLongPressShowTip && !WINDOW_TAPS.includes(item.from ?? 0);
  }

  /** Draws the record; also runs without one. */
  protected override dataChanged(): void {
    const { item, data, look } = this;
    this.closeOldTip();
    this.visible = !data?.hideGrid;
    this.drawGround(data);
    this.clearEff();
    this.drawIcon(item);
    this.img_quality.source = item?.config ? qualityFrame(item.config) : null;
    if (item?.config && this.shines(item)) {
      this._eff_quality = this.effGroup.addChild(new QualityEffect(item.config));
    }
    this.drawMarks(item);
    this.count.text = item && !item.hideCount ? this.countText(item) : '';
    this.count.visible = look.count !== false;
  }

  private drawGround(data: GridData | null): void {
    this.bgImg.visible = !data?.hidebg && !data?.hideBg;
    this.bgImg.source = data?.iconBg || (this.look.background ?? 'common_grid');
  }

  private drawIcon(item: GridData | null): void {
    this.iconEffect?.dispose();
    this.iconEffect = null;
    const row = item?.config;
    const effect = row?.[ItemColumn.iconEffect];
    const moves = !!effect && !(Capability.mobileUI && row?.[ItemColumn.mobileIcon]);
    this.icon.source = item && !moves ? itemPicture(item.itemId) : null;
    if (!moves) return;
    this.iconEffect = new UISceneEffectAnimation();
    this.iconEffect.enabled = false;
    this.iconEffect.x = this.iconEffect.y = SIZE / 2;
    this.iconEffect.init(this.mainGroup, effect);
  }

  /** Whether the item has the moving quality frame. */
  protected shines({ config, showeff, hideGridEff }: GridData): boolean {
    return showeff !== false && !hideGridEff && (config?.[ItemColumn.quality] ?? 0) > showEffQuality;
  }

  private drawMarks(item: GridData | null): void {
    const record = item as (GridData & { getShow?: boolean; appraisal?: boolean }) | null;
    const gray: Filter[] = record?.showGray ? [FilterUtil.FILTER_GRAY()] : [];
    this.mainGroup.filters = gray;
    if (this.layers.effGroup) this.layers.effGroup.filters = gray;
    this.markBetter(false);
    this.mark('slot_locked', !!record?.showGray);
    this.mark('common_gou4', !!record?.getShow);
    this.mark('com_bag_wjd', !!record?.appraisal);
    this.mark('bg_selected_1', !!record?.selected);
  }

  /** The arrow at what is better than the worn piece, when there was any. */
  get powerChange(): Picture | undefined {
    return this.extraMarks[ARROW];
  }

  protected markBetter(on: boolean): void {
    this.mark(ARROW, on, { x: 41, y: 3 });
  }

  /** Shows a picture over the whole cell or at a place in it, or hides it. */
  protected mark(picture: string, on: boolean, place?: PointData): void {
    let mark = this.extraMarks[picture];
    if (on && !mark) {
      mark = this.marks.addChild(new Picture(picture));
      if (place) mark.position.copyFrom(place);
      else mark.setSize(SIZE, SIZE);
      mark.eventMode = 'none';
      this.extraMarks[picture] = mark;
    }
    if (mark) mark.visible = on;
  }

  /** How many there are; of a single piece, what tells it from its like. */
  protected countText(item: GridData): string {
    const { count, double } = item;
    if (typeof double === 'number') return `×${double / 100}`;
    return count > 1 ? Html.numToWan(count) : markOf(item);
  }

  /** Ends the light round the item. */
  clearEff(): void {
    this._eff_quality?.dispose();
    this._eff_quality = null;
  }

  override dispose(): void {
    this.iconEffect?.dispose();
    super.dispose();
  }
}
