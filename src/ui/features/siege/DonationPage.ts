/*
 * Lets the hero give talismans for the castle and shows the top givers and the milestones of a
 * lifetime. A refresh asks the server for the state, and draw paints what gd.kuafusbk then holds.
 * A donation sends just the amount; the page doesn't count it up itself, so new totals appear with
 * new data.
 */
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { fields, toNumber } from '#logic/text/joined';
import { ShachengjuanxianModel } from '#net/models/ShachengjuanxianModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { canPay } from '#ui/units/common/Act';
import type { Rank } from '#ui/units/panels/Rank';

export const DONATIONS = 86;
const MONEY = 2;
const [GREETING, EXPLANATION] = [2715, 2716];
const LEAST = 42967;
const PLACES = 5;
const [RANK, MILESTONE] = [1, 2];
/** A sum of a lifetime above which players aren't told how much exactly. */
const GENEROUS = 50_000;

/**
 * Each item id in show4 becomes one piece, so "5#6" turns into "5#1&6#1", the form in which the
 * ranks take a reward.
 */
const rewardOf = (place: number): string => {
  const row = inOrder(cm.shaChengJuanXian).find(
    ({ type, activityId, rank }) => type === RANK && activityId === DONATIONS && rank === place,
  );
  return fields(row?.show4)
    .map((itemId) => `${itemId}#1`)
    .join('&');
};

/** Talismans given for the castle: who gave most, and what a lifetime of gifts earns. */
export class DonationPage extends skinned(UIBase, 'DonationPageSkin') {
  protected override subjects = () => [gd.kuafusbk];

  protected override myCreated(): void {
    super.myCreated();
    this.text_num.restrict = '0-9';
    this.held.show(MONEY);
    onTap(this.btn_juanZeng, () => this.donate());
    // All three buttons flip the same panel, so one opens it and any of them closes it again. A
    // refresh starts with it closed.
    for (const button of [this.btn_leiJi, this.btn_close, this.btn_ok]) {
      onTap(button, () => void (this.group_leiJi.visible = !this.group_leiJi.visible));
    }
  }

  override refr(): void {
    super.refr();
    this.group_leiJi.visible = false;
    this.label_shuoMing.textFlow = Html.toEle(Lang.getId(GREETING));
    this.label_description.textFlow = Html.toEle(Lang.getId(EXPLANATION));
    ShachengjuanxianModel.ins().send2(DONATIONS);
  }

  private donate(): void {
    const amount = toNumber(this.text_num.text);
    // The field takes digits only, but 0 still has to be turned away here.
    if (!Number.isInteger(amount) || amount <= 0) return ncm.err('请输入捐献数量');
    // When the hero can't pay, the amount stays in the field; it is cleared after sending.
    if (!canPay(`${MONEY}#${amount}`)) return;
    ShachengjuanxianModel.ins().send1(DONATIONS, amount);
    this.text_num.text = '';
  }

  protected override draw(): void {
    const { count, oldcount, shaChengJuanXianBean } = gd.kuafusbk.resShaChengJuanXianInfoMessage;
    const least = cm.global[LEAST]?.value ?? '3000';
    this.label_leiJi.text = count > 0 ? `您已累计捐献${count}灵符` : `第一次至少捐赠${least}灵符`;
    // Exactly 50000 is still shown as a number; from 50001 on the general sentence is used.
    this.label_leiJiMessage.textFlow = Html.toEle(
      oldcount > GENEROUS
        ? '您当前终身累计捐献金额超过5万灵符'
        : `您当前终身累计捐献金额为:${Html.str(oldcount, 0x28ef01)}灵符`,
    );
    const donors = present(shaChengJuanXianBean).toSorted((a, b) => a.rank - b.rank);
    // Five places are drawn even with fewer donors; an empty one shows 暂无 and 0 but keeps its
    // reward. The number shown is the position after sorting, not the donor's own rank.
    this.ranks.show(
      Array.from({ length: PLACES }, (_, place): Rank => {
        const donor = donors[place];
        return {
          rank: place + 1,
          name: donor?.name ?? '暂无',
          score: donor?.count ?? 0,
          own: !!donor?.uid.equals(gd.player.uid),
          reward: rewardOf(place + 1),
        };
      }),
    );
    const goals = inOrder(cm.shaChengJuanXian).filter(({ type }) => type === MILESTONE);
    const marks = [this.mark0, this.mark1, this.mark2, this.mark3];
    // Goals go up from the smallest and fill the four marks in turn; further goals are left out.
    // Reaching a goal exactly counts.
    for (const [place, { goal, buffid }] of goals.toSorted((a, b) => a.goal - b.goal).entries()) {
      const mark = marks[place];
      if (!mark) break;
      const isReached = oldcount >= goal;
      mark.textStyle = isReached ? 'good' : 'hint';
      mark.text = `${isReached ? '✓ ' : ''}${Html.numToWan(goal)}灵符　${cm.buff[buffid]?.name ?? ''}`;
    }
  }
}
