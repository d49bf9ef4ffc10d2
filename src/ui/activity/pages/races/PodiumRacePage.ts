/*
 * Shows a recharge race with its first three on a podium, their prizes, and the player's own sum
 * and place. Opening the page asks for the ranking, and draw runs on what gd.races holds by then.
 * The whole ranking opens in a window that goes when the page does.
 */
import { Html } from '#logic/Html';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { ranking } from '#ui/units/races/ranking';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

const RANKING = 753;
const NUMERALS = '一二三四五六七八九十';

function ownPlace(rank = 0): string {
  // Rank 3 reads 第三名. Rank 11 is past the numerals and reads 未上榜, but with 4013 like a placed one,
  // while 0 or no rank gets 4012.
  if (rank > 0 && rank <= NUMERALS.length) return Html.str1(`第${NUMERALS[rank - 1]}名`, 4013);
  return Html.str1('未上榜', rank > 0 ? 4013 : 4012);
}

/** A race of recharges: the first three on their podium. */
export class PodiumRacePage extends skinned(ActivityPage, 'PodiumRacePageSkin') {
  static readonly showTypes = [405];
  protected override subjects = () => [gd.races];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_rank, () => uim.show(RANKING, new UIData(this.row)));
    this.own(() => uim.hide(RANKING));
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send27(this.row.id);
    this.txt_note.textFlow = Html.toEle(this.row.timeText);
  }

  protected override draw(): void {
    const { row } = this;
    const { told, own, at } = ranking(row);
    const places = [
      [this.first, this.prize1, told?.firstRoleBean],
      [this.second, this.prize2, told?.secondRoleBean],
      [this.third, this.prize3, told?.thirdRoleBean],
    ] as const;
    for (const [i, [podium, prize, dress]] of places.entries()) {
      podium.show({ rank: i + 1, name: at(i + 1)?.roleName, dress });
      // Ranks start at 1, the prize rows at 0.
      prize.show(rewardCells(cm.activityranks[row.id]?.[i]?.showReward));
    }
    // The sum is kept in hundredths: 600 shows as 6元. Without an entry it is 0.
    const paid = (gd.races.activityRankMyData[row.group]?.[row.id] ?? 0) / 100;
    this.txt_mine.text = `当前充值金额：${paid}元`;
    this.txt_rank.textFlow = Html.toEle(`我的排名：（${ownPlace(own?.rank)}）`);
  }
}
