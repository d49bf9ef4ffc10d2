/*
 * Sells a privilege and shows whether the hero has it, with the destiny cards to look at on a
 * second page. The price comes from config and the state from gd.shenbing.tequanInfo. Paying sends
 * OPEN, and the page changes when the new state arrives rather than at the tap.
 */
import { callsForPay } from '#logic/items/costs';
import { Html } from '#logic/Html';
import { itemCount } from '#logic/text/items';
import { entries } from '#logic/text/joined';
import { ShenbingModel } from '#net/models/ShenbingModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { celebrate } from '#ui/units/common/celebrate';
import { LinggenLifeShow } from './DestinyCards';

const PRICE = 42897;
const EFFECT_SHOWN = 42899;
const EFFECT_TEXT = 2725;
const OPENED = 2;
const OPEN = 2;
/** Gifts count as the money that they are bought with. */
const asPaid = (itemId: number): number => (itemId === 6 ? 2 : itemId);

function price(): string {
  // The price is the second entry of the config value; without one it becomes '0#0'. An entry of
  // 50 pieces of item 6 gives '2#50'.
  const { itemId, count } = itemCount(entries(cm.global[PRICE]?.value)[1]) ?? { itemId: 0, count: 0 };
  return `${asPaid(itemId)}#${count}`;
}

/** A privilege that is opened once, and shows on the hero from then on. */
class KuangbaoPanel extends skinned(UIBase, 'KuangbaoSkin') {
  protected override subjects = () => [gd.bag, gd.shenbing];
  private before = 0;

  override refr(): void {
    ShenbingModel.ins().send10(0);
  }

  protected override draw(): void {
    const state = gd.shenbing.tequanInfo;
    const isOpen = state === OPENED;
    this.label_jh_xiaoguo.textFlow = Html.toEle(cm.global[EFFECT_SHOWN] ? cm.lang[EFFECT_TEXT] : '');
    this.img_kaiqi.visible = this.fire.visible = isOpen;
    this.figure.alpha = isOpen ? 1 : 0.55;
    this.deal.show(
      isOpen
        ? undefined
        : {
            caption: '开 启',
            price: price(),
            run: () => ShenbingModel.ins().send10(OPEN),
          },
    );
    // Only the step from 1 to OPENED bursts. before starts at 0, so a privilege that was already
    // open when the page is first drawn stays quiet.
    if (isOpen && this.before === 1) celebrate(this, 'celebrate/burst');
    this.before = state;
  }
}

export class KuangbaoPop extends PopCommon {
  override radioName = ['狂暴之力', '灵根天命'];
  override pages = [KuangbaoPanel, LinggenLifeShow];
  /**
   * The first tab calls only while the privilege is still closed, and asks with the same price
   * that the deal shows.
   */
  override tabDots = { 0: () => gd.shenbing.tequanInfo !== OPENED && callsForPay(price()) };
  protected override subjects = () => [gd.bag, gd.shenbing];
}
