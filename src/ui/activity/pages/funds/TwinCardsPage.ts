/*
 * Sells cards by kind and style, and shows the days of a card once it is bought. Refreshing asks
 * the server for the state of this activity, and drawing reads the answer from gd.funds. The
 * chosen tab decides the kind; a purchase time on its card switches from offers to daily claims.
 */
import type { RowOf } from '#config/tables';
import { type Claim, readyFirst } from '#data/shapes/claims';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { money } from '#ui/units/offers/Offer';
import { ActivityPage } from '#ui/activity/ActivityPage';

type Day = RowOf<'twoCard'>[string][number];

/** Two kinds of cards in several styles; a bought one gives something for each of its days. */
export class TwinCardsPage extends skinned(ActivityPage, 'TwinCardsPageSkin') {
  static readonly showTypes = [470001];
  protected override subjects = () => [gd.funds, gd.serv];

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => this.draw());
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send314(this.row.id);
  }

  protected override draw(): void {
    const info = gd.funds.twoCardInfo;
    // The stored info may belong to another activity; until the ids match, hints, offers and days
    // all stay hidden.
    const isKnown = info?.activityId === this.row.id;
    const kinds = Object.entries(cm.twoCard);
    this.tabs.show(
      kinds.map(([kind, styles]) => ({
        key: Number(kind),
        name: inOrder(styles)[0]?.[0]?.name ?? '',
        dot: isKnown && gd.funds.getTwoCardHint(Number(kind)),
      })),
    );
    // Read after the tabs are filled, since the choice depends on them.
    const kind = this.tabs.chosen ?? 0;
    // With several entries of one kind, the last in the list counts.
    const card = isKnown ? present(info.beanList).findLast(({ type }) => type === kind) : undefined;
    const styles = cm.twoCard[kind] ?? {};
    // Undefined means not bought, while an empty list means bought without rows for that style.
    // The two must stay apart, as visibility hangs on it.
    const days = card?.buyTime ? (styles[card.style] ?? []) : undefined;
    this.grp_cards.visible = isKnown && !days;
    this.grp_days.visible = !!days;
    if (days && card) this.days.show(readyFirst(days.map((day) => dayClaim(day, card))));
    else this.cards.show(inOrder(styles).flatMap((all) => (all[0] ? this.offerOf(all[0], all.length) : [])));
  }

  /** It shows the sum of its days. */
  private offerOf({ id, name, rateSum, rechargeId, money: price }: Day, days: number) {
    return {
      key: id,
      title: `${name}·连领${days}天`,
      reward: rateSum,
      price: money(rechargeId, price),
      bought: 0,
      activity: this.row,
    };
  }
}

function dayClaim({ id, day, rate }: Day, card: { buyTime: number; rewardList: readonly number[] }): Claim {
  // If checkDay gives 3, days 1 to 3 are ready unless already in rewardList, and day 4 is ahead.
  const isReached = day <= gd.funds.checkDay(card.buyTime);
  return {
    key: `twin card ${id}`,
    reward: rate,
    title: `第${day}天`,
    state: card.rewardList.includes(id) ? 'claimed' : isReached ? 'ready' : 'ahead',
    claim: () => ActivityModel.ins().send316(id),
  };
}
