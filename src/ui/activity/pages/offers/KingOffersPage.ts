import { currentSet } from '#data/activity/offerSets';
import { numbers } from '#logic/text/joined';
import { GridFactory } from '#logic/items/GridFactory';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { isSoldOut } from '#ui/units/offers/Offer';
import { packOffer } from '#ui/units/offers/packs';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** The artifacts of kings, and what a single pack may bring besides. */
const [ARTIFACTS, PREVIEW] = [3573, 46222];
/** The layout of sets with two packs side by side. */
const PAIR = 1;
/** The rewards of the single pack: so many in a row, and the pixels from one to the next. */
const [ROW, CELL] = [6, 76];

/** Packs in sets that follow each other, one each time the activity runs. */
export class KingOffersPage extends skinned(ActivityPage, 'KingOffersPageSkin') {
  static readonly showTypes = [50];
  protected override subjects = () => [gd.recharge, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_kings, () => uim.showOrHide(ARTIFACTS));
  }

  protected override draw(): void {
    const set = currentSet(this.row.id);
    const isPair = set[0]?.showGroup === PAIR;
    const offers = set.map((pack) => packOffer(this.row, pack));
    this.list.show(isPair ? offers.slice(0, 2) : []);
    this.grp_single.visible = !isPair;
    if (isPair || !offers[0]) return;
    this.offer.data = offers[0];
    // Over the first of the rewards, which stand in the middle.
    const cells = Math.min(ROW, rewardCells(offers[0].reward).length);
    this.light.horizontalCenter = ((1 - cells) * CELL) / 2;
    this.light.visible = !isSoldOut(offers[0]);
    this.preview.show(
      numbers(cm.global[PREVIEW]?.value).map((itemId) => GridFactory.createItemGridVo(itemId, null, 1)),
    );
  }
}
