/*
 * Offers the gifts of one activity in tabs, with a figure and a text for the chosen one. The gifts
 * are read anew on each draw and filtered by their show condition, so tabs can come and go while
 * the window is open. The choice is therefore kept as a gift's id, and its place in the list is
 * looked up each time to find the figure.
 */
import { checkCondition } from '#logic/conditions/check';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { DirectionType } from '#scene/DirectionType';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { type Gift, giftOffer } from '#ui/units/offers/gifts';

const DEMON_PETS = 410_001;
const FREE = 1;
/** By tab: who stands there, how much food its gift has, and how much stronger the pills in it make pets. */
const FIGURES = [
  { model: 6012, food: 50, power: 60, text: '喂一口，招来神将，学会神技' },
  { model: 6102, food: 50, power: 80, text: '神将吃饱，打怪不求人' },
  { model: 6103, food: 100, power: 110, text: '神将吃撑，横着走路' },
];

const isLeft = (gift: Gift): boolean => gd.gifts.getGiftCountData(gift)[0] > 0;

/** Gifts for demon pets, one at a time. It closes when nothing is left. */
export class ActivityMoChongGiftPop extends skinned(PopUpBase, 'ActivityMoChongGiftPopSkin') {
  protected override subjects = () => [gd.offers, gd.gifts, gd.recharge, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    this.figure.facing = DirectionType.DOWN_RIGHT;
    this.tabs.onChoose(() => this.draw());
    // The first argument is a place among the shown gifts, counted from zero; a missing one or one
    // that is no number means the first.
    const start = Number(this.opd.args[0]) || 0;
    this.tabs.chosen = this.gifts[start]?.id;
  }

  override refr(): void {
    super.refr();
    ZhuanshengModel.ins().send6(DEMON_PETS);
  }

  private get gifts(): Gift[] {
    return gd.gifts.getConfigByActId(DEMON_PETS).filter(({ show }) => checkCondition(show));
  }

  protected override draw(): void {
    // This comes before any drawing, so a window with nothing more to offer closes instead of
    // showing empty tabs.
    if (gd.offers.isCloseMoChongGiftPop()) return this.closeUI();
    const { gifts } = this;
    this.tabs.show(
      gifts.map((gift) => ({
        key: gift.id,
        name: gift.rmb ? `${gift.rmb}元礼包` : '免费神技',
        dot: !!gift.condition && checkCondition(gift.condition) && isLeft(gift),
      })),
    );
    // When the chosen gift is no longer listed, findIndex gives -1 and the first gift takes over.
    const place = Math.max(
      0,
      gifts.findIndex(({ id }) => id === this.tabs.chosen),
    );
    const gift = gifts[place];
    this.offer.visible = !!gift;
    // With no gift listed the offer is hidden, and the figure and texts below have nothing to
    // show.
    if (!gift) return;
    this.offer.data = giftOffer(gift);
    // Figures go by place, not by gift id; from the fourth gift on, the last figure is used again.
    const { model, food, power, text } = FIGURES[place] ?? FIGURES.at(-1)!;
    this.figure.model = model;
    this.txt_desc.text = text;
    this.grp_value.visible = gift.type !== FREE;
    this.txt_power.text = `口粮 ×${food}`;
    this.txt_attributes.text = `神将之力 +${power}`;
  }
}
