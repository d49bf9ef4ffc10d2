import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { numbers } from '#logic/text/joined';
import { secondsLeft } from '#logic/time/server';
import { ActivityModel } from '#net/models/ActivityModel';
import { clock } from '#platform/services/Clock';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { money, type Offer } from '#ui/units/offers/Offer';
import { rewardCells } from '#ui/units/rewardCells';

type Card = RowOf<'valuecardrewardCfg'>;

/** What buys all cards at once is the first. */
const BUNDLE = 43501;
/** The cards stand otherwise: the page and the dots follow. */
const CARDS = 717;
const PACE = 10_000;

const recordOf = (type: number) => gd.funds.chaoZhiInfoList.find((card) => card.type === type);

function isBought({ type }: Card): boolean {
  const record = recordOf(type);
  return !!record && record.endTime > record.beginTime && secondsLeft(record.endTime) > 0;
}

const cardOffer = (card: Card): Offer => ({
  key: card.rechargeid,
  title: cm.activitys[card.actId]?.name ?? '',
  reward: card.rateFirst,
  price: money(card.rechargeid, card.money),
  bought: Number(isBought(card)),
  left: isBought(card) ? 0 : 1,
});

/** The reward of the day that the server gives for a card; before the purchase that of the first day. */
function dayClaim(card: Card): Claim {
  const today = gd.funds.valueCardCfgMap[card.type];
  const row = (isBought(card) && today) || cm.valuecardCfg[card.type]?.[1];
  const isClaimed = !!today && !!recordOf(card.type)?.reward.includes(today.id);
  return {
    key: `value card ${row?.id ?? 0}`,
    reward: row?.rate,
    title: '每日领取',
    state: !isBought(card) ? 'ahead' : isClaimed ? 'claimed' : 'ready',
    claim: () => row && ActivityModel.ins().send242(row.id, row.actId),
  };
}

/** A card: what it gives at once, what it gives every day, and how long it still does. */
class ValueCard extends skinned(ItemRenderer<Card>, 'ValueCardSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.txt_time.over = () => gd.funds.sendNotif(CARDS);
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const owned = isBought(data);
    this.img_card.source = `value_card_${data.type}`;
    this.txt_desc.textFlow = Html.toEle(data.desItem);
    this.show_item.data = rewardCells(data.rateItem)[0] ?? null;
    this.offer.data = cardOffer(data);
    this.offer.btn_buy!.visible = !owned;
    const claim = dayClaim(data);
    this.day.data = claim;
    this.day.btn!.visible = owned;
    this.txt_time.visible = owned;
    if (owned) this.txt_time.until(recordOf(data.type)?.endTime ?? 0);
  }
}

/** Cards that give something every day for a month, one by one or all at once, and a gift for nothing. */
export class ValueCardsPage extends skinned(UIBase, 'ValueCardsPageSkin') {
  protected override subjects = () => [gd.funds, gd.activity, gd.recharge];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = ValueCard;
    // The day of a card begins at the hour of its purchase: nobody tells of it.
    clock.every(PACE, () => this.redraw(), this);
  }

  protected override draw(): void {
    const cards = inOrder(cm.valuecardrewardCfg).toSorted((a, b) => a.type - b.type);
    this.list.show(cards);
    const isClaimed = gd.funds.chaoZhiDayFreeGiftCount > 0;
    this.free.data = {
      key: 'free gift of the value cards',
      reward: '',
      title: '每日免费礼包',
      state: isClaimed ? 'claimed' : 'ready',
      claim: () => ActivityModel.ins().send286(),
    };
    const [bundle = 0] = numbers(cm.global[BUNDLE]?.value, '&');
    const left = cards.filter((card) => !isBought(card)).length;
    this.grp_all.visible = left > 0;
    this.all.data = {
      key: bundle,
      title: '',
      reward: '',
      price: money(bundle),
      bought: cards.length - left,
    };
    this.updateUIEff(this.all.btn_buy, left > 0 ? 'btn_eff_red' : null);
  }
}
