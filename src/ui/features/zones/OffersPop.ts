/*
 * Sells the privilege, the zone gifts and the hall's gifts, as three tabs of one frame, with the
 * hall's page also standing alone in another. Zone gifts are config rows turned into the shared
 * offer shape. Their source bundles what to watch, what to request and how to build the list. The
 * privilege page draws its config row directly and joins it with the end time and claim count kept
 * in `gd.honghuang`.
 */
import type { Claim } from '#data/shapes/claims';
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { globalNumber, zoneStamina } from '#logic/globals';
import { toPay } from '#logic/host/pay';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { canPay } from '#ui/units/common/Act';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { gifts } from '#ui/units/offers/gifts';
import { limitedTo, money, type Offer, type OfferSource, soldOutLast } from '#ui/units/offers/Offer';
import { rewardCells } from '#ui/units/rewardCells';

const HALL_GIFTS = 290011;
/** Earlier rows are visits to the realm of beasts. */
const FIRST = 4;
const PAID = 2;
const SEEN = 746;

/** The privilege of the wild zones: a reward at once, one each day, and stamina that grows sooner. */
class HongHuangPrivilegeView extends skinned(UIBase, 'HongHuangPrivilegeSkin') {
  protected override subjects = () => [gd.honghuang];

  private get row(): RowOf<'zhuzai'> | undefined {
    // Takes the first row in order whose condition holds. Buying and drawing both go through here,
    // so the row paid for is chosen by the same rule as the row shown.
    return inOrder(cm.zhuzai).find(({ condition }) => checkCondition(condition));
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_buy, () => this.row && toPay(this.row.recharge));
  }

  protected override draw(): void {
    const { row } = this;
    if (!row) return;
    // Without an entry for this row both numbers are 0, which reads as a privilege that does not
    // run and has nothing claimed.
    const { overdueTime = 0, count = 0 } = gd.honghuang.privilegeData[row.id] ?? {};
    const runs = overdueTime * 1000 > serverNow();
    const { pace, sooner } = zoneStamina[1];
    // Pace and bonus are both in minutes: 360 less 60 gives 300, shown as 5 hours. The figures are
    // those of the first zone.
    const hours = (numberAt(cm.global[pace]?.value, 1) - globalNumber(sooner)) / 60;
    this.txt_gain.text = `开通三十天：体力每${hours}小时回复1点`;
    this.opening.show(rewardCells(row.kaiton));
    // The end time is part of the key, so a renewed privilege counts as a new claim. The reward is
    // closed until the privilege runs, ready while the count is 0, and claimed after that.
    const claim: Claim = {
      key: `zone privilege ${row.id} ${overdueTime}`,
      title: '每日奖励',
      reward: row.gift,
      state: !runs ? 'closed' : count > 0 ? 'claimed' : 'ready',
      word: runs ? undefined : '未开通',
      claim: () => HonghuangModel.ins().send16(row.id),
    };
    this.daily.data = claim;
    this.btn_buy.visible = !runs;
    this.btn_buy.label = `${cm.recharge[row.recharge]?.rmb ?? 0}元购买`;
    this.txt_time.visible = runs;
    this.txt_time.until(overdueTime);
  }
}

/** A gift of the zones: for nothing, for items or for money. */
function zoneOffer(row: RowOf<'honghuangtehui'>): Offer {
  const { id, name, type, cost, rmb, gift, condition, activity, purchase } = row;
  const [bought, total] = gd.honghuang.getTeHuiGiftCountById(id);
  const sold = cm.purchase[activity]?.[purchase];
  // An item cost whose second number is 0 or missing means a free gift. The price then stays
  // empty, and that empty price is also what lights the dot further down.
  const price = type !== PAID && numberAt(cost, 1) > 0 ? cost : '';
  return {
    key: id,
    title: name,
    reward: gift,
    price: type === PAID && sold ? money(sold.recharge, rmb) : price,
    bought,
    left: total - bought,
    total,
    period: '每日',
    condition: sold?.condition || condition,
    dot: !price && type !== PAID,
    // A paid gift sends no request from here. For the others the cost is checked first, and a free
    // gift passes through the same check with its empty price.
    take() {
      if (type === PAID) ncm.err('没有对应的直购配置');
      else if (canPay(price)) HonghuangModel.ins().send12(id);
    },
  };
}

const zoneOffers: OfferSource = {
  // A getter, so that `gd.honghuang` is looked up when the source is used and not while the module
  // loads.
  get from() {
    return [gd.honghuang];
  },
  ask: () => HonghuangModel.ins().send10(),
  // Built afresh at each call, so counts and conditions are current. A row whose condition fails
  // is left out altogether, and sold-out gifts move to the end.
  offers: () =>
    soldOutLast(
      inOrder(cm.honghuangtehui)
        .filter(({ id, condition }) => id >= FIRST && checkCondition(condition))
        .map(zoneOffer),
    ),
};

class HongHuangTeHuiView extends skinned(UIBase, 'ZoneOffersSkin') {
  override refr(): void {
    super.refr();
    this.list.show(zoneOffers);
  }
}

class ShenJiangTeHuiView extends skinned(UIBase, 'ZoneOffersSkin') {
  override refr(): void {
    super.refr();
    const activity = cm.activitys[HALL_GIFTS];
    // The activity may be absent from the config, and then the list is left as it is.
    if (!activity) return;
    this.list.show(limitedTo('每日', gifts(activity)));
  }
}

/** The gifts of the hall alone, as its keeper sells them in town. */
export class ShenJiangTeHuiFrame extends PopCommon {
  override radioName = ['礼包'];
  override pages = [ShenJiangTeHuiView];
}

/**
 * These are positions in `radioName` and `pages` below, so moving a tab means changing all three
 * together.
 */
const Page = { PRIVILEGE: 0, MOUNT: 1, HALL: 2 } as const;

/** What the wild zones sell. */
export class HongHuangTeHuiFrame extends PopCommon {
  override radioName = ['特权', '坐骑', '圣殿'];
  override pages = [HongHuangPrivilegeView, HongHuangTeHuiView, ShenJiangTeHuiView];
  override tabDots = {
    [Page.PRIVILEGE]: () => gd.honghuang.checkPrivilegeHint(),
    [Page.MOUNT]: () => gd.honghuang.checkTeHuiHint(),
    [Page.HALL]: () => gd.honghuang.checkShenJiangTeHuiHint(),
  };
  override tabNews = { [Page.MOUNT]: () => gd.honghuang.teHuiLoadHint };
  protected override subjects = () => [gd.honghuang, gd.gifts];

  override onRadioSelected(index: number): void {
    super.onRadioSelected(index);
    // Choosing any tab clears the news, not just the one that carries it. The flag is lowered
    // before the server is told, so the next choice ends here and the notice is not sent twice.
    if (!gd.honghuang.teHuiLoadHint) return;
    gd.honghuang.teHuiLoadHint = false;
    gd.honghuang.sendNotif(SEEN);
  }
}
