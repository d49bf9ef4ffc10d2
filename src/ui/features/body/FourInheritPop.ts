/*
 * Lists four lineages with their level and cost, and raises one when its button is pressed. The
 * cards and raise both get cost and tips from lineOf, so that what is shown and what is checked
 * come from the same row and the same platform. The button leads to raise, which looks at the
 * conditions first and at the bag second, and sends only if both hold. New levels reach the cards
 * through the subjects gd.inherit and gd.bag.
 */
import { ItemColumn } from '#config/rows/item';
import { checkCondition } from '#logic/conditions/check';
import { getConditionShow } from '#logic/conditions/show';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { isCurrentPlatform } from '#logic/host/platform';
import { careerPart } from '#logic/text/career';
import { itemCount } from '#logic/text/items';
import { entries } from '#logic/text/joined';
import { LineageModel } from '#net/models/LineageModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';
import { showSource } from '#ui/units/common/Act';

const TYPES = [1, 2, 3, 4];
const NAMES: Readonly<Record<number, string>> = { 1: '武道', 2: '医道', 3: '商道', 4: '匠道' };
const STORE = 520;
/** The text before those of the bonuses. */
const BONUSES = 2728;

/** What a lineage costs and tells here: some platforms have their own. */
function lineOf(type: number) {
  const row = gd.inherit.getNewCfgByType(type);
  // Evaluated before the row is known to exist; without a row the result is undefined whatever the
  // platform says.
  const isOwn = isCurrentPlatform(row?.pingtai);
  return (
    row && { row, cost: isOwn ? row.pingtaicostItems : row.costItems, tips: isOwn ? row.tips2 : row.tips }
  );
}

/** A lineage: what it does, and the button that raises it. Bound items don't pay. */
class LineageCard extends skinned(ItemRenderer<number>, 'FourInheritRenderSkin') {
  protected override dataChanged(): void {
    const type = this.data ?? 0;
    const line = lineOf(type);
    this.img_icon.source = `lineage_${type}`;
    this.txt_name.text = `${NAMES[type] ?? ''}传承`;
    this.txt_lv.text = `lv:${gd.inherit.getLvByType(type)}`;
    this.txt_tips.text = careerPart(line?.tips, '|');
    const cost = itemCount(line?.cost);
    // A row without a cost means that there is nothing left to raise. A missing row shows neither
    // this text nor the button.
    this.txt_finish.visible = !!line && !cost;
    this.deal.show(
      line && cost
        ? {
            caption: '提 升',
            price: line.cost,
            unbound: true,
            dot: gd.inherit.hint(type),
            run: () => raise(type),
          }
        : undefined,
    );
  }
}

/**
 * Tells whether a request was sent. The row is looked up anew at the press, not taken from the
 * moment the card was drawn.
 */
function raise(type: number): boolean {
  const line = lineOf(type);
  const cost = itemCount(line?.cost);
  if (!line || !cost) return false;
  const unmet = entries(line.row.condition).filter((condition) => !checkCondition(condition));
  // Every unmet condition gets its own notice, and the bag isn't looked at until none is left.
  for (const condition of unmet) ncm.err(getConditionShow(condition));
  if (unmet.length > 0) return false;
  // With a cost of 5 and 3 held, 2 are missing, and the notice names those 2 rather than the full
  // price. Zero or less means enough.
  const missing = cost.count - gd.bag.getCount(cost.itemId);
  if (missing <= 0) LineageModel.ins().send1(type);
  else if (cm.item[cost.itemId]) {
    ncm.err(`需要${cm.item[cost.itemId]?.[ItemColumn.name]}*${missing}`);
    // The same price and unbound flag as on the card, so that the sources shown fit the items that
    // count here.
    showSource({ price: line.cost, unbound: true });
  }
  return missing <= 0;
}

/** The four lineages, and the bonus that they lend. */
export class FourInheritPop extends skinned(PopUpBase, 'FourInheritPanelSkin') {
  protected override subjects = () => [gd.inherit, gd.bag];

  protected override myCreated(): void {
    this.list_inherit.itemRenderer = LineageCard;
    onTap(this.txt_lingfu, () => uim.show(STORE, new UIData(null, 0, 1)));
    onTap(this.txt_shenghuo, () => uim.show(STORE, new UIData(null, 0, 2)));
  }

  override refr(): void {
    LineageModel.ins().send2();
  }

  protected override draw(): void {
    this.list_inherit.show(TYPES);
    this.txt_desc.textFlow = Html.toEle(Lang.getId(BONUSES + gd.inherit.getUseBuffCfgId()));
  }
}
