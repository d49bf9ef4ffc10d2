/*
 * Shows how strength is divided between the two camps and lets a guild join one or leave. refr
 * notes the camp held and sends for news, and draw paints whatever gd.zhenying holds by then.
 * Nothing here changes the camp itself: join and leaveCamp only send requests, and the outcome is
 * seen as a changed chooseZhenYing at a later draw. When that value goes from none to some while
 * the page is open, draw hands over to welcome instead of painting.
 */
import { globalNumber } from '#logic/globals';
import { fullCamp, mayLead, toCamp } from '#logic/guild/camp';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { Lang } from '#logic/Lang';
import { itemCount } from '#logic/text/items';
import { serverNow } from '#logic/time/server';
import { ZhenyingModel } from '#net/models/ZhenyingModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, TipsManager, uim } from '#registry';
import { placeBeside } from '#ui/framework/tipOn';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { canPay } from '#ui/units/common/Act';
import { ask } from '#ui/units/common/ask';
import { rules } from '#ui/units/common/rules';

const CAMP = 723;
const [WELCOME, WORK] = [862, 801];
const [WAIT, PRICE] = [43170, 43191];
const [HELP, LEAVE] = [2786, 2788];
const [COPYING, SPYING] = [1, 3];
const GREEN = 0x28ef01;
const FULL = '饱和\n当前阵营处于饱和阶段，行会无法加入';

/** "1:02:03秒", without the hours and minutes that are none. */
export function waitText(milliseconds: number): string {
  // Rounding up comes before the split, so 59,200 ms becomes 60 seconds and reads 01:00秒 instead
  // of 60秒.
  const left = Math.ceil(milliseconds / 1000);
  const [hours, minutes, seconds] = [Math.floor(left / 3600), Math.floor(left / 60) % 60, left % 60];
  const pad = (value: number): string => String(value).padStart(2, '0');
  // The minutes depend on the hours as well: 3,601,000 ms must read 1:00:01秒, where the minutes
  // alone are 0 and would drop out.
  return `${hours > 0 ? `${hours}:` : ''}${hours + minutes > 0 ? `${pad(minutes)}:` : ''}${pad(seconds)}秒`;
}

/** The share of the first camp in percent. */
export function balance(): number {
  const { jingYun = 0, shenFeng = 0 } = gd.zhenying.ZYShiLiInfo ?? {};
  // Two empty camps would divide 0 by 0, so they count as even. The fraction is cut off: 2 against
  // 1 gives 66, and draw leaves the rest, 34, to the other side, so both add up to 100.
  return jingYun + shenFeng === 0 ? 50 : Math.trunc((100 * jingYun) / (jingYun + shenFeng));
}

/** The two camps, how strong they are, and the guild's choice between them. */
export class UnionCampPanel extends skinned(UIBase, 'UnionCampPanelSkin') {
  /** The camp when the page was last drawn: who gets one while he looks is led there. */
  private camp = 0;

  protected override myCreated(): void {
    this.bar.labelFunction = () => '';
    this.addAutoEventListener(() => this.join(1), this.btn_join1);
    this.addAutoEventListener(() => this.join(2), this.btn_join2);
    this.addAutoEventListener(() => this.leaveCamp(), this.btn_leave);
    this.addAutoEventListener(toCamp, this.btn_go);
    // The way to the work leads through the world.
    const open = (work: number) => () => {
      uim.hide(CAMP);
      uim.show(WORK, new UIData(null, work));
    };
    this.addAutoEventListener(open(COPYING), this.btn_copy);
    this.addAutoEventListener(open(SPYING), this.btn_spy);
    rules(this.btn_help, HELP);
    const badges = [
      [this.btn_full1, () => FULL],
      [this.btn_full2, () => FULL],
      [this.btn_weak1, () => this.weaknessText],
      [this.btn_weak2, () => this.weaknessText],
    ] as const;
    for (const [badge, text] of badges) {
      this.addAutoEventListener(() => {
        const { xx, yy, x } = placeBeside(badge);
        TipsManager.Instance.showTips(0, { text: text(), xx, yy }, 10, x);
      }, badge);
    }
  }

  protected override subjects = () => [gd.zhenying, gd.union, gd.angler];

  /**
   * The camp is noted before the request goes out, so a guild that already has one is not taken
   * for a newcomer by the next draw.
   */
  override refr(): void {
    this.camp = gd.zhenying.chooseZhenYing;
    ZhenyingModel.ins().send3();
  }

  /** What helps the members of the weaker camp. */
  private get weaknessText(): string {
    return cm.buff[gd.zhenying.ZYShiLiInfo?.buffer ?? 0]?.txt ?? '';
  }

  protected override draw(): void {
    const { chooseZhenYing, ZYShiLiInfo } = gd.zhenying;
    if (!this.camp && chooseZhenYing) return this.welcome();
    // Storing 0 matters too: after a guild has left, the next camp it gets counts as new again.
    this.camp = chooseZhenYing;
    const share = balance();
    this.bar.value = share;
    this.txt_share1.text = `${share}%`;
    this.txt_share2.text = `${100 - share}%`;
    const full = fullCamp();
    this.btn_join1.label = full === 1 ? '已饱和' : '飞升成仙';
    this.btn_join2.label = full === 2 ? '已饱和' : '轮回入魔';
    const calls = gd.rewardDots.union_zhenying === 1;
    this.updateHint(this.btn_join1, calls && full !== 1);
    this.updateHint(this.btn_join2, calls && full !== 2);
    this.btn_full1.visible = full === 1;
    this.btn_full2.visible = full === 2;
    const { jingYun = 0, shenFeng = 0, buffer = 0 } = ZYShiLiInfo ?? {};
    this.btn_weak1.visible = shenFeng > jingYun && buffer !== 0;
    this.btn_weak2.visible = jingYun > shenFeng && buffer !== 0;
    this.btn_join1.visible = this.btn_join2.visible = !chooseZhenYing;
    this.grp_chosen.visible = chooseZhenYing > 0;
    this.img_own1.visible = chooseZhenYing === 1;
    this.img_own2.visible = chooseZhenYing === 2;
  }

  /** The guild has just joined: its members meet in the camp. */
  private welcome(): void {
    // Set first, so a further draw finds a camp here and doesn't lead the player away a second
    // time.
    this.camp = gd.zhenying.chooseZhenYing;
    toCamp();
    uim.show(WELCOME);
  }

  /**
   * A full camp turns everybody away before rank is looked at, and rank comes before the wait. The
   * second argument of send1 tells the two ways apart: 0 joins without paying, 1 pays to skip the
   * wait.
   */
  private join(camp: 1 | 2): void {
    if (fullCamp() === camp) return ncm.err('当前阵营处于饱和状态，无法加入');
    if (!gd.zhenying.ZYShiLiInfo || !mayLead())
      return ncm.err('当前权限不足，只有行会会长和副会长才可以选择阵营');
    // All in milliseconds: with a wait of 600,000 and an exit 1,000 ago, 599,000 are left and the
    // question says 09:59秒.
    const wait = gd.zhenying.lastExit + globalNumber(WAIT) - serverNow();
    if (gd.zhenying.lastExit <= 0 || wait <= 0) return ZhenyingModel.ins().send1(camp, 0);
    const { itemId, count } = itemCount(cm.global[PRICE]?.value) ?? { itemId: 0, count: 0 };
    const price = Html.str(count + nameOf(itemId), GREEN);
    const question = `距离上次退出阵营CD还有${waitText(wait)}，消耗${price}可立即加入阵营!`;
    // Who only waits needs no money: he hears how long before anybody looks into his purse.
    const run = (): unknown => canPay(`${itemId}#${count}`) && ZhenyingModel.ins().send1(camp, 1);
    ask(question, run, ['取 消', '确 认']);
  }

  /**
   * Camp 0 in send1 stands for none. The window closes right after the request, without waiting
   * for an answer.
   */
  private leaveCamp(): void {
    if (!mayLead()) return ncm.err('当前权限不足，只有行会会长和副会长才可以选择阵营');
    const run = (): void => {
      ZhenyingModel.ins().send1(0, 0);
      uim.hide(CAMP);
    };
    ask(Lang.getId(LEAVE), run, ['取 消', '确 认']);
  }
}
