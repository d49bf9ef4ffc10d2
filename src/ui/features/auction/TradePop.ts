/*
 * Shows both sides of a running trade and leads the player through locking and confirming. The
 * goods, money and states are read from the shared trade data at each draw, while the window
 * itself keeps only a snapshot of the partner's offer, taken on locking. Comparing that snapshot
 * with the present offer yields the keys of what has changed, which mark cells and money rows
 * alike. One button sends both steps, and its label and whether it can be pressed follow from the
 * two states.
 */
import { moneyIcon } from '#ui/framework/pictures';
import { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { keyOf } from '#logic/keys';
import { TradeModel, TradeState } from '#net/models/TradeModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import type { Label } from '#platform/ui/Label';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { gd, uim } from '#registry';
import { BagEquipRenderBg } from '#ui/framework/cells/variants';
import { RealBagEquipRender } from '#ui/framework/cells/RealBagEquipRender';
import type { DragEventData } from '#ui/framework/DragManager';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { dragged, offer } from '#ui/features/bag/itemActs';
import { onDrop } from '#ui/units/onDrop';
import { TapRule } from '#ui/units/TapRule';
import { type Amounts, amountsOf, changedIn, coinKey, CURRENCIES, goodsOf, moneyOf } from './tradeOffer';

const [BAG, MONEY, COUNT] = [541, 3473, 683];
const MOST_ITEMS = 10;
const FROM_BAG = 1;
/** Its taps on phones are the window's. */
const FROM_OFFER = 28;
/**
 * The trade state is the index here, so the order must match the numbers of TradeState.
 */
const states = [
  { text: '挑选中', style: 'hint' },
  { text: '已锁定', style: 'value' },
  { text: '已确认', style: 'good' },
];

interface Money {
  itemId: number;
  count: number;
  isChanged: boolean;
}

class TradeMoneyRow extends skinned(ItemRenderer<Money>, 'TradeMoneyRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { itemId, count, isChanged } = this.data;
    this.img_icon.source = moneyIcon(itemId);
    this.txt_count.text = count;
    this.txt_count.textStyle = isChanged ? 'bad' : 'value';
  }
}

/**
 * Two players swap things. Both lock what they offer, then both confirm; a changed offer opens the locks, and what the
 * partner has changed since then is marked.
 */
export class TradePop extends skinned(PopUpBase, 'TradePopSkin') {
  protected override subjects = () => [gd.storage, gd.trade, gd.bag];
  /** What the partner offered when the player locked last. */
  private seen: Amounts | undefined;
  /** The trade has opened the bag, and closes it again. */
  private bringsBag = false;
  private readonly taps = new TapRule(this, ({ lid, itemId }) => gd.using.sendReqTradeItem(lid, itemId, 0));

  protected override myCreated(): void {
    super.myCreated();
    this.partnerItems.itemRenderer = BagEquipRenderBg;
    this.ownItems.itemRenderer = RealBagEquipRender;
    for (const list of [this.partnerMoney, this.ownMoney]) list.itemRenderer = TradeMoneyRow;
    this.ownItems.onItemTap(({ item, row }) => this.taps.tap(item as GridData, row as View));
    // Only things dragged out of the bag are offered; a drag from elsewhere is ignored.
    onDrop(
      this.ownItems,
      ({ from, targetData }: DragEventData) => from === FROM_BAG && offer(dragged(targetData)),
    );
    onTap(this.btn_money, () => uim.show(MONEY));
    onTap(this.btn_leave, () => this.closeUI());
    onTap(this.btn_next, () => this.goOn());
  }

  override refr(): void {
    super.refr();
    // A new trade starts without a snapshot, or the offer of an earlier partner would be compared
    // with this one.
    this.seen = undefined;
    // A bag that is already open at this point stays open when the trade closes.
    this.bringsBag = !uim.getUI(BAG);
  }

  private get ownUid(): string {
    return keyOf(gd.player.uid);
  }

  private stateOf(uid: string): number {
    // A player of whom no state is known yet counts as still choosing.
    return gd.trade.tradeState[uid] ?? TradeState.OPEN;
  }

  protected override draw(): void {
    const own = this.ownUid;
    const partner = gd.trade.tradeTargetUid;
    // Before the first lock there is nothing to compare with, so nothing is marked.
    const changed = this.seen ? changedIn(this.seen, amountsOf(partner)) : new Set<string>();
    this.txt_partner.text = gd.trade.tradeTargetName;
    this.partnerItems.show(cellsOf(partner, 0, changed));
    this.partnerMoney.show(purseOf(partner, changed));
    this.txt_changed.visible = changed.size > 0;
    this.ownItems.show(cellsOf(own, FROM_OFFER));
    this.ownMoney.show(purseOf(own));
    tellState(this.txt_partnerState, this.stateOf(partner));
    tellState(this.txt_ownState, this.stateOf(own));
    this.drawNext();
  }

  private drawNext(): void {
    const state = this.stateOf(this.ownUid);
    // A partner who has confirmed is past locking and counts as ready too, which relies on the
    // states rising in number.
    const isPartnerReady = this.stateOf(gd.trade.tradeTargetUid) >= TradeState.LOCKED;
    // The player waits after confirming, or after locking while the partner still chooses. If both
    // have locked, the button is enabled and offers to confirm.
    const isWaiting = state === TradeState.CONFIRMED || (state === TradeState.LOCKED && !isPartnerReady);
    const words = state === TradeState.CONFIRMED ? '等对方确认' : isPartnerReady ? '确认交易' : '等对方锁定';
    this.btn_next.label = state === TradeState.OPEN ? '锁定报价' : words;
    this.btn_next.enabled = !isWaiting;
  }

  private goOn(): void {
    // Any state but open leads to confirming; the button is disabled while that would be too early
    // or done already.
    if (this.stateOf(this.ownUid) !== TradeState.OPEN) return TradeModel.ins().send6(TradeState.CONFIRMED);
    // The snapshot is taken as the lock goes out, so whatever the partner alters from here on
    // shows as changed. The redraw clears the marks of an earlier round, since the offer now
    // equals its snapshot.
    this.seen = amountsOf(gd.trade.tradeTargetUid);
    TradeModel.ins().send6(TradeState.LOCKED);
    this.redraw();
  }

  /** Closed by the player while the trade still runs, it ends that. */
  protected override closed(): void {
    super.closed();
    // The windows for money and counts belong to the trade and go with it.
    for (const id of [MONEY, COUNT]) uim.hide(id);
    if (this.bringsBag) uim.hide(BAG);
    // A partner's uid that is still set means the trade runs; without one there is nobody to tell.
    if (gd.trade.tradeTargetUid) TradeModel.ins().send6(TradeState.GONE);
  }
}

function tellState(label: Label, state: number): void {
  // An unknown state is shown like the first one.
  const { text, style } = states[state] ?? states[0]!;
  label.text = text;
  label.textStyle = style;
}

function cellsOf(uid: string, from: number, changed?: ReadonlySet<string>): GridData[] {
  // Things are matched with the changed keys by their lid. The player's own side passes no set, so
  // none of its cells is selected.
  const goods = goodsOf(uid).map((item) =>
    Object.assign(GridFactory.getEquipGrid(item, from)!, { selected: changed?.has(keyOf(item.lid)) }),
  );
  // With 4 things offered 6 empty cells follow, up to the ten of a side.
  const free = Math.max(0, MOST_ITEMS - goods.length);
  return [...goods, ...Array.from({ length: free }, () => Object.assign(new GridData(), { isNull: true }))];
}

/**
 * Each currency gets a row, even one of which nothing is offered. Money shares the set of changed
 * keys with the goods, under the keys that coinKey makes.
 */
const purseOf = (uid: string, changed?: ReadonlySet<string>): Money[] =>
  CURRENCIES.map((itemId) => ({
    itemId,
    count: moneyOf(uid, itemId),
    isChanged: !!changed?.has(coinKey(itemId)),
  }));
