/*
 * Exchanges vouchers for red packets, one at a time from a list or all that can be had with one
 * button. Three limits meet here: the vouchers in the bag, the number of each packet and the
 * number of all packets in a day. affordable() weighs them together and decides both whether the
 * button is enabled and what it sends. The texts above the list carry links, which followText()
 * checks before it passes them on.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { nameOf } from '#logic/items';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { fields } from '#logic/text/joined';
import { InfiniteredpacketModel } from '#net/models/InfiniteredpacketModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { canPay } from '#ui/units/common/Act';
import type { Offer } from '#ui/units/offers/Offer';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';

type Packet = RowOf<'wuxianhongbao'>;

/** The texts with links: one asks for a condition, one may lead to the cards in its place. */
const Text = { GUARDED: 3358, CARDS: 3357, PLAIN: 3366 } as const;
const GUARD = 10040;
const CARDS_LINK = 'open|244|3';

/** How many packets the day still allows. */
const packetsLeft = (): number =>
  Math.max(0, gd.wuxianhongbao.getRecycleCount() - (gd.wuxianhongbao.hongbaoData?.recycleCount ?? 0));
/**
 * Stops at 0, so an offer never counts more bought than its total.
 */
const leftOf = ({ id, singleCount }: Packet): number =>
  Math.max(0, singleCount - gd.infiniteredpacketData.getCountById(id));

/** All packets that vouchers and the day allow together, in their order. */
export function affordable(): number[] {
  // Vouchers set aside so far, by item: packets paid with the same voucher draw on one stock,
  // though the bag itself does not change here.
  const spent = new Map<number, number>();
  const ids: number[] = [];
  for (const row of inOrder(cm.wuxianhongbao)) {
    const { itemId = 0, count = 0 } = itemCount(row.cost) ?? {};
    // Earlier rows come first, even if dearer. With 6 vouchers and costs of 1, 5 and 2, two of the
    // first take 2, the second would make 7 and is passed over, and two of the third bring it to
    // 6.
    for (let left = leftOf(row); left > 0 && ids.length < packetsLeft(); left--) {
      const after = (spent.get(itemId) ?? 0) + count;
      // Ends this row alone; a later, cheaper one may still fit.
      if (after > gd.bag.getCount(itemId, true)) break;
      spent.set(itemId, after);
      ids.push(row.id);
    }
  }
  return ids;
}

function packetOffer(row: Packet): Offer {
  const left = leftOf(row);
  return {
    key: row.id,
    title: `${nameOf(itemCount(row.reward)?.itemId ?? 0)}红包`,
    reward: row.reward,
    price: row.cost,
    bought: row.singleCount - left,
    left,
    total: row.singleCount,
    period: '今日',
    refusal: packetsLeft() > 0 ? undefined : '红包兑换券数量不足',
    // The vouchers are checked at the tap.
    take: () => {
      if (canPay(row.cost)) InfiniteredpacketModel.ins().send2([row.id]);
    },
  };
}

/** Follows the link of a text as far as the hero may go. */
function followText(id: number, link: string): void {
  if (id === Text.GUARDED && !checkCondition(GUARD, true)) return;
  // The link 'open|244|3' gives window 244 and page 3; its first word is no number and is skipped.
  const [, window, page] = fields(link, '|').map(Number);
  // Only the text about cards has its window checked here, and falls back to CARDS_LINK while that
  // is closed; the other texts keep their own link.
  const isOpen = id !== Text.CARDS || checkOpenLevel(window ?? 0, page);
  ChatAnnounce.onLink(isOpen ? link : CARDS_LINK);
}

/** Red packets for vouchers, a few a day. */
class HongBaoPanel extends skinned(UIBase, 'HongBaoPageSkin') {
  protected override subjects = () => [
    gd.wuxianhongbao,
    gd.infiniteredpacketData,
    gd.bag,
    gd.recharge,
    gd.privilege,
  ];

  protected override myCreated(): void {
    super.myCreated();
    const texts = [this.txt_guarded, this.txt_cards, this.txt_plain];
    // The labels pair with the entries of Text by position, so both must stay in the same order.
    for (const [i, id] of Object.values(Text).entries()) {
      texts[i]!.textFlow = Html.toEle(Lang.getId(id));
      texts[i]!.onLink((link) => followText(id, link));
    }
    onTap(this.btn_go, () => {
      // Worked out anew at the tap, so that it fits the bag and the counts of that moment.
      const ids = affordable();
      if (ids.length > 0) InfiniteredpacketModel.ins().send2(ids);
    });
  }

  override refr(): void {
    super.refr();
    // Asks for the state anew with every refresh.
    InfiniteredpacketModel.ins().send1();
  }

  protected override draw(): void {
    const { hongbaoData } = gd.wuxianhongbao;
    this.list.show(inOrder(cm.wuxianhongbao).map(packetOffer));
    this.txt_money.text = `今日兑换真充${hongbaoData?.moneyCount ?? 0}元`;
    this.txt_count.text = `今日兑换次数：${packetsLeft()}/${gd.wuxianhongbao.getRecycleCount()}`;
    // The voucher shown is the one that row 1 costs, or item 0 if there is no such row.
    this.held.show(itemCount(cm.wuxianhongbao[1]?.cost)?.itemId ?? 0);
    const isAny = affordable().length > 0;
    this.btn_go.enabled = isAny;
    this.updateHint(this.btn_go, isAny);
  }
}

/** The window of the red packets that vouchers buy. */
export class HongBaoPop extends PopCommon {
  override radioName = ['真充红包'];
  override pages = [HongBaoPanel];
}
