import { FOREVER, type Limit } from '#data/trade/StoreData';
import { moneyIcon } from '../pictures';
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { usesLeft, whyTooMany } from '#logic/items/isOwned';
import { lackFor } from '#logic/items/lack';
import { itemCount } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm } from '#registry';
import { PopUpBase } from '../PopUpBase';
import { marquee } from '../widgets/ScrollerLabel';

export interface Purchase {
  /** A row of goods. */
  storeId: number;
  initNum?: number;
  limitNum?: number;
  /** An event sells it. */
  isActivity?: boolean;
  /** The count is fixed. */
  noadd?: boolean;
}

/** What is on sale, and how it is bought. */
export interface Ware {
  /** Its first item is shown. */
  reward: Joined;
  name?: string;
  coin: number;
  price: number;
  limit?: Limit | undefined;
  /** How many at once, and where that is none, why. */
  most: number;
  refusal?: string | undefined;
  /** Why there is nothing to pick: it stands in the picker's place. */
  single?: string | undefined;
  /** What the best coupon at hand takes off a total. */
  couponFor?(total: number): number;
  buy(count: number): void;
}

const NAME_WIDTH = 220;
const [ENOUGH, SHORT] = ['4007', '4012'];
const [LEFT, SOLD_OUT] = [0x01f801, 0xe70909];

/** Asks how many of some goods the player wants, and tells what they cost. */
export abstract class PurchasePop extends skinned(PopUpBase<Purchase>, 'StoreBuyItemSkin') {
  /** None: there are no such goods. */
  protected abstract ware(id: number): Ware | undefined;
  /** What the picker was last set to choose from: setting it anew would disturb who types. */
  private range = '';

  protected override myCreated(): void {
    super.myCreated();
    this.picker.onPick = (count) => this.drawTotal(count);
    this.addAutoEventListener(() => this.buy(), this.btn_buy);
  }

  override refr(): void {
    super.refr();
    this.range = '';
  }

  private get chosen(): Ware | undefined {
    const ware = this.ware(this.opd.data?.storeId ?? 0);
    if (!ware) return undefined;
    const surplus = whyTooMany(ware.reward);
    if (surplus) return { ...ware, most: 0, refusal: surplus, single: surplus };
    return { ...ware, most: Math.min(ware.most, usesLeft(ware.reward)) };
  }

  protected override draw(): void {
    const { chosen } = this;
    if (!chosen) return;
    const { reward, name, coin, price, most } = chosen;
    const { initNum = 1, noadd = false } = this.opd.data ?? {};
    const { itemId = 0, count = 1 } = itemCount(reward) ?? {};
    this.item.data = GridFactory.createItemGridVo(itemId, null, count);
    const title = name || nameOf(itemId);
    if (title !== this.txt_name.text) {
      this.txt_name.x = 0;
      this.txt_name.text = title;
      marquee(this.txt_name, NAME_WIDTH);
    }
    this.img_coin.source = this.img_coin2.source = moneyIcon(coin);
    this.txt_price.text = price;
    // Nobody shall pay for what he can't use yet and only learn it then.
    this.txt_need.text = lackFor(itemId);
    this.txt_need.visible = !!this.txt_need.text;
    this.drawLimit(chosen);
    this.txt_note.text = chosen.single ?? '';
    this.picker.visible = !chosen.single;
    const held = gd.bag.getCount(coin, true);
    this.txt_held.text = held;
    let enough = Math.floor(held / price);
    while (enough < most && this.costOf(chosen, enough + 1) <= held) enough++;
    this.picker.enough = enough;
    const range = [Math.min(noadd ? initNum : 1, most), noadd ? Math.min(initNum, most) : most] as const;
    // Some goods are offered by the dozen: who can pay for a few isn't refused them.
    const first = !noadd && enough < initNum ? Math.max(1, enough) : initNum;
    const start = this.range ? this.picker.value : first;
    if (this.range === range.join()) this.drawTotal(start);
    else this.picker.setRange(...range, start);
    this.range = range.join();
  }

  private drawLimit({ limit }: Ware): void {
    this.txt_limit.visible = !!limit;
    if (!limit) return;
    // What an event sells is gone with it.
    const period = this.opd.data?.isActivity && limit.period === FOREVER ? '活动' : limit.period;
    this.txt_limit.text = `${period}限购 : ${limit.left}/${limit.total}`;
    this.txt_limit.textColor = limit.left > 0 ? LEFT : SOLD_OUT;
  }

  /** What so many cost with the best coupon. */
  private costOf({ price, couponFor }: Ware, count: number): number {
    return count * price - (couponFor?.(count * price) ?? 0);
  }

  private drawTotal(count: number): void {
    const { chosen } = this;
    if (!chosen) return;
    const total = count * chosen.price;
    const cost = this.costOf(chosen, count);
    this.txt_total.textStyle = cost > gd.bag.getCount(chosen.coin, true) ? SHORT : ENOUGH;
    this.txt_total.text = total;
    this.txt_coupon.text = cost < total ? `用券只要${cost}` : '';
  }

  private buy(): void {
    const { chosen } = this;
    if (!chosen) return;
    const count = this.picker.value;
    const cost = this.costOf(chosen, count);
    if (chosen.most <= 0) ncm.err(chosen.refusal ?? '购买次数不足！');
    else if (cost > gd.bag.getCount(chosen.coin, true)) {
      ncm.err(`${nameOf(chosen.coin)}不足`);
      if (gd.using.hasSource(chosen.coin)) gd.using.showLack(chosen.coin, cost);
    } else {
      chosen.buy(count);
      this.closeUI();
    }
  }
}
