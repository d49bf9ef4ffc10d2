/*
 * Lists the relics and draws the chosen one, as the common ground of the star page and the level
 * page. Name, item and faintness come from the star track, so a relic looks activated or not by
 * its stars on either page. The subclasses spread these lines and figures and add their own
 * fields, so a field changed here reaches both.
 */
import { RelicTrack } from '#config/rows/shengqi';
import { ARTIFACTS } from '#data/relics/ShengQiBase';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import type { Observable } from '#ui/framework/Bindings';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';

const STARS = RelicTrack.STARS;
/** The hero's own relics, for the tooltip. */
const OWN_RELIC = 43;

/** The relics, of which the chosen one floats over its altar. */
export class RelicPage extends skinned(FigurePage, 'RelicPageSkin') {
  protected override subjects: () => readonly Observable[] = () => [gd.shengqi, gd.bag];
  /**
   * A group without a row in the star track is left out of the list, and the order of ARTIFACTS is
   * kept.
   */
  protected override keys = () => ARTIFACTS.filter((group) => gd.shengqi.rowOf(STARS, group));

  protected override lineOf(group: number): GrowthLine {
    const row = gd.shengqi.rowOf(STARS, group);
    return { name: row?.name ?? '', item: row?.items, faint: !gd.shengqi.checkIsActivate(STARS, group) };
  }

  protected override figureOf(group: number): Figure {
    const row = gd.shengqi.rowOf(STARS, group);
    return {
      name: row?.name ?? '',
      picture: `relic_${group}`,
      faint: !gd.shengqi.checkIsActivate(STARS, group),
      item: { id: row?.items ?? 0, from: OWN_RELIC },
    };
  }
}
