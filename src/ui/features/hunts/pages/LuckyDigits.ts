/*
 * Shows the digits a player has collected, the chance they give, and a gift pack on offer.
 * `refr()` asks for the gift info and the record of digits; `draw()` reads `luckyDuoKuiData` for
 * lanterns, chance and lucky digit, and picks the pack from the prize's row. The record may belong
 * to another activity, so its `activityId` is compared with the row first.
 */
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { UIData } from '#ui/framework/UIData';
import { giftOffer } from '#ui/units/offers/gifts';
import { rewardCells } from '#ui/units/rewardCells';

/** So many digits win for certain; each is worth so many percent before. */
const [ALL, PERCENT] = [9, 11];
const [TIP, MORE] = [3320, 3321];

/** A digit on a lantern; none: it is dark. */
class DigitLantern extends skinned(ItemRenderer<{ digit: number | undefined }>, 'DigitLanternSkin') {
  protected override dataChanged(): void {
    const { digit } = this.data ?? {};
    this.txt_digit.text = digit ?? '';
    // Compared with `undefined`, so that the digit 0 still lights its lantern.
    this.img_light.visible = digit !== undefined;
    this.img_lantern.alpha = digit === undefined ? 0.45 : 1;
  }
}

/** Digits are collected: the more, the likelier the prize of the day. */
export class LuckyDigits extends skinned(ActivityPage, 'LuckyDigitsSkin') {
  static readonly showTypes = [53001];
  protected override subjects = () => [gd.draws, gd.gifts];

  private get prize() {
    return cm.luckyReward[this.row.id]?.[0];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = DigitLantern;
    this.item_lucky.data = rewardCells(this.prize?.luckyReward)[0] ?? null;
    this.txt_prize_tip_0.textFlow = Html.toEle(Lang.getId(TIP));
    this.txt_prize_tip_1.textFlow = Html.toEle(Lang.getId(MORE));
    // "open|window|page|part"
    this.txt_prize_tip_1.onLink((link) => {
      // "event:open|520|7|2" opens window 520 with "7" and "2" as strings.
      const [kind, id, ...args] = link.replace('event:', '').split('|');
      if (kind === 'open') uim.show(Number(id), new UIData(null, ...args));
    });
  }

  override refr(): void {
    super.refr();
    gd.gifts.reqTongYongGiftInfo(this.row.id);
    ActivityModel.ins().send318(this.row.id);
  }

  protected override draw(): void {
    const record = gd.draws.luckyDuoKuiData;
    const { playerNums = [], luckyNum = 0 } = record?.activityId === this.row.id ? record : {};
    // Nine lanterns in any case; those past the last digit get `undefined` and stay dark.
    this.list.show(Array.from({ length: ALL }, (_, i) => ({ digit: playerNums[i] })));
    // Four digits give 44%, eight give 88%; the ninth makes it 100, where multiplying would give
    // 99.
    const chance = playerNums.length >= ALL ? 100 : PERCENT * playerNums.length;
    this.txt_prize_rate.text = `当前中奖概率:${chance}%`;
    this.txt_cur_lucky_num.text = `本期幸运数字:${luckyNum || '?'}`;
    const packs = numbers(this.prize?.giftId).flatMap((id) => cm.tongyong[id] ?? []);
    // The first pack whose condition holds wins; with none the offer is hidden.
    const pack = packs.find(({ show }) => checkCondition(show));
    this.pack.visible = !!pack;
    if (pack) this.pack.data = { ...giftOffer(pack), title: '幸运礼包', period: '今日' };
  }
}
