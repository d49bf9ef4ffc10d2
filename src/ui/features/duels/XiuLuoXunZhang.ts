/*
 * Feeds the shared figure page with the arena's medal. stepOf gives the present row, the next one
 * and the deal that leads there; figureOf gives the picture, the level and the stars. Both start
 * from the row that cfgId names, which is asked for on each refresh.
 */
import { checkCostItems } from '#logic/items/costs';
import { nameOf } from '#logic/items';
import { nextRow } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { XunzhangModel } from '#net/models/XunzhangModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';

const STARS = 10;

/** What is missing of a price, said of its first missing item. */
function lackOf(cost: string | undefined): string | undefined {
  for (const { itemId, count } of itemCounts(cost)) {
    // With a price of 30 and 12 in the bag, 18 are missing. The loop stops at the first such item,
    // so later ones go unmentioned.
    const missing = count - gd.bag.getCount(itemId, true);
    if (missing > 0) return `${nameOf(itemId)}还需要${missing}个`;
  }
  return undefined;
}

/** The medal of the arena: ten stars make a level. */
export class XiuLuoXunZhang extends skinned(FigurePage, 'XiuLuoXunZhangSkin') {
  protected override rules = 2772;
  protected override subjects = () => [gd.xiuluoxunzhang, gd.bag];

  override refr(): void {
    super.refr();
    XunzhangModel.ins().send1();
  }

  protected override stepOf(): Step | undefined {
    const now = cm.xiuluoxunzhang[gd.xiuluoxunzhang.cfgId];
    // Without a row there is no step to offer, yet figureOf still shows a faint medal of level 0.
    if (!now) return undefined;
    const lack = lackOf(now.cost);
    const run = (): void => {
      // The price is checked again at the tap, because the bag may have changed since the deal was
      // made.
      if (checkCostItems(now.cost, true)) XunzhangModel.ins().send3();
    };
    const deal = { caption: '升 级', price: now.cost, run, ...(lack && { lack }) };
    return { now, next: nextRow(cm.xiuluoxunzhang, now), end: '勋章已满级', deal };
  }

  protected override figureOf(): Figure {
    // Pictures go up to 3, so level 7 uses arena_medal_3.
    const { level = 0, star = 0, model } = cm.xiuluoxunzhang[gd.xiuluoxunzhang.cfgId] ?? {};
    return {
      name: '修罗勋章',
      stage: level ? `${level}级` : '尚未获得',
      stars: star,
      starsOf: STARS,
      picture: `arena_medal_${Math.min(level, 3)}`,
      effect: model,
      faint: level === 0,
    };
  }
}
