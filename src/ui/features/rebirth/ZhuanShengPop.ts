/*
 * Offers a rebirth for a plain price, with up to two prices to choose from. The page finds the
 * held row by gd.zhuansheng.cfgId and the next one from it; stepOf compares their gains, and
 * drawKey decides which buttons to show. If the next life belongs to another land, the button that
 * travels there takes the place of both prices. From ASCENSION on, captions and title change and
 * the pips appear.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { callsForPay } from '#logic/items/costs';
import { travel } from '#logic/links';
import { nextRow } from '#logic/rows';
import { entries } from '#logic/text/joined';
import { RoleModel } from '#net/models/RoleModel';
import { Picture } from '#platform/ui/Picture';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { canPay } from '#ui/units/common/Act';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import type { CostButton } from '#ui/units/common/CostButton';
import type { Gains, Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';
import { ASCENSION, lifeName } from './rebirth';

const PIPS = 10;

const gainsOf = (row: RowOf<'zhuansheng'> | undefined, withText: boolean): Gains | undefined =>
  row && { attribute: row.attr, ...(withText && { extra: row.text }) };

/** The short way to a rebirth: it only costs, one thing or another. Later lives are ascensions, with ten pips each. */
class ShortWayPage extends skinned(GrowthPage, 'ZhuanShengUISkin') {
  protected override subjects = () => [gd.zhuansheng, gd.bag, gd.player, gd.map];
  private readonly hero = new UIPlayerAnimation(this.grp_hero);
  private readonly pips = Array.from({ length: PIPS }, () => this.grp_pips.addChild(new Picture()));

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_land, () => travel(this.next?.deliverid ?? 0));
  }

  override refr(): void {
    this.hero.init(gd.player, 2);
  }

  private get row(): RowOf<'zhuansheng'> | undefined {
    return cm.zhuansheng[gd.zhuansheng.cfgId];
  }

  private get next(): RowOf<'zhuansheng'> | undefined {
    return nextRow(cm.zhuansheng, this.row);
  }

  protected override stepOf(): Step | undefined {
    const isAscended = gd.zhuansheng.lv >= ASCENSION;
    return {
      now: gainsOf(this.row, isAscended),
      next: gainsOf(this.next, isAscended),
      note: getDiscontentCondition(this.next?.condition),
    };
  }

  protected override drawKey(): void {
    const { row, next } = this;
    const { lv } = gd.zhuansheng;
    const isAscended = lv >= ASCENSION;
    this.txt_level.text = lifeName(lv);
    // A full ten must not look like an empty row: level 20 lights all ten pips, level 23 lights
    // three, and level 0 none.
    const lit = lv > 0 && lv % PIPS === 0 ? PIPS : lv % PIPS;
    this.grp_pips.visible = isAscended;
    this.pips.forEach((pip, i) => {
      pip.setSize(40, 40);
      pip.source = i < lit ? 'lotus_lit' : 'lotus_dark';
    });
    // While the map has no config, its land is unknown and counts as elsewhere. At the last life
    // there is no next, so the way is hidden and txt_top shows instead.
    const isElsewhere = !!next && next.landid !== gd.map.config?.landid;
    this.btn_land.visible = isElsewhere;
    this.btn_land.label = `请前往第${next?.landid ?? 0}大陆升级`;
    this.txt_top.visible = !next;
    // The price stands in the held row, though the land and the condition are those of the next.
    // An empty list, at the top or in the wrong land, leaves both buttons without an offer.
    const prices = next && !isElsewhere ? entries(row?.costitem, '|') : [];
    const offer = (button: CostButton, way: number): void => {
      // Ways count from 1, because that number is also what is sent: the second button takes
      // prices[1] and sends 2. A row with a single price leaves the second button hidden.
      const price = prices[way - 1];
      // canPay stands before the request, so a price that cannot be met sends nothing.
      const run = () => canPay(price) && RoleModel.ins().send9(way);
      // The dot asks for the condition of the next life as well as the price, while a tap tests
      // the price alone.
      const dot = checkCondition(next?.condition) && callsForPay(price);
      button.show(price ? { caption: isAscended ? '化 圣' : '转 生', price, dot, run } : undefined);
    };
    offer(this.btn_up, 1);
    offer(this.btn_up1, 2);
  }
}

/** Rebirth without trials. */
export class ZhuanShengPop extends PopCommon {
  override radioName = ['转生'];
  override pages = [ShortWayPage];
  protected override subjects = () => [gd.zhuansheng];

  protected override draw(): void {
    super.draw();
    // The title is set at each draw, since the hero may reach ASCENSION while the window is open.
    this.setLabelTitle(gd.zhuansheng.lv >= ASCENSION ? '化圣' : '转生');
  }
}
