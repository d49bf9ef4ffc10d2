/*
 * Raises clothes and shields through stages and stars, with one page whose `type` selects the
 * line. The current row of `cm.shengjie` supplies the price, name and model, and its successor is
 * what the step leads to. A rise first compares the price with the bag and asks the server only if
 * nothing is missing. The two subclasses differ in their type and in how the model is shown on the
 * hero.
 */
import { ItemColumn } from '#config/rows/item';
import { bareHead, getModleBySex } from '#logic/gear/looks';
import { nextRow } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { ShengjieModel } from '#net/models/ShengjieModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { Part } from '#scene/animation/Part';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { PopCommon } from '#ui/framework/PopCommon';
import { showSource } from '#ui/units/common/Act';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';

const ZOOM = 1.8;

/** A line of stages, each of several stars; every star may change the look. */
abstract class RankUpPage extends skinned(FigurePage, 'RankUpPageSkin') {
  protected abstract readonly type: number;
  protected override subjects = () => [gd.worn, gd.shizhuangdunpaiup, gd.bag];
  protected readonly hero = new UIPlayerAnimation(this.grp_hero);
  /**
   * The model last shown. Most redraws, such as one after a change in the bag, need not build the
   * figure again.
   */
  private model = '';

  override refr(): void {
    gd.shizhuangdunpaiup.initCfg();
    ShengjieModel.ins().send2();
  }

  /**
   * A type without an entry looks up id 0; callers must cope with a missing row.
   */
  private get row() {
    return cm.shengjie[gd.shizhuangdunpaiup.curInfoDic[this.type] ?? 0];
  }

  protected override stepOf(): Step | undefined {
    const now = this.row;
    return (
      now && {
        now,
        next: nextRow(cm.shengjie, now),
        deal: { caption: '升 阶', price: now.cost, run: () => rise(this.type, now.cost) },
      }
    );
  }

  protected override figureOf(): Figure {
    const { row } = this;
    if (!row) return { name: '' };
    // The key is type and level written together, so type 1 at level 2 reads "12". Level 0 borrows
    // the rows of level 1, so that the stars still to be won are shown.
    const stars = gd.shizhuangdunpaiup.shengjieDicByType[`${this.type}${row.level || 1}`] ?? [];
    return {
      name: row.name,
      stage: `${row.level}阶${row.star}星`,
      stars: stars.filter(({ star }) => star <= row.star).length,
      starsOf: stars.length,
      text: row.desc,
    };
  }

  protected override drawKey(key: number): void {
    super.drawKey(key);
    const { model } = this.row ?? {};
    // Remembered before drawing and compared first, since several stars may share a model.
    if (!model || model === this.model) return;
    this.model = model;
    this.showLook(getModleBySex(gd.player.sex, model));
  }

  protected showLook(model: number): void {
    this.hero.showModels({ body: model, headgear: bareHead(gd.player.sex) }, ZOOM);
  }
}

/**
 * Returns whether the request was sent. Each lacking item gets its own message: a price of 100
 * with 40 in the bag says that 60 more are needed. One missing item is enough to stop the rise and
 * show where to get the items.
 */
function rise(type: number, cost: string): boolean {
  const missing = itemCounts(cost).flatMap(({ itemId, count }) => {
    const more = count - gd.bag.getCount(itemId, true);
    return more > 0 ? [`${cm.item[itemId]?.[ItemColumn.name] ?? ''}还需要${more}个`] : [];
  });
  for (const lack of missing) ncm.err(lack);
  if (missing.length > 0) {
    showSource({ price: cost });
    return false;
  }
  ShengjieModel.ins().send1(type);
  return true;
}

class FashionRankPage extends RankUpPage {
  protected readonly type = 1;
}

class ShieldRankPage extends RankUpPage {
  protected readonly type = 2;

  /** Alone it would hang in the air. */
  protected override showLook(model: number): void {
    // The whole hero is set up first, and then the shield of this stage is added to that figure.
    this.hero.init(gd.player, ZOOM);
    this.hero.animal?.addType(Part.SHIELD, model);
  }
}

/** The window in which the clothes rise. */
export class ShiZhuangPop extends PopCommon {
  override radioName = ['时装升阶'];
  override pages = [FashionRankPage];
}

/** The window in which the shield rises. */
export class DunPaiPop extends PopCommon {
  override radioName = ['盾牌升阶'];
  override pages = [ShieldRankPage];
}
