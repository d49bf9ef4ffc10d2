import { Html } from '#logic/Html';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import type { Label } from '#platform/ui/Label';
import type { Picture } from '#platform/ui/Picture';
import type { ItemStrip } from '../ItemStrip';
import { rewardCells } from '../rewardCells';
import type { Rank } from './Rank';

const MEDALS = 3;

/**
 * A place of a ranking: a medal or a number, who holds it, his score. It fills what its skin has:
 * `<RankRow name="own" skinName="OwnRankSkin"/>`, and `own.data` is a `Rank`.
 */
export class RankRow extends ItemRenderer<Rank> {
  declare readonly txt_rank?: Label;
  declare readonly img_rank?: Picture;
  declare readonly txt_name?: Label;
  declare readonly txt_score?: Label;
  declare readonly rewards?: ItemStrip;

  protected override dataChanged(): void {
    if (!this.data) return;
    const { rank, place, name, need, score = '', own, reward } = this.data;
    const hasMedal = !!rank && rank <= MEDALS && !place;
    const number = hasMedal ? '' : (place ?? (rank === 0 ? '未上榜' : rank));
    if (this.img_rank)
      Object.assign(this.img_rank, { source: hasMedal ? `medal_${rank}` : '', visible: hasMedal });
    if (this.txt_rank) Object.assign(this.txt_rank, { text: number, visible: !hasMedal });
    if (this.txt_name) {
      this.txt_name.textStyle = own ? 'good' : name ? 'text' : 'hint';
      if (name) this.txt_name.text = name;
      else this.txt_name.textFlow = Html.toEle(need);
    }
    // Without a score the name stands in the middle of its row.
    if (this.txt_score) Object.assign(this.txt_score, { text: score, visible: score !== '' });
    this.rewards?.show(rewardCells(reward ?? ''));
  }
}
