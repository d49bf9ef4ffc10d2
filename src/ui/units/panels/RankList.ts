import type { ItemRenderer } from '#platform/controls/ItemRenderer';
import { List } from '#platform/controls/List';
import type { Layout } from '#platform/ui/layout/Layout';
import { type Rank, ranked } from './Rank';
import { RankRow } from './RankRow';

/** A ranking: `<RankList name="ranks" itemRendererSkinName="PrizeRankSkin"/>`. The own place stands in a `RankRow` below. */
export class RankList extends List<Rank> {
  constructor(layout?: Layout) {
    super(layout);
    this.itemRenderer = RankRow;
  }

  /** In any order. */
  override show(ranks: readonly Rank[]): void {
    super.show(ranked(ranks));
  }

  protected override createRow(): ItemRenderer<Rank> {
    const row = super.createRow();
    row.skinName ??= 'RankRowSkin';
    return row;
  }
}
