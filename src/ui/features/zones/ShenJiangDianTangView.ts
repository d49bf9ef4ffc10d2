/*
 * Shows the hall of the generals, where a growing value limits the fights instead of a number of
 * visits. The bar, the refusal to fight and the count of cures all read the same capped `value`.
 * Refreshing sends requests through two models, and `drawBoss` then fills the bar, the text and
 * the dot on the offers. Calming hands over to the popup for using several items, which takes the
 * cure, a config value and the count worth using.
 */
import { Global } from '#logic/globals';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { LianyaohuModel } from '#net/models/LianyaohuModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { Boss } from '#ui/units/bosses/Boss';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { ZonePage } from './ZonePage';

const [OFFERS, USE_ITEMS] = [408, 750];
const RULES = 3341;
const TEXTS = [3339, 3340];
/** What calms the heart, and how much one calms. */
const [CURE, EACH] = [182, 10];

/** The hall of the divine generals: who fights there feels a demon grow in his heart, which bars the way once it is full. */
export class ShenJiangDianTangView extends skinned(ZonePage, 'ShenJiangDianTangPanelSkin') {
  protected readonly kind = 3;
  protected override subjects = () => [
    gd.honghuang,
    gd.generalHalls,
    gd.bag,
    gd.xuanShang,
    gd.recharge,
    gd.serv,
    gd.lianyaohuData,
    gd.gifts,
    gd.bossChallengeData,
  ];
  protected override helpOf = (): number => RULES;
  protected override asks = (): boolean => gd.generalHalls.checkShenJiangHint();

  protected override myCreated(): void {
    super.myCreated();
    this.bar.labelFunction = (value, most) => `${value}/${most}`;
    onTap(this.btn_add, () => this.calm());
    onTap(this.btn_offers, () => uim.show(OFFERS, new UIData(null, 2)));
    this.txt_about.onLink((link) => ChatAnnounce.onLink(link));
  }

  override refr(): void {
    super.refr();
    LianyaohuModel.ins().send1();
    HonghuangModel.ins().send21();
  }

  private get value(): number {
    // The stored value may exceed the maximum. Capping it keeps the bar within its range and keeps
    // `calm` from suggesting more cures than a full bar needs.
    return Math.min(gd.generalHalls.curXinMoValue, gd.generalHalls.getMaxXinMoValue());
  }

  protected override drawBoss(boss: Boss | undefined): void {
    if (boss) gd.generalHalls.getShenJiangTabIndex(cm.honghuangconfig[boss.key]?.mapCfgId ?? 0);
    // At least 1, so the bar still has a range when the maximum is 0.
    this.bar.maximum = Math.max(1, gd.generalHalls.getMaxXinMoValue());
    this.bar.value = this.value;
    this.btn_add.visible = !gd.generalHalls.isRechargeXinMo();
    this.txt_about.textFlow = Html.toEle(TEXTS.map((id) => Lang.getId(id)).join('<br>'));
    this.updateHint(this.btn_offers, gd.honghuang.checkShenJiangTeHuiHint());
  }

  protected override goTo(deliverId: number, boss: number): void {
    // Only a value below the maximum lets the base class go on to the fight. At 100 of 100 the way
    // is barred, at 99 it is still open.
    if (this.value < gd.generalHalls.getMaxXinMoValue()) super.goTo(deliverId, boss);
    else ncm.err('心魔值已满，无法继续挑战');
  }

  /**
   * Checks that there is something to calm before looking for the cure, so nobody is sent to
   * obtain an item without need. The count is rounded up, since one cure takes away 10: a value of
   * 25 asks for 3.
   */
  private calm(): void {
    if (this.value === 0) ncm.err('当前无需使用');
    else if (gd.bag.getCount(CURE, true) <= 0) gd.using.showLack(CURE);
    else
      uim.show(USE_ITEMS, new UIData(CURE, cm.global[Global.CALMING]?.value, Math.ceil(this.value / EACH)));
  }
}
