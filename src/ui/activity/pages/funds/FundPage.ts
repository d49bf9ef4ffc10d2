import { getDay2, getDay3, getMergeDay, getTouZiTypeDay } from '#data/recharge/fundDays';
import type { Observable } from '#ui/framework/Bindings';
import { fundClaim, fundPrize } from '#data/activity/fundClaims';
import { type Claim, isReady, readyFirst } from '#data/shapes/claims';
import { isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { getConditionShow } from '#logic/conditions/show';
import { Html } from '#logic/Html';
import { follow } from '#logic/links';
import type { Label } from '#platform/ui/Label';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import type { ClaimList } from '#ui/units/claims/ClaimList';
import type { ClaimView } from '#ui/units/claims/ClaimView';
import type { ChoiceTabs } from '#ui/units/common/ChoiceTabs';
import { money, type Offer } from '#ui/units/offers/Offer';
import type { OfferRow } from '#ui/units/offers/OfferRow';
import { Orders } from '#ui/units/offers/Orders';
import { ActivityPage } from '#ui/activity/ActivityPage';

type Row = Parameters<typeof gd.touziData.getBoxState>[0];

const Fund = {
  ROAD: 42001,
  SUPREME: 42002,
  MONTH: 42003,
  PETS: 42005,
  SWORDS: 42006,
  MERGED: 42007,
  GREAT: 42008,
};
/** Funds that are bought as a whole. */
const WHOLE: readonly number[] = [Fund.ROAD, Fund.SUPREME, Fund.MONTH];
/** Funds whose unsold parts have a dot until somebody has looked. */
const IN_PARTS: readonly number[] = [Fund.SWORDS, Fund.MERGED];
/** Their days don't buy: the button below them does. */
const BOUGHT_BELOW: readonly number[] = [Fund.SUPREME, Fund.MONTH];
/** How some funds call their days. */
const DAYS: Readonly<Record<number, string | undefined>> = {
  [Fund.SUPREME]: '投资第{0}天<br>可免费领取',
  [Fund.MONTH]: '第{0}日',
};
/** The prize of the pet fund. */
const PET_PRIZE = 46041;
/** The text of the player that remembers that he has seen the pet fund, and the news that it has changed. */
const [SEEN, TEXTS_CAME] = [1, 785];

/** What pages of funds have: a tab for each part, its days, the button that buys it, and a prize for all of them. */
interface Parts {
  tabs: ChoiceTabs;
  list: ClaimList;
  offer: OfferRow;
  prize: ClaimView;
  txt_day: Label;
}

/**
 * A fund: bought once, it gives something for each of its days. The class with the banner is below; this one draws either.
 */
abstract class FundBase extends ActivityPage implements Parts {
  declare readonly tabs: ChoiceTabs;
  declare readonly list: ClaimList;
  declare readonly offer: OfferRow;
  declare readonly prize: ClaimView;
  declare readonly txt_day: Label;
  protected override subjects = (): readonly Observable[] => [
    gd.activity,
    gd.touziData,
    gd.serv,
    gd.player,
    gd.kept,
  ];
  private readonly orders = new Orders();

  /** How the fund's days are counted. */
  protected stateOf(row: Row): number {
    const { touziData } = gd;
    const { showType } = this.row;
    if (WHOLE.includes(showType)) return touziData.getBoxState(row);
    if (showType === Fund.MERGED) return touziData.getMergeState(row);
    const state = touziData.getTouZiTypeState(row);
    return state < 0 ? touziData.getBoxState1(row) : state;
  }

  /** The day that a part of the fund has come to. */
  protected dayOf(group: number): number {
    const { touziData } = gd;
    const { id, showType } = this.row;
    if (WHOLE.includes(showType)) return touziData.getDay(id);
    if (showType === Fund.MERGED) return getMergeDay(id);
    const day = getTouZiTypeDay(id);
    return day < 0 ? touziData.getDay(id, group) : day;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => this.draw());
    this.offer.orders = this.orders;
  }

  override refr(): void {
    super.refr();
    const { showType } = this.row;
    if (showType === Fund.PETS) this.remember();
    if (!IN_PARTS.includes(showType) || gd.touziData.isBuyLunJian) return;
    gd.touziData.isBuyLunJian = true;
    gd.activityDots.checkActHintById(showType);
  }

  private remember(): void {
    const seen = gd.kept.getClientStringDataExt(SEEN);
    if (seen === '-1' || (seen !== '' && seen.value === '1')) return;
    gd.kept.setClientStringDataExt(SEEN, '1');
  }

  override update(id: number): void {
    if (id === TEXTS_CAME) gd.activityDots.checkActHintById(this.row.showType);
  }

  private isBought(group: number): boolean {
    const { id, showType } = this.row;
    const { touziData } = gd;
    if (WHOLE.includes(showType)) return touziData.getDataByActid(id).buy;
    return touziData.getDataByActidAndGroup(id, group).buy;
  }

  private offerOf([first]: readonly Row[], isBought: boolean): Offer {
    return {
      key: first?.id ?? 0,
      title: first?.desc ?? '',
      reward: '',
      price: money(first?.recharge ?? 0),
      bought: Number(isBought),
      left: isBought ? 0 : 1,
      activity: this.row,
    };
  }

  private claimsOf(rows: readonly Row[]): Claim[] {
    const group = rows[0]?.group ?? 0;
    const { showType } = this.row;
    const isBought = this.isBought(group);
    const offer = this.offerOf(rows, isBought);
    const rule = { stateOf: (row: Row) => this.stateOf(row), buy: () => this.orders.place(offer) };
    const claims = rows.map((row) => {
      const claim = fundClaim(row, isBought, rule);
      const title = DAYS[showType]?.replace('{0}', String(row.limit)) ?? claim.title;
      return showType === Fund.PETS ? this.petClaim(row, claim, isBought) : { ...claim, title };
    });
    if (!isBought && BOUGHT_BELOW.includes(showType)) {
      const told = { word: '未投资', go: undefined, refusal: '请激活投资后领取' };
      return claims.map((claim) => ({ ...claim, ...told }));
    }
    if (!isBought && showType !== Fund.PETS) {
      const day = this.dayOf(group);
      const mark = Html.str('　投资即领', Html.New161);
      const comes = ({ limit, CollectionCondition }: Row) =>
        limit <= day && checkCondition(CollectionCondition);
      return claims.map((claim, i) => (comes(rows[i]!) ? { ...claim, title: claim.title + mark } : claim));
    }
    if (!WHOLE.includes(showType)) return claims;
    return claims.map((claim) => (claim.state === 'ahead' ? { ...claim, word: '时机未到' } : claim));
  }

  /** Some rewards of the pet fund ask for pets, and lead to them. */
  private petClaim({ limit, link, CollectionCondition: asked }: Row, claim: Claim, isBought: boolean): Claim {
    const title = asked ? getConditionShow(asked) : limit > 1 ? claim.title : '开通即可领取';
    const told = { ...claim, title };
    if (isBought ? claim.state !== 'ahead' : !asked) return told;
    const way = isBought ? this.row.link : link;
    return { ...told, word: '查看神将', go: way ? () => follow(way) : undefined };
  }

  /** Who has bought the fund of the month gets a gift besides. */
  private freeGift([first]: readonly Row[]): Claim | undefined {
    const { id } = this.row;
    if (!first?.freegift || !gd.touziData.freeCount[id]) return undefined;
    const claim = (): void => gd.touziData.sendFreeReward(id);
    return { key: `fund gift ${id}`, reward: first.freegift, title: '免费礼包', state: 'ready', claim };
  }

  private prizeOf(rows: readonly Row[]): Claim | undefined {
    const { id, showType } = this.row;
    if (showType === Fund.MONTH) return this.freeGift(rows);
    const own = rows.findLast(({ superBonus }) => superBonus)?.superBonus;
    const reward = showType === Fund.PETS ? cm.global[PET_PRIZE]?.value : own;
    if (!reward) return undefined;
    const prize = fundPrize(id, reward);
    const refusal = showType === Fund.PETS ? '请先完成全部投资' : '完成所有投资后可领取奖励';
    return { ...prize, refusal };
  }

  protected override draw(): void {
    const { id } = this.row;
    const all = Object.entries(gd.touziData.getCfg(id));
    // Who came too late for a part doesn't see it.
    const isSold = isRunning(this.row) && gd.touziData.checkCanTouZiByTime(id);
    const groups = all.filter(([group]) => isSold || this.isBought(Number(group)));
    const tabs = groups.map(([group, rows]) => {
      const price = money(rows[0]?.recharge ?? 0).rmb;
      const dot = this.claimsOf(rows).some(isReady);
      return { key: Number(group), name: rows[0]?.button || `${price}元档`, dot };
    });
    this.tabs.show(tabs);
    this.tabs.visible = tabs.length > 1;
    const rows = groups.find(([group]) => Number(group) === this.tabs.chosen)?.[1] ?? [];
    const isBought = this.isBought(rows[0]?.group ?? 0);
    this.list.show(readyFirst(this.claimsOf(rows)));
    this.offer.visible = rows.length > 0;
    this.offer.data = this.offerOf(rows, isBought);
    this.txt_day.visible = isBought;
    this.currentState = tabs.length > 1 || isBought ? '' : 'bare';
    this.txt_day.textFlow = Html.toEle(
      `当前投资第${Html.str(this.dayOf(rows[0]?.group ?? 0), Html.New101)}天`,
    );
    const prize = this.prizeOf(all.flatMap(([, ofGroup]) => ofGroup));
    this.prize.visible = !!prize;
    this.prize.data = prize ?? null;
  }
}

/** The page of a fund beside the tabs of a hub. */
export class FundPage extends skinned(FundBase as unknown as new () => FundBase, 'FundPageSkin') {
  static readonly showTypes = Object.values(Fund);
  protected override subjects = () => [gd.investments, gd.touziData, gd.serv, gd.player, gd.kept, gd.mochong];
}

/** A fund below the tabs of activities that share a page. */
export class FundPart extends skinned(FundBase as unknown as new () => FundBase, 'FundPartSkin') {}

/** Its days count from the opening of the server. */
export class OpeningFundPart extends FundPart {
  protected override subjects = () => [gd.touziData, gd.serv, gd.player, gd.kept];
  protected override stateOf = (row: Row): number => gd.touziData.getBoxState2(row);
  protected override dayOf = (): number => getDay2(this.row.id);
}

/** Its days count from the making of the hero. */
export class HeroFundPart extends FundPart {
  protected override stateOf = (row: Row): number => gd.touziData.getBoxState3(row);
  protected override dayOf = (): number => getDay3(this.row.id);
}
