/*
 * Draws a relic's slot with its level in the corner and its stars below. The origin in the cell's
 * data chooses whose relics are asked, and the slot's index serves as the relic's group.
 */
import { RelicTrack } from '#config/rows/shengqi';
import type { GridData } from '#logic/items/GridData';
import { Label } from '#platform/ui/Label';
import { gd } from '#registry';
import { EquipItemRender } from '#ui/framework/cells/EquipItemRender';
import { StarStrip } from '#ui/units/growth/StarStrip';

const { LEVELS, STARS } = RelicTrack;
/** Where the hero's own relics stand. */
export const OWN_RELICS = 43;

/** The slot of a relic, with the level and the stars that it has reached. */
export class RelicCell extends EquipItemRender {
  private readonly level = this.addChild(new Label());
  private readonly stars = this.addChild(new StarStrip());

  constructor() {
    super();
    Object.assign(this.level, { textStyle: 'count', right: 4, top: 2 });
    Object.assign(this.stars, { size: 12, horizontalCenter: 0, y: 64 });
  }

  protected override dataChanged(): void {
    super.dataChanged();
    // The base constructor may set data before the fields of this class exist, and then there is
    // nothing to fill.
    if (!this.stars) return;
    const { config, index: group = 0, from } = (this.data as GridData | null) ?? {};
    // Any origin other than OWN_RELICS means the viewed player. An empty cell ends up there too,
    // but without config its text is blank and its stars are hidden.
    const relics = from === OWN_RELICS ? gd.shengqi : gd.shengqiOther;
    const level = relics.isShengJiByGroupId(LEVELS, group) ? relics.rowOf(LEVELS, group)?.level : undefined;
    // Level 0 is written as +0; an undefined level leaves the corner blank.
    this.level.text = config && level !== undefined ? `+${level}` : '';
    this.stars.visible = !!config;
    if (config) this.stars.show(relics.rowOf(STARS, group)?.rank ?? 0);
  }
}
