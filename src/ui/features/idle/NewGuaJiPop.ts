/*
 * Shows points that grow with time, trades them for a reward and lists in a second window what was
 * won. While the page is open, a timer keeps asking for the points and `draw` rebuilds the page
 * from `gd.newGuaji`; between redraws the countdown rewrites just the line of the card. Whether
 * the card has time left decides the cap, the rates and the pay button. Timer and countdown are
 * both ended in `closed`.
 */
import { checkCondition } from '#logic/conditions/check';
import { globalNumber, IdleRule } from '#logic/globals';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { present } from '#logic/lists';
import { toPay } from '#logic/host/pay';
import { inOrder } from '#logic/rows';
import { isOn, sendSetting } from '#logic/settings';
import { fields, numbers } from '#logic/text/joined';
import { Countdown } from '#logic/time/Countdown';
import { countdownText } from '#logic/time/countdownText';
import { DAY_SECONDS } from '#logic/time/server';
import { GuajiModel } from '#net/models/GuajiModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIBase } from '#ui/framework/UIBase';
import { rules } from '#ui/units/common/rules';
import { rewardCells } from '#ui/units/rewardCells';

const [ABOUT, ABOUT_CARD] = [3307, 3309];
/** The player's setting: the page opens by itself when a reward waits. */
const OPENS_BY_ITSELF = 3024;
/**
 * The seconds between two requests when the rates name none.
 */
const MINUTE = 60;

const text = (id: number): string => String(cm.global[id]?.value ?? '');

/** The reward of a tier that the hero has reached: 1 is that of the card. */
const tierReward = (card: number): string =>
  inOrder(cm.guajiReward).findLast(({ yueka, condition }) => yueka === card && checkCondition(condition))
    ?.rewardShow ?? '';

/** Points for being in the game, the rewards that they buy, and the card that brings more of both. */
export class NewGuaJiPop extends skinned(UIBase, 'NewGuaJiSkin') {
  protected override subjects = () => [gd.newGuaji, gd.player, gd.setting];
  private stopAsking?: (() => void) | undefined;
  private readonly countdown = new Countdown(
    this,
    (left) => this.writeTime(left),
    () => this.redraw(),
  );

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_reward, () => this.claim());
    onTap(this.btn_pay, () => {
      if (gd.newGuaji.guajiMonthCardTime > 0) ncm.err('已开通');
      else toPay(globalNumber(IdleRule.CARD));
    });
    rules(this.btn_desc, ABOUT);
    this.checkBox.onChange((on) => sendSetting(OPENS_BY_ITSELF, { state: on, state1: false, value: 0 }));
  }

  override refr(): void {
    super.refr();
    // A page opened with data switches its own setting on.
    if (this.opd.data) sendSetting(OPENS_BY_ITSELF, { state: true, state1: false, value: 0 });
    // The points grow while he looks on.
    const [seconds = MINUTE] = numbers(text(IdleRule.RATES), '#');
    // Another `refr` would otherwise leave the earlier timer running beside the new one.
    this.stopAsking?.();
    // The interval is the first number of the rates: `60#10&120#10` asks every 60 seconds.
    this.stopAsking = clock.every(seconds * 1000, () => GuajiModel.ins().send1(), this);
    // Asks once at once, as the timer would let a whole interval pass first.
    GuajiModel.ins().send1();
  }

  private get points(): number {
    return gd.newGuaji.newGuajiData?.activePoint ?? 0;
  }

  private claim(): void {
    if (this.points >= globalNumber(IdleRule.PRICE)) GuajiModel.ins().send2();
    else ncm.err('您的活跃点不足，无法领取');
  }

  protected override draw(): void {
    const { newGuaji } = gd;
    const hasCard = newGuaji.guajiMonthCardTime > 0;
    const price = globalNumber(IdleRule.PRICE);
    // Both lists are filled whether or not the player has the card, so he can compare.
    // `tierReward` takes the last row in order that he has reached; with none the text is empty.
    this.list_reward.show(rewardCells(tierReward(0)));
    this.list_card.show(rewardCells(tierReward(1)));
    // The 1 stands in for a missing cap, so that the bar never has a maximum of 0.
    this.bar.maximum = globalNumber(hasCard ? IdleRule.CARD_CAP : IdleRule.CAP) || 1;
    this.bar.value = Math.min(this.points, this.bar.maximum);
    // Counts from all points, not from the value cut for the bar: 250 points at a price of 100
    // make 2. The 1 prevents a division by zero.
    this.txt_point.text = `现在可领取${Math.floor(this.points / (price || 1))}次`;
    this.txt_point.textStyle = this.points >= price ? 'good' : 'bad';
    this.txt_price.text = `满${price}点可领取一次`;
    // The online rate stands before the `&`, the offline one after it, each as seconds and points:
    // `60#20&120#20` gives `1分20点` and `2分20点`.
    const [online, offline] = fields(text(hasCard ? IdleRule.CARD_RATES : IdleRule.RATES), '&').map(
      (rate) => {
        const [seconds = 0, points = 0] = numbers(rate);
        return `${seconds / 60}分${points}点`;
      },
    );
    this.txt_online.text = `在线时每${online ?? ''}`;
    this.txt_offline.text = `离线时每${offline ?? ''}`;
    this.txt_desc.textFlow = Html.toEle(Lang.getId(ABOUT));
    this.txt_card_desc.textFlow = Html.toEle(Lang.getId(ABOUT_CARD));
    this.txt_state.text = hasCard ? '已激活' : '未激活';
    this.txt_state.textStyle = hasCard ? 'good' : 'bad';
    this.btn_pay.visible = !hasCard;
    this.btn_pay.label = `￥${cm.recharge[globalNumber(IdleRule.CARD)]?.rmb ?? 0}`;
    this.icon.data = GridFactory.createItemGridVo(globalNumber(IdleRule.CARD_ITEM), null, 1);
    this.checkBox.selected = isOn(OPENS_BY_ITSELF);
    this.updateHint(this.btn_reward, newGuaji.guajiRedPoint);
    // Stopped first on each redraw, so that no earlier countdown goes on writing once the card has
    // run out.
    this.countdown.stop();
    if (hasCard) this.countdown.start(newGuaji.newGuajiData?.privilegeEndTime ?? 0);
    else this.writeTime(0);
  }

  /**
   * Any rest up to a day is told as one day, so 86000 seconds read `1天`. Longer rests get two
   * units, and 0 clears the line.
   */
  private writeTime(left: number): void {
    const time = left <= DAY_SECONDS ? '1天' : countdownText(left, { units: 2 });
    this.txt_leaveTime.text = left > 0 ? `月卡剩余${time}` : '';
  }

  protected override closed(): void {
    super.closed();
    this.stopAsking?.();
    this.countdown.stop();
  }
}

/** What the points have brought. */
export class NewGuaJiRewardPop extends skinned(PopUpBase, 'NewGuaJiRewardSkin') {
  override readonly showsGains = true;

  protected override subjects = () => [gd.newGuaji];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_ok, () => this.closeUI());
  }

  protected override draw(): void {
    const won = present(gd.newGuaji.newGuajiReward);
    // `rewardCells` reads text, so a gain is written as `302#2` first; the slice keeps one cell
    // for each.
    this.list.show(won.flatMap(({ itemId, count }) => rewardCells(`${itemId}#${count}`).slice(0, 1)));
  }
}
