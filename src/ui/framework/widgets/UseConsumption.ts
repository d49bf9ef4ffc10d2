/*
 * Turns a cost text into entries on screen, one for each item count it yields. Assigning `data` to
 * the outer group clears the old entries, chooses a layout and hands a record to a fresh renderer,
 * which fills itself when its data changes. The entries share the caller's `info`, so one that
 * needs another caption gets a copy. Changing a field of `info` in place draws nothing; it must be
 * assigned again.
 */
import { ItemColumn } from '#config/rows/item';
import { Capability } from '#logic/Capability';
import { CommonUtils } from '#logic/CommonUtils';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { itemCounts } from '#logic/text/items';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { Group } from '#platform/ui/Group';
import { ColumnLayout, RowLayout } from '#platform/ui/layout/LinearLayout';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm } from '#registry';
import { openCellTip } from '../cells/cellTip';
import { costState } from '../costState';
import { UISceneEffectAnimation } from '../previews/UISceneEffectAnimation';
import { tipOn } from '../tipOn';
import { UseConsumptionOb } from './UseConsumptionOb';

/** One entry of a cost display; type 0 is a condition, which shows nothing. */
export interface UseCRenderData {
  type: number;
  info: UseConsumptionOb;
  itemId: number;
  needNum: number;
}

/** An entry of a cost: a caption, the item and the needed count. */
export class UseConsumptionRender extends skinned(ItemRenderer<UseCRenderData>, 'UseConsumptionSkin') {
  private sceneEffect: UISceneEffectAnimation | null = null;

  constructor() {
    super();
    tipOn(this.touchGroup, (place) => {
      const { itemId = 0 } = this.data ?? {};
      if (cm.item[itemId]) openCellTip(GridFactory.createItemGridVo(itemId, null, 0), place);
    });
    onTap(this.btn, () => CommonUtils.quickGetItem(this.data?.itemId ?? 0));
  }

  /**
   * The effect belongs to the data it was made for, so it ends first, even when the new data is
   * null or of type 0.
   */
  protected override dataChanged(): void {
    this.sceneEffect?.dispose();
    this.sceneEffect = null;
    if (this.data && this.data.type !== 0) this.showCost(this.data);
  }

  /**
   * Places the parts from left to right by their widths, so the texts must be set before the
   * positions. With a caption 60 wide and a count 40 wide, the icon group stands at 62, the count
   * at 97 and the button at 152. An item without a row stops after the caption.
   */
  private showCost({ info, itemId, needNum }: UseCRenderData): void {
    if (info.fontStyle) this.xh.textStyle = this.detail.textStyle = String(info.fontStyle);
    this.xh.text = info.costStr || '消耗：';
    const row = cm.item[itemId];
    if (!row) return;
    const effect = row[ItemColumn.iconEffect];
    // An effect takes the place of the icon, except on the mobile UI when the row has a mobile
    // icon.
    const moves = effect && !(Capability.mobileUI && row[ItemColumn.mobileIcon]);
    this.icon.source = moves ? null : CommonUtils.getMoneyIcon(itemId);
    if (moves) {
      this.sceneEffect = new UISceneEffectAnimation();
      this.sceneEffect.enabled = false;
      this.sceneEffect.x = this.sceneEffect.y = 30;
      this.sceneEffect.init(this.effGroup, effect);
    }
    const { held, colour } = costState({ itemId, count: needNum }, !info.onlyUnBound);
    const needed = info.showWan ? Html.numToWan(needNum) : needNum;
    this.detail.textFlow = Html.toEle(
      info.needShowAll ? `${Html.str(held, colour)}/${needNum}` : Html.str(needed, colour),
    );
    this.touchGroup.x = this.xh.width + 2;
    this.detail.x = this.touchGroup.x + 35;
    this.btn.visible = info.addbol;
    this.btn.x = this.detail.x + this.detail.width + 15;
  }
}

/** The cost display that windows add to their pages: the entries of a cost about one middle. */
export class UseConsumption extends Group {
  /** What holds the entries. With `left` set in place of the centring they start at the left. */
  readonly grp = this.addChild(new Group());
  private info: UseConsumptionOb | null = null;

  constructor() {
    super();
    this.grp.horizontalCenter = 0;
  }

  get data(): UseConsumptionOb | null {
    return this.info;
  }

  /** Draws anew at every assignment. */
  set data(info: UseConsumptionOb | null) {
    this.info = info;
    for (const row of this.grp.children.slice()) row.destroy({ children: true });
    if (!info) return;
    const { row, rowWidth, colCount, onlyShowCount } = info;
    // `colCount` goes before `rowWidth`, and that before `row`: with 3 columns and a width of 200,
    // the tiles are laid in 3 columns.
    if (colCount > 0) this.grp.layout = new TileLayout({ columns: colCount, horizontalGap: 14 });
    else if (rowWidth > 0) this.grp.layout = new TileLayout({ horizontalGap: 14 });
    else this.grp.layout = row ? new RowLayout({ gap: 14 }) : new ColumnLayout({ gap: 4 });
    this.grp.width = rowWidth || undefined;
    // The blank caption is a zero-width space because an empty one would fall back to "消耗：". It
    // goes into a copy, so the caller's `info` keeps its own caption.
    itemCounts(info.cost).forEach(({ itemId, count }, i) => {
      // One caption serves all entries of a line.
      const own =
        onlyShowCount || (row && i > 0)
          ? Object.assign(new UseConsumptionOb(''), info, { costStr: '\u200b' })
          : info;
      const entry = this.grp.addChild(new UseConsumptionRender());
      entry.data = { type: 1, info: own, itemId, needNum: count };
    });
  }
}
