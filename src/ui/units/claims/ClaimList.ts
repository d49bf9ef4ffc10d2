import type { Claim } from '#data/shapes/claims';
import type { ItemRenderer } from '#platform/controls/ItemRenderer';
import { List } from '#platform/controls/List';
import type { Layout } from '#platform/ui/layout/Layout';
import { ClaimView } from './ClaimView';

/** Claims below each other, in the order in which they are given: `<ClaimList name="list" itemRendererSkinName="DayCardSkin"/>`. */
export class ClaimList extends List<Claim> {
  constructor(layout?: Layout) {
    super(layout);
    this.itemRenderer = ClaimView;
  }

  protected override createRow(): ItemRenderer<Claim> {
    const row = super.createRow();
    row.skinName ??= 'ClaimRowSkin';
    return row;
  }
}
