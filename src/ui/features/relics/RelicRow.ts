/*
 * Draws a growth line as the parent row does and then sets its stars; the cast checks nothing, so
 * the page must hand over lines that carry `stars`.
 */
import { skinned } from '#platform/ui/skin/skinned';
import { type GrowthLine, GrowthRow } from '#ui/units/growth/GrowthPage';

export interface RelicLine extends GrowthLine {
  stars: number;
}

/** A relic with its stars. */
export class RelicRow extends skinned(GrowthRow, 'RelicRowSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    if (this.data) this.stars.show((this.data as unknown as RelicLine).stars);
  }
}
