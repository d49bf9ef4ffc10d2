import { goalClaims } from '#data/activity/goalClaims';
import { onlineClaim, type OnlineGift, onlineGifts } from '#data/activity/onlineClaims';
import type { Claim } from '#data/shapes/claims';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { follow } from '#logic/links';
import { countdownText } from '#logic/time/countdownText';
import { ActivityModel } from '#net/models/ActivityModel';
import { clock } from '#platform/services/Clock';
import type { Label } from '#platform/ui/Label';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { ClaimView } from '#ui/units/claims/ClaimView';
import { ActivityPage } from '#ui/activity/ActivityPage';

const GOOD = 4013;
const good = (text: string | number): string => Html.str1(text, GOOD);
const toldOnline = (activityId: number): boolean => !!gd.feasts.onlineTimeInfo[activityId];

/** A page that shows the time online, which goes on while it stands. */
abstract class OnlinePage extends ActivityPage {
  /** The activity whose time counts. */
  protected get counted(): number {
    return this.row.id;
  }

  protected abstract tick(): void;

  protected override myCreated(): void {
    super.myCreated();
    clock.every(1000, () => this.tick(), this);
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send152(this.counted);
  }
}

/** Gifts for time online, below each other. */
export class OnlineGiftsPage extends skinned(OnlinePage, 'OnlineGiftsPageSkin') {
  static readonly showTypes = [10_003];
  protected override subjects = () => [gd.feasts];

  protected override tick(): void {
    const { id } = this.row;
    const minutes = Math.floor(gd.feasts.onlineSeconds(id) / 60);
    this.txt_online.textFlow = Html.toEle(toldOnline(id) ? `累计在线时长：${good(`${minutes}分钟`)}` : '');
  }

  protected override draw(): void {
    const { id } = this.row;
    this.tick();
    if (!toldOnline(id)) return this.list.show([]);
    const claims = onlineGifts(id).map(onlineClaim);
    const isTaken = ({ state }: Claim): number => Number(state === 'claimed');
    this.list.show(claims.toSorted((a, b) => isTaken(a) - isTaken(b)));
  }
}

/** One gift after the other, and a second row of them for who has recharged today. */
export class OnlinePairPage extends skinned(OnlinePage, 'OnlinePairPageSkin') {
  static readonly showTypes = [10_006];
  protected override subjects = () => [gd.feasts, gd.recharge];

  /** The gifts of a column: the first is for everybody, the second for who has recharged. */
  private column(forPayers: boolean): { gift: OnlineGift | undefined; taken: number } {
    const { id } = this.row;
    const gifts = onlineGifts(id).filter(({ extraCondition }) => !!extraCondition === forPayers);
    const taken = gifts.filter((gift) => onlineClaim(gift).state === 'claimed').length;
    return { gift: gifts[taken] ?? gifts.at(-1), taken };
  }

  private get payer(): boolean {
    return checkCondition(this.column(true).gift?.extraCondition);
  }

  protected override tick(): void {
    if (!toldOnline(this.row.id)) return;
    this.tell(this.txt_free, this.column(false).gift);
    const { gift } = this.column(true);
    if (this.payer) this.tell(this.txt_paid, gift);
    else this.txt_paid.textFlow = Html.toEle(Html.str1('充值金额不足100元', 4012));
  }

  /** How long until a gift can be taken. */
  private tell(label: Label, gift: OnlineGift | undefined): void {
    if (!gift) return;
    const { state } = onlineClaim(gift);
    const left = gift.times - gd.feasts.onlineSeconds(gift.actType);
    const words = {
      claimed: '已领取',
      ready: '可领取',
      ahead: `距离下次领奖还需在线${countdownText(left)}`,
      closed: '',
    };
    label.textFlow = Html.toEle(words[state]);
  }

  protected override draw(): void {
    this.grp_columns.visible = toldOnline(this.row.id);
    if (!this.grp_columns.visible) return;
    const free = this.column(false);
    const paid = this.column(true);
    this.fill(this.free, free.gift, {
      title: `今日${good('每在线半小时')}即可领取<br>每日最多可领${good('6次')}`,
    });
    const { payer, row } = this;
    const more: Partial<Claim> = payer
      ? {}
      : { state: 'ahead', word: '领取奖励', go: () => follow(row.link) };
    const title = `今日${good('累计充值达100元<br>')}额外领取${good('在线豪礼')}`;
    this.fill(this.paid, paid.gift, { title, ...more });
    this.txt_count.textFlow = Html.toEle(`今日已领取次数：${good(`${free.taken}次`)}`);
    const yuan = gd.recharge.dayTotalRecharge / 100;
    this.txt_amount.textFlow = Html.toEle(`今日已充值金额：${good(`${yuan}元`)}`);
    this.tick();
  }

  /** An empty column hides. */
  private fill(view: ClaimView, gift: OnlineGift | undefined, more: Partial<Claim>): void {
    view.visible = !!gift;
    view.data = gift ? { ...onlineClaim(gift), ...more } : null;
  }
}

/** The activity whose time online the weekend counts. */
const WEEKEND = 30_004;
const SLOTS = 8;

/** A slot of the weekend; the last one stands for its end. */
class OnlineSlot extends skinned(ClaimView, 'OnlineSlotSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    this.img_sunday.visible = this.itemIndex === SLOTS - 1;
  }
}

/** A gift of the weekend, and more for time online. */
export class WeekendGiftsPage extends skinned(OnlinePage, 'WeekendGiftsPageSkin') {
  static readonly showTypes = [19_832];
  protected override subjects = () => [gd.activity, gd.feasts];
  protected override get counted(): number {
    return WEEKEND;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = OnlineSlot;
  }

  protected override tick(): void {
    const online = countdownText(gd.feasts.onlineSeconds(WEEKEND));
    this.txt_online.textFlow = Html.toEle(toldOnline(WEEKEND) ? `累计在线时长：${good(online)}` : '');
  }

  protected override draw(): void {
    this.tick();
    const goals = goalClaims(this.row.id);
    const goal = goals.find(({ state }) => state !== 'claimed') ?? goals.at(-1);
    this.goal.visible = !!goal;
    // Whoever has had one of the weekend's gifts comes again for the next.
    const word = goal?.state === 'ahead' && goal !== goals[0] ? '明日可领' : goal?.word;
    this.goal.data = goal ? { ...goal, title: goal.title || '周末登录大礼', word, target: undefined } : null;
    const gifts = toldOnline(WEEKEND) ? onlineGifts(WEEKEND).slice(0, SLOTS) : [];
    const slots = gifts.map((gift) => {
      const claim = onlineClaim(gift);
      // Whoever taps too early hears from the server why.
      return { ...claim, title: `${gift.times / 60}分钟奖励`, go: () => claim.claim() };
    });
    this.list.show(slots);
  }
}
