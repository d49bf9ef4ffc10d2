/*
 * Draws two pages of rewards as rows of cells that can be locked. Each page turns its table rows
 * into Level objects, which PassRow passes on as Claim slots to PassCell. A slot's state is
 * settled while the Level is built, and its claim closure sends the request. TokenPassPage
 * measures a token count and an unlock step against each level and sets the last level apart.
 * DayPassPage groups rewards by day, closes those whose card is not held, and offers the cards
 * beside them.
 */
import type { RowOf } from '#config/tables';
import { type Claim, isReady } from '#data/shapes/claims';
import { numberedState, READY_FIRST } from '#data/shapes/goals';
import { moneyIcon } from '#ui/framework/pictures';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { openPay } from '#logic/host/pay';
import { entries, numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { LonghunzhanlingModel } from '#net/models/LonghunzhanlingModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { tipOn } from '#ui/framework/tipOn';
import { ClaimView } from '#ui/units/claims/ClaimView';
import { canPay } from '#ui/units/common/Act';
import { showInPlace } from '#ui/units/common/asTheyStood';
import { money, type Offer } from '#ui/units/offers/Offer';
import { OfferRow } from '#ui/units/offers/OfferRow';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** What opens the levels, and how its tooltip shows it. */
const [TOKEN, TOKEN_TIP] = [87, 5];

interface Level {
  key: number;
  title: string;
  slots: readonly Claim[];
}

/** A reward of a pass; those that are closed have a lock. */
class PassCell extends skinned(ClaimView, 'PassCellSkin') {
  protected override dataChanged(): void {
    // The base class fills the cell first; a cell without data shows no lock.
    super.dataChanged();
    this.img_lock.visible = this.data?.state === 'closed';
  }
}

/** A level or a day with its rewards side by side. */
class PassRow extends skinned(ItemRenderer<Level>, 'PassRowSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.list.itemRenderer = PassCell;
  }

  protected override dataChanged(): void {
    // Title and slots are read straight from the data, so a row without any keeps what it showed.
    if (!this.data) return;
    this.txt_title.textFlow = Html.toEle(this.data.title);
    this.list.show(this.data.slots);
  }
}

/**
 * A level without slots counts as taken too, because every() is true for an empty list.
 */
const isTaken = ({ slots }: Level): boolean => slots.every(({ state }) => state === 'claimed');
/** In their order; those of which everything is taken stand last. */
const inTurn = (levels: readonly Level[]): Level[] =>
  levels.toSorted((a, b) => Number(isTaken(a)) - Number(isTaken(b)));

/** Tokens open its levels, and recharges the better of their three rewards. */
export class TokenPassPage extends skinned(ActivityPage, 'TokenPassPageSkin') {
  static readonly showTypes = [163];
  protected override subjects = () => [gd.activity, gd.longHunZhanLing];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = this.final.itemRenderer = PassRow;
    this.img_coin.source = moneyIcon(TOKEN);
    tipOn(this.img_coin, (place) =>
      openCellTip(GridFactory.createItemGridVo(TOKEN, null, 0), place, TOKEN_TIP),
    );
    onTap(this.btn_unlock, () => openPay());
    onTap(this.btn_all, () => this.takeAll());
  }

  /**
   * Bound as an arrow field because levelOf hands it out as the claim of each slot. The request
   * carries just the activity's id, so tapping one slot asks for the same as the button does.
   */
  private readonly takeAll = (): void => LonghunzhanlingModel.ins().send3(this.row.id);

  private levelOf({ id, count, reward, reward2, reward3 }: RowOf<'milin'>[number]): Level {
    const {
      zlCount,
      reward1: free,
      reward2: luxury,
      reward3: supreme,
    } = gd.longHunZhanLing.getData(this.row.id);
    const unlocked = gd.longHunZhanLing.getUnlockState(this.row.id);
    // The checks run from the strongest down: a track above the unlock step is closed whatever the
    // tokens say, then too few tokens mean ahead, and only then does the claimed list count. With
    // unlocked 1, 30 tokens and a level of 20, tracks 0 and 1 are ready or claimed and track 2 is
    // closed; at a level of 50 the first two are ahead.
    const slot = (own: string, claimed: readonly number[], track: number): Claim => ({
      key: `token pass ${id} ${track}`,
      reward: own,
      title: '',
      state:
        track > unlocked ? 'closed' : zlCount < count ? 'ahead' : claimed.includes(id) ? 'claimed' : 'ready',
      claim: this.takeAll,
    });
    const slots = [slot(reward, free, 0), slot(reward2, luxury, 1), slot(reward3, supreme, 2)];
    return { key: id, title: `${count}令牌`, slots };
  }

  protected override draw(): void {
    const { id, param } = this.row;
    const { zlCount, recharge } = gd.longHunZhanLing.getData(id);
    const unlocked = gd.longHunZhanLing.getUnlockState(id);
    // Sorted into a copy, which leaves the shared table as it was. The order matters below, where
    // the last level is split off.
    const levels = (cm.milin[id] ?? []).toSorted((a, b) => a.index - b.index);
    // The 0 keeps an activity without levels from yielding minus infinity.
    const most = Math.max(0, ...levels.map(({ count }) => count));
    this.bar.maximum = Math.max(1, most);
    // Tokens beyond the highest level are cut off: 120 of 100 reads 100/100.
    this.bar.value = Math.min(zlCount, most);
    this.bar.labelFunction = () => `当前令牌 ${this.bar.value}/${most}`;
    // The first amount of param belongs to track 1, the second to track 2.
    const [luxury, supreme] = numbers(param);
    this.btn_unlock.visible = unlocked < 2;
    this.btn_unlock.label = unlocked === 0 ? '解锁豪华战令' : '解锁至尊战令';
    this.txt_recharge.text = `累计充值：${recharge}元`;
    this.txt_luxury.text = unlocked < 1 ? `累充${luxury}元解锁` : '';
    this.txt_supreme.text = unlocked < 2 ? `累充${supreme}元解锁` : '';
    const shown = levels.map((level) => this.levelOf(level));
    // The highest level by index goes to its own list. A single level leaves the upper list empty,
    // and no levels leave both empty.
    this.list.show(shown.slice(0, -1));
    this.final.show(shown.slice(-1));
    this.updateHint(
      this.btn_all,
      shown.some(({ slots }) => slots.some(isReady)),
    );
  }
}

const WITH_ITEMS = 1;

/** What a card opens, and its price. */
class PassCard extends skinned(OfferRow, 'PassCardSkin') {
  /**
   * The cast holds because the cards come from DayPassPage.offers, which gives each one a text.
   */
  protected override draw(offer: Offer): void {
    super.draw(offer);
    this.txt_text.textFlow = Html.toEle((offer as CardOffer).text);
  }
}

type CardOffer = Offer & { text: string };

/** Each of its days gives something, and more to who holds its cards. */
export class DayPassPage extends skinned(ActivityPage, 'DayPassPageSkin') {
  static readonly showTypes = [70401];
  protected override subjects = () => [gd.passes, gd.bag, gd.serv];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = PassRow;
    this.cards.itemRenderer = PassCard;
  }

  override refr(): void {
    // Emptied before super.refr runs, so that rows of an earlier showing are gone by then.
    this.list.show([]);
    super.refr();
    ActivityModel.ins().send354(this.row.id);
    // The offers are passed as a function, so each call works out anew which cards are held.
    this.cards.show({ offers: () => this.offers(), from: [gd.activity] });
  }

  private offers(): CardOffer[] {
    return (cm.zhanlingGrade[this.row.id] ?? []).map(({ id, type, desc, text, cost, rechargeId }) => {
      // A card can be had once: held it is bought 1 with 0 left, otherwise bought 0 with 1 left.
      const isHeld = gd.passes.checkOpenZhanLingTeQuan(this.row.id, id);
      return {
        key: id,
        title: desc,
        text,
        reward: '',
        price: type === WITH_ITEMS ? cost : money(rechargeId),
        bought: Number(isHeld),
        left: isHeld ? 0 : 1,
        activity: this.row,
        dot: type === WITH_ITEMS && gd.passes.checkCanBuyZhanLingTeQuan(this.row.id, id),
        take: () => canPay(cost) && ActivityModel.ins().send356(id),
      };
    });
  }

  /** Each thing that a reward gives has a slot of its own. */
  private slotsOf(reward: RowOf<'zhanlingReward'>[number]): Claim[] {
    const { id, lingQuCard } = reward;
    const state = numberedState(gd.passes.getZhanLingRewardState(this.row.id, reward), READY_FIRST);
    // A lingQuCard of 0 asks for no card. Otherwise a missing card closes all slots of the reward,
    // even if its own state is ready.
    const needsCard = lingQuCard > 0 && !gd.passes.checkOpenZhanLingTeQuan(this.row.id, lingQuCard);
    return entries(reward.reward).map((entry, place) => ({
      key: `day pass ${id} ${place}`,
      reward: entry,
      title: '',
      state: needsCard ? 'closed' : state,
      // The slots of one reward share its id and state, so each of them claims the whole reward;
      // only the key tells them apart by place.
      claim: () => ActivityModel.ins().send355(id),
    }));
  }

  protected override draw(): void {
    // Whole-number keys come out ascending, so days start in order. With day 1 taken and days 2
    // and 3 not, inTurn gives 2, 3, 1.
    const days = Object.entries(gd.passes.getZhanLingDayConfig(this.row.id));
    showInPlace(
      this.list,
      inTurn(
        days.map(([day, rewards]) => ({
          key: Number(day),
          title: `第${day}天`,
          slots: rewards.toSorted((a, b) => a.group - b.group).flatMap((reward) => this.slotsOf(reward)),
        })),
      ),
    );
  }
}
