/*
 * Shows the products of one list as cards in the mall. A refresh settles the list: the launch
 * settings come first, then the operator's answer, then the usual list. `showList` keeps the
 * choice in `shownList` and redraws, and `draw` fills the cards from it. Until a list is settled
 * `draw` does nothing, so news of the subjects can't fill the page too early.
 */
import { moneyIcon } from '#ui/framework/pictures';
import { RechargeModel } from '#net/models/RechargeModel';
import { http, TRIES } from '#platform/services/http';
import { skinned } from '#platform/ui/skin/skinned';
import { launchSettings } from '#platform/Vars';
import { gd, uim } from '#registry';
import { BagEquipRender40 } from '#ui/framework/cells/variants';
import { UIBase } from '#ui/framework/UIBase';
import { OfferRow } from '#ui/units/offers/OfferRow';
import { giftOf, isFirst, type Product, products } from './products';

const VOUCHERS = 737;
const [CHARMS, BOUND_CHARMS] = [2, 6];
const USUAL_LIST = '1';
/** The membership, its rewards, and what was bought. */
const ASKED_ANEW = [116, 117, 152];

/** A product on its card: a heap of charms for real money, perhaps with a gift. */
class ProductCard extends skinned(OfferRow, 'ProductCardSkin') {
  constructor() {
    super();
    this.gifts.itemRenderer = BagEquipRender40;
  }

  protected override draw(offer: Product): void {
    super.draw(offer);
    const gift = giftOf(offer);
    this.img_money.source = moneyIcon(CHARMS);
    this.img_heap.source = `icon_top_${offer.rank}`;
    this.txt_price.text = `￥${offer.row.rmb}`;
    this.img_first.visible = isFirst(offer);
    this.grp_gift.visible = !!gift;
    // A card may be drawn again without a gift, so the cells are emptied rather than left as they
    // were.
    this.gifts.show(gift?.cells ?? []);
    this.img_label.source = gift?.label;
    this.img_member.visible = !!gift?.ofMembers;
  }
}

/** The first entry of the operator's answer names the list. */
function listIn(answer: unknown): string {
  // Takes an answer of any shape: `{ data: [{ content: 2 }] }` gives "2", while null, no entries
  // or an object as content give an empty name, which `showList` turns into the usual list.
  const { data } = (answer ?? {}) as { data?: { content?: unknown }[] };
  const content = Array.isArray(data) ? data[0]?.content : undefined;
  return typeof content === 'string' || typeof content === 'number' ? String(content) : '';
}

/** The products that are bought with real money: a tab of the mall. Which list is shown is the operator's choice. */
export class RechargePage extends skinned(UIBase, 'RechargePageSkin') {
  protected override subjects = () => [gd.recharge, gd.serv];
  private shownList = '';

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = ProductCard;
  }

  override refr(): void {
    super.refr();
    this.bindSubject(gd.player);
    this.held.show(CHARMS, BOUND_CHARMS);
    RechargeModel.ins().send1();
    this.chooseList();
  }

  override update(id: number): void {
    if (ASKED_ANEW.includes(id)) this.chooseList();
  }

  private chooseList(): void {
    const { rechargeType, recharge_optionUrl: address, platform } = launchSettings();
    const list = String(rechargeType ?? '');
    if (list || !address) return this.showList(list);
    // The query is appended as it stands, so the configured address has to end where a parameter
    // can follow, as with "?" or "&".
    const asked = http.json(`${String(address)}platform=${String(platform)}`, { tries: TRIES });
    void asked.then((answer) => {
      // A late answer doesn't touch a closed page. A failed request still shows products, those of
      // the usual list.
      if (this.inView) this.showList(answer.ok ? listIn(answer.value) : '');
    });
  }

  private showList(list: string): void {
    this.shownList = list || USUAL_LIST;
    this.redraw();
  }

  protected override draw(): void {
    if (this.shownList) this.list.show(products(this.shownList));
  }

  protected override closed(): void {
    super.closed();
    uim.hide(VOUCHERS);
  }
}
