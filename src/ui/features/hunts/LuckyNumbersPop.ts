/*
 * Shows either the player's own lucky numbers or the prizes with their winners, as two pages of
 * one popup. Both rest on the list of drawn numbers in gd.draws: PLACES maps a position in that
 * list to a prize, rankOf goes from number to prize for the medals and the sorting, and PrizeCard
 * goes from prize to winners. The radio buttons are hidden, so the page is settled by whoever
 * opens the window.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { follow } from '#logic/links';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { minutesToday } from '#logic/time/server';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { rewardCells } from '#ui/units/rewardCells';

/** The winners of each prize, by their places among the numbers that were drawn. */
const PLACES: Readonly<Record<number, readonly number[] | undefined>> = { 1: [0], 2: [1, 2], 3: [3, 4, 5] };
/** The minute from which on the winners are known. */
const EVENING = 1200;
const [NUMBERS, HUB] = [391, 536];

/**
 * Before the draw info has arrived this is an empty list, which PrizeCard shows as not drawn yet.
 */
const drawn = () => present(gd.draws.tianXuanInfo?.bigRewardNums ?? []);

/** The prize that a number has won; 0 for none. */
function rankOf(number: number): number {
  // The third number drawn has place 2, which lies in [1, 2], so its rank is 2. A number that
  // wasn't drawn gets place -1, which is in no list, and ends as 0.
  const place = drawn().findIndex(({ num }) => num === number);
  return Number(Object.keys(PLACES).find((rank) => PLACES[Number(rank)]?.includes(place)) ?? 0);
}

class NumberCell extends skinned(ItemRenderer<number>, 'LuckyNumberSkin') {
  protected override dataChanged(): void {
    const rank = rankOf(this.data ?? 0);
    this.txt_num.text = this.data ?? '';
    this.img_rank.source = rank ? `medal_${rank}` : null;
  }
}

/** The player's numbers: in the evening those that have won stand first. */
class OwnNumbers extends skinned(UIBase, 'OwnNumbersSkin') {
  protected override subjects = () => [gd.draws];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = NumberCell;
    onTap(this.btn_buy, () => {
      const { group = 0, id = 0 } = gd.hubs.tianXuanActCfg ?? {};
      // This window is closed before the link leads to the hub; without a configured activity the
      // link carries 0 for group and id.
      uim.hide(NUMBERS);
      follow(`1#${HUB}#${group}#${id}`);
    });
  }

  protected override draw(): void {
    const { selfNums = [] } = gd.draws.tianXuanInfo ?? {};
    const isEvening = minutesToday() > EVENING;
    // Winners get 0 and the rest 1, so they sort ahead. With 3, 7 and 12 where 12 has won, the
    // evening order is 12, 3, 7; earlier in the day it is 3, 7, 12.
    const first = (number: number) => (isEvening && rankOf(number) > 0 ? 0 : 1);
    // toSorted works on a copy, so the numbers kept in gd.draws stay in their own order.
    this.list.show(selfNums.toSorted((a, b) => first(a) - first(b) || a - b));
    this.txt_own.visible = selfNums.length > 0;
    this.grp_buy.visible = selfNums.length === 0;
  }
}

/** A prize and who has won it. */
class PrizeCard extends skinned(ItemRenderer<RowOf<'tianXuanZhiZi'>>, 'NumberPrizeSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { index, reward } = this.data;
    this.img_rank.source = `medal_${index}`;
    // Prizes are numbered from 1, so the empty first entry only fills place 0.
    this.txt_title.text = ['', '一等奖', '二等奖', '三等奖'][index] ?? '';
    this.rewards.show(rewardCells(reward));
    const all = drawn();
    // Places beyond the end of the list drop out: with four numbers drawn, the third prize shows
    // just the one at place 3.
    const winners = (PLACES[index] ?? []).flatMap((place) => all[place] ?? []);
    this.txt_num.text = all.length > 0 ? winners.map(({ num }) => num).join('　') : '暂未开奖';
    this.txt_name.text = all.length > 0 ? winners.map(({ name }) => name || '无').join('\n') : '虚位以待';
  }
}

class NumberPrizes extends skinned(UIBase, 'NumberPrizesSkin') {
  protected override subjects = () => [];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = PrizeCard;
  }

  protected override draw(): void {
    this.list.show(inOrder(cm.tianXuanZhiZi).filter(({ openConditions }) => checkCondition(openConditions)));
  }
}

/** The player's lucky numbers, or the prizes with their winners: whoever opens it says which. */
export class LuckyNumbersPop extends PopCommon {
  override radioName = ['我的数字', '天选之子'];
  override pages = [OwnNumbers, NumberPrizes];

  override refr(): void {
    super.refr();
    if (this.radioList) this.radioList.visible = false;
  }

  override onRadioSelected(index: number): void {
    super.onRadioSelected(index);
    // Comes after the base method so that this title stands on both pages.
    this.setLabelTitle('天选之子');
  }
}
