/*
 * Draws the window in which the hero rises from one title to the next. The current title is looked
 * up anew at each drawing from the id in `gd.lilian`, and its successor comes from the order of
 * the rows in `cm.fenghao`. The current row carries the condition and prices of the step, while
 * the next row says on which land it can be taken. A tap sends the number of the chosen price;
 * until the hero is on the right land, a link that takes him there stands in place of the buttons.
 */
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { inOrder, nextRow } from '#logic/rows';
import { fields } from '#logic/text/joined';
import { travel } from '#logic/links';
import { FenghaoModel } from '#net/models/FenghaoModel';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { PopCommon } from '#ui/framework/PopCommon';
import { rules } from '#ui/units/common/rules';
import type { Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';

const RULES = 2583;

interface Rank {
  name: string;
  reached: boolean;
}

/** A title of the land; grey until it is reached. */
class RankPlate extends skinned(ItemRenderer<Rank>, 'RankPlateSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    this.txt_name.text = this.data.name;
    this.filters = this.data.reached ? [] : [FilterUtil.FILTER_GRAY()];
  }
}

/**
 * Undefined when no row has the current id, so callers read it with `?.` and supply their own
 * fallbacks.
 */
const current = () => cm.fenghao[gd.lilian.curFengHaoId];
/** Whether the hero stands on the land of a title or a later one. */
const isThere = (landid: number): boolean => (cm.map[gd.map.curMapId]?.landid ?? 0) >= landid;

/** Titles are given land by land, for one of two prices. */
class RankPage extends skinned(GrowthPage, 'RankPageSkin') {
  protected override subjects = () => [gd.lilian, gd.map, gd.bag];
  private readonly hero = new UIPlayerAnimation(this.grp_hero);

  protected override myCreated(): void {
    super.myCreated();
    this.ranks.itemRenderer = RankPlate;
    rules(this.btn_desc, RULES);
    onTap(this.txt_tips, () => {
      const next = nextRow(cm.fenghao, current());
      if (next) travel(next.deliverid);
    });
  }

  override refr(): void {
    this.hero.init(gd.player, 1.44);
  }

  protected override stepOf(): Step | undefined {
    const now = current();
    const next = nextRow(cm.fenghao, now);
    // A title without attributes gets a heading that says it is locked; otherwise the spread of a
    // falsy value adds nothing.
    const gains = { ...(!now?.attr && { title: '未解锁' }), attribute: now?.attr };
    const isReady = checkCondition(now?.condition);
    const note = next && !isReady ? getDiscontentCondition(now?.condition) : undefined;
    // Without a current row there is no step at all. At the last title the step remains, but its
    // `next` is undefined.
    return now && { now: gains, next: next && { attribute: next.attr }, ...(note && { note }) };
  }

  protected override drawKey(): void {
    const now = current();
    const next = nextRow(cm.fenghao, now);
    // The plates turn to the next title's land as soon as the hero stands there or further on,
    // even before its first title is reached. Until then they show the land of the current title.
    const land = next && isThere(next.landid) ? next.landid : now?.landid;
    this.txt_name.text = now?.name ?? '';
    this.title.effect = now?.specialres ?? 0;
    // The wreath is drawn for two letters.
    this.title.scale.x = Math.max(1, this.txt_name.text.length / 2);
    this.ranks.show(
      inOrder(cm.fenghao)
        .filter(({ landid, showname }) => landid === land && showname !== '')
        .map(({ name, level }) => ({ name, reached: level <= (now?.level ?? 0) })),
    );
    const canRise = !!next && isThere(next.landid);
    // Prices belong to the title being left, not to the one being gained. A cost with a single
    // part fills the first button and leaves the second without a price, so that one is shown
    // undefined.
    const prices = canRise ? fields(now?.costitem, '|') : [];
    [this.btn_up1, this.btn_up2].forEach((button, i) => {
      const price = prices[i];
      // The condition is checked again at the tap, and the server gets 1 or 2 for the price, not
      // the index 0 or 1.
      const run = () => checkCondition(now?.condition) && FenghaoModel.ins().send3(i + 1);
      // An unmet condition forces the dot off; a met one leaves the dot to the button itself.
      const rests = checkCondition(now?.condition) ? {} : { dot: false };
      button.show(price ? { caption: '升 级', price, run, ...rests } : undefined);
    });
    this.txt_tips.visible = !!next && !canRise;
    this.txt_tips.label = `请前往第${next?.landid ?? 0}大陆升级`;
    this.txt_top.visible = !!now && !next;
  }
}

/** The window of the titles that lands give. */
export class FengHaoPop extends PopCommon {
  override radioName = ['称号'];
  override pages = [RankPage];
}
