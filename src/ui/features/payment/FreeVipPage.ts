/*
 * Shows one membership level at a time, picked by tab: its rights and reward, and below them the
 * way to activate it or its gift. `choose` turns to a level with something to take, and `draw`
 * then works out everything from that level's record in `gd.freeVipData`. A level that is being
 * filled is held on screen by `update` until it is active. Once its experience is complete,
 * `drawNext` asks for the activation by itself.
 */
import type { Claim } from '#data/shapes/claims';
import { numberedState } from '#data/shapes/goals';
import { Html } from '#logic/Html';
import { FreevipModel } from '#net/models/FreevipModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, guim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { canPay } from '#ui/units/common/Act';
import type { Offer } from '#ui/units/offers/Offer';

type Level = (typeof gd.freeVipData.data)[number];

const CHANGED = 733;
/** The guide that points to the reward of a level. */
const GUIDE = 22;
/** States of a level's reward and of its gift. */
const State = { AHEAD: 0, READY: 1, TAKEN: 2 } as const;
const REFUSED = '没有会员特权，无法领取';

/** The level that is filled now. */
const isNext = ({ unlocked, paygiftState }: Level): boolean => unlocked && paygiftState === State.AHEAD;

/** Members claim the rewards of their levels, and fill the next one. */
function waits(level: Level): boolean {
  const { cfg, freegiftState } = level;
  // A gift is asked about before the membership, so it can light the dot for a player who isn't a
  // member. The reward and the filling count for members only.
  if (gd.freeVipData.asksForGift(level)) return true;
  if (!gd.countData.checkUseTeQuanCard()) return false;
  return freegiftState === State.READY || (isNext(level) && gd.freeVipData.canUpgrade(cfg.id));
}

function rewardClaim({ cfg, freegiftState }: Level): Claim {
  const claim: Claim = {
    key: `membership ${cfg.id}`,
    reward: cfg.freeGift,
    title: '等级奖励',
    state: numberedState(freegiftState),
    claim: () => FreevipModel.ins().send5(cfg.id),
  };
  // A reward that is ready is closed to a player without membership, and says why. `drawRights`
  // recognises this case by the same `REFUSED` text.
  if (freegiftState !== State.READY || gd.countData.checkUseTeQuanCard()) return claim;
  return { ...claim, state: 'closed', word: '无法领取', refusal: REFUSED };
}

function giftOffer(level: Level): Offer {
  const { cfg, paygiftState } = level;
  const isTaken = paygiftState === State.TAKEN;
  return {
    key: cfg.id,
    title: `${cfg.title}礼包`,
    reward: cfg.payGift,
    price: cfg.costGift,
    bought: Number(isTaken),
    left: isTaken ? 0 : 1,
    condition: cfg.buyCondition,
    dot: gd.freeVipData.asksForGift(level),
    // The request goes out only if `canPay` agrees to the price.
    take: () => canPay(cfg.costGift) && FreevipModel.ins().send6(cfg.id),
  };
}

/** The levels of the membership: what each grants, its reward and gift, and the way to the next one. */
export class FreeVipPage extends skinned(UIBase, 'FreeVipPageSkin') {
  protected override subjects = () => [gd.freeVipData, gd.countData, gd.bag];
  /** Levels that the page has asked to activate by itself. */
  private readonly tried = new Set<number>();

  protected override myCreated(): void {
    super.myCreated();
    // Another tab only needs a new drawing, since all levels are already in `gd.freeVipData`.
    this.tabs.onChoose(() => this.draw());
  }

  override refr(): void {
    super.refr();
    this.choose();
  }

  /** Who fills a level goes on until it is active. */
  override update(id: number): void {
    const level = gd.freeVipData.data.find(({ cfg }) => cfg.id === this.tabs.chosen);
    // Turning away is skipped while the chosen level is still being filled. When it has become
    // active, or is no longer in the list, the page looks for the next thing to take.
    if (id === CHANGED && !(level && isNext(level))) this.choose();
  }

  /** Turns to what can be had. */
  private choose(): void {
    const { data } = gd.freeVipData;
    // A ready reward goes before a ready gift, and the first level is the last resort. Without any
    // levels nothing is chosen, and `draw` shows the waiting text.
    const level =
      data.find(({ freegiftState }) => freegiftState === State.READY) ??
      data.find(({ paygiftState }) => paygiftState === State.READY) ??
      data[0];
    this.tabs.chosen = level?.cfg.id;
    // Its gift may stand where the player has just activated another level.
    this.gift.orders.moved();
  }

  protected override draw(): void {
    const { data } = gd.freeVipData;
    this.tabs.show(data.map((level) => ({ key: level.cfg.id, name: level.cfg.title, dot: waits(level) })));
    const level = data.find(({ cfg }) => cfg.id === this.tabs.chosen);
    this.grp_level.visible = !!level;
    this.txt_waiting.visible = !level;
    if (!level) return;
    this.drawRights(level);
    const { unlocked } = level;
    // Exactly one of three parts is shown: the closed note for a locked level, the way forward
    // while it is filled, or the gift after that.
    const isFilled = isNext(level);
    this.grp_closed.visible = !unlocked;
    this.grp_next.visible = isFilled;
    this.gift.visible = unlocked && !isFilled;
    if (isFilled) this.drawNext(level);
    else if (unlocked) this.gift.data = giftOffer(level);
  }

  private drawRights(level: Level): void {
    const { cfg, freegiftState } = level;
    const isTaken = freegiftState === State.TAKEN;
    this.img_title.source = `vip_word_lv_${cfg.lv}`;
    this.txt_des.textStyle = isTaken ? 'text' : 'good';
    this.txt_des.textFlow = Html.toEle(cfg.des);
    this.flags.show(isTaken ? [] : cfg.des.split(/<br\s*\/?>/));
    const claim = rewardClaim(level);
    this.reward.data = claim;
    this.txt_way.visible = claim.refusal === REFUSED;
    // Uses the claim and not the raw state, so the guide doesn't point to a reward that is closed
    // for lack of membership.
    if (claim.state === 'ready') guim?.active(GUIDE);
    else guim?.cancelGuide(GUIDE);
  }

  private drawNext({ cfg, exp }: Level): void {
    const isFull = exp >= cfg.showNum;
    this.txt_next.textFlow = Html.toEle(cfg.des2);
    this.bar.maximum = cfg.showNum;
    this.bar.value = Math.min(exp, cfg.showNum);
    const run = () => (isFull ? FreevipModel.ins().send4() : FreevipModel.ins().send3());
    // The price is what is still missing: with 30 of 100 it asks for 70 of the item. At 100 or
    // more there is no price, and the button asks for the activation.
    const price = isFull ? undefined : `${cfg.item}#${cfg.showNum - exp}`;
    this.deal.show({ caption: '激活', price, run, dot: gd.freeVipData.canUpgrade(cfg.id) });
    if (!isFull || this.tried.has(cfg.id)) return;
    // Noted before asking, because the page may be drawn again before the answer comes. Each level
    // is asked for once per opening; after that the button remains.
    this.tried.add(cfg.id);
    FreevipModel.ins().send4();
  }

  protected override closed(): void {
    super.closed();
    // The next opening may ask again for a level whose activation didn't come about.
    this.tried.clear();
    guim?.cancelGuide(GUIDE);
  }
}
