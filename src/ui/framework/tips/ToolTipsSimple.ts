/*
 * Fills one tooltip with an item's name, description, facts, buttons and preview. `show` finds the
 * item's row first and closes all tooltips when there is none. It then keeps record, row and mode
 * in `shown`, which the buttons read when they are tapped. The facts column is emptied and
 * refilled at each show, and `clear` drops what the last item left behind.
 */
import { ItemColumn } from '#config/rows/item';
import { Html } from '#logic/Html';
import type { GridData, ItemRow } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { getCol } from '#logic/text/colour';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, TipsManager, uim } from '#registry';
import { BagEquipRender } from '../cells/BagEquipRender';
import { showActions, wireActions } from './actions';
import { descriptionOf } from './item/description';
import { attributes, held, requirement, usesLeft } from './item/facts';
import { copyAtTap, showItemId } from './itemId';
import { LookPanel } from './LookPanel';
import { followLinks, linked } from './links';
import { TipBase } from './TipBase';
import { TipColumn, TipStyle } from './TipColumn';

const WIDTH = 232;
/** Items of this sub-kind show their icon. */
const WITH_ICON = 999;
/** Nearer to the left edge there is no room for a preview before the tooltip. */
const PREVIEW_ROOM = 160;

type ItemRecord = Partial<GridData> & { itemId: number };

/** The tooltip of an ordinary item: what it is, what it takes, and how it looks on its bearer. */
export class ToolTipsSimple extends skinned(TipBase<ItemRecord>, 'ToolTipsSimpleSkin') {
  private readonly cell = this.iconGro.addChild(new BagEquipRender({ count: false }));
  private readonly facts = this.gro_facts.addChild(new TipColumn(WIDTH));
  private readonly look = new LookPanel();
  /**
   * What the buttons act on; null before the first item and after `clear`, and then a tap runs
   * nothing.
   */
  private shown: { record: GridData; row: ItemRow; mode: number } | null = null;

  protected override initBase(): void {
    super.initBase();
    this.cell.eventMode = 'none';
    followLinks(this.txt_desc);
    copyAtTap(this.txt_itemId);
    // Wired once, so it takes a getter: a tap reads the item of the latest `show`, before closing
    // the tooltip.
    wireActions(this, () => this.shown);
  }

  override show(data: ItemRecord, mode = 0, x = 0, y = 0): void {
    super.show(data, mode, x, y);
    const row = data.config ?? cm.item[data.itemId];
    if (!row) return TipsManager.Instance.closeTip();
    const record = data as GridData;
    this.shown = { record, row, mode };
    this.drawHead(record, row);
    this.txt_desc.textColor = getCol(TipStyle.plain);
    // Links work only while the tooltip stays put; one that follows the pointer could not be
    // reached.
    this.txt_desc.textFlow = linked(descriptionOf(record, row), !this.followsPointer);
    this.txt_desc.visible = this.txt_desc.text !== '';
    this.facts.clear();
    for (const tell of [attributes, requirement, usesLeft, held]) tell(row, this.facts);
    this.gro_facts.visible = this.facts.children.length > 0;
    this.gro_buttons.visible = showActions(this, this.shown);
    showItemId(this.txt_itemId, row[ItemColumn.id]);
    this.look.draw(row, { ofTitle: true });
    // An x of 0 counts as no position. So 0 and 200 put the preview first, while 100 puts it
    // towards the end.
    this.addChildAt(this.look, x > 0 && x < PREVIEW_ROOM ? this.children.length - 1 : 0);
    this.onResize(uim.stageWidth, uim.stageHeight);
  }

  private drawHead(record: GridData, row: ItemRow): void {
    const colour = Html.ITEM_COLORS_ARR[row[ItemColumn.quality]] ?? 0xffffff;
    this.txt_name.text = row[ItemColumn.name];
    this.txt_name.textColor = this.img_quality.tint = colour;
    const withIcon = row[ItemColumn.subKind] === WITH_ICON;
    this.iconGro.visible = withIcon;
    // Null empties the hidden cell, so no earlier icon stays in it.
    this.cell.data = withIcon ? GridFactory.createItemGridVo(record.itemId, null, 1) : null;
  }

  override clear(): void {
    super.clear();
    this.shown = null;
    this.cell.data = null;
    this.facts.clear();
    this.look.clear();
  }
}
