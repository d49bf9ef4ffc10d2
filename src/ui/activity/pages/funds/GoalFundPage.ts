/*
 * Sells funds that are bought whole and shows the reward of each day. Related funds share the page
 * as tabs, and draw builds the day claims and the offer for the chosen one. Whether a fund is
 * bought comes from gd.investments, the state of a day from gd.activity. One set of orders serves
 * the offer and the buttons of the days, so both ways of buying go through the same place.
 */
import { goalClaim } from '#data/activity/goalClaims';
import { type Claim, isReady } from '#data/shapes/claims';
import { numberedState } from '#data/shapes/goals';
import { type ActivityRow, isRunning, withCompanions } from '#logic/activities/running';
import { present } from '#logic/lists';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { money, type Offer } from '#ui/units/offers/Offer';
import { Orders } from '#ui/units/offers/Orders';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** The fund that is only sold on the day on which it opens. */
const OPENING = 1002;
const OPENING_RULES = 2682;
/** Funds whose days stand in their order, whatever can be taken. */
const BY_DAY = [501, OPENING, 100201];

/** Funds that are bought as a whole and give something for each day, as goals of their activities. */
export class GoalFundPage extends skinned(ActivityPage, 'GoalFundPageSkin') {
  static readonly showTypes: readonly number[] = [501, 100201, 100202, 100203, 100213];
  protected override subjects = () => [gd.activity, gd.investments, gd.recharge, gd.serv];
  private readonly orders = new Orders();

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => this.draw());
    this.offer.orders = this.orders;
  }

  override refr(): void {
    super.refr();
    this.list.opened();
  }

  /**
   * A fund is bought once or not at all, so bought and left are 1 and 0 or the reverse. Without a
   * recharge row the price is made from 0.
   */
  private offerOf(fund: ActivityRow): Offer {
    const isBought = gd.investments.checkIsTouZi(fund.id);
    return {
      key: fund.id,
      title: '',
      reward: '',
      price: money(gd.investments.getrechargeCfg(fund.id)?.id ?? 0),
      bought: Number(isBought),
      left: isBought ? 0 : 1,
      activity: fund,
    };
  }

  private claimsOf(fund: ActivityRow): Claim[] {
    const offer = this.offerOf(fund);
    const isSold = isRunning(fund);
    return gd.investments.getTouZiList(fund.id).flatMap(({ cfg, goalCfg }): Claim[] => {
      // A day without a goal has no state to show or claim, so it is left out.
      if (!goalCfg) return [];
      const { id, goal, type } = goalCfg;
      // The later fields replace those of goalClaim, so they must stay below the spread. Word,
      // target and go are emptied on purpose, or a day would keep those of an ordinary goal.
      const claim: Claim = {
        ...goalClaim(goalCfg),
        // What was bought is given to its last day, also after the sale.
        state: numberedState(gd.activity.getActivityBean(id, goal, type)?.rewardState),
        word: undefined,
        reward: cfg.reward,
        title: cfg.rewardDesc || `第${cfg.day}天可领取`,
        target: undefined,
        go: undefined,
      };
      // A bought day keeps its own state. Otherwise the day is closed whatever its goal says, so
      // it can't raise a dot: while the fund is sold its button places the order, afterwards it
      // leads nowhere.
      if (offer.bought) return [claim];
      const go = isSold ? () => this.orders.place(offer) : undefined;
      return [{ ...claim, state: 'closed', word: isSold ? '立即投资' : '未达成', go }];
    });
  }

  protected override draw(): void {
    const { row } = this;
    const shown = withCompanions(row.id).filter((id) => gd.investments.checkTouziShow(id));
    // If no companion may be shown, the page's own activity stands in, so that there is still
    // something to draw.
    const listed = shown.length > 0 ? shown : [row.id];
    const funds = present(listed.map((id) => cm.activitys[id]));
    this.tabs.show(
      funds.map((fund) => ({ key: fund.id, name: fund.name, dot: this.claimsOf(fund).some(isReady) })),
    );
    this.tabs.visible = funds.length > 1;
    this.currentState = funds.length > 1 ? 'tabbed' : '';
    // Read after the tabs are shown. A chosen fund that is no longer among them gives way to the
    // first.
    const fund = funds.find(({ id }) => id === this.tabs.chosen) ?? funds[0] ?? row;
    const claims = this.claimsOf(fund);
    // Ready days go to the front and the rest keep their order: claimed, ready, ahead becomes
    // ready, claimed, ahead. For the types in BY_DAY all ranks are 0, and the stable sort changes
    // nothing.
    const rank = (claim: Claim): number => (BY_DAY.includes(row.showType) || isReady(claim) ? 0 : 1);
    this.list.show(claims.toSorted((a, b) => rank(a) - rank(b)));
    // Comes after show, since it has to search the new claims and not those of the fund shown
    // before.
    this.list.seekReady();
    this.offer.data = this.offerOf(fund);
    this.total.show(gd.investments.getAllRewardById(fund.id));
    // Its note tells how long it is sold.
    this.txt_note.visible = row.showType === OPENING;
    this.txt_time.visible = !this.txt_note.visible;
  }
}

/**
 * The same page for the type OPENING, with rules and a button text of its own. The base class
 * already treats this type apart: days stay in order, and the note takes the place of the time.
 */
export class OpeningFundPage extends GoalFundPage {
  static override readonly showTypes = [OPENING];
  protected override subjects = () => [gd.activity, gd.investments, gd.recharge, gd.serv];
  protected override readonly rulesId = OPENING_RULES;

  protected override myCreated(): void {
    super.myCreated();
    // Runs after the base has set up the offer. If the row has no such button, the text goes to an
    // empty object and nothing happens.
    Object.assign(this.offer.btn_buy ?? {}, { money: '￥{0}元激活' });
  }
}
