/*
 * Builds the side panel of the guild's treasure ground from the clock, a fixed language text and
 * item cells for the ids in a global setting.
 */
import { Global } from '#logic/globals';
import { BoxUtil } from '#logic/items/BoxUtil';
import { Lang } from '#logic/Lang';
import { fields } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { instanceTime, placeName } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const STORY = 2800;

/** The treasure ground of a guild: what can be found there. */
export class H5HomeUnionBaoDi extends SidePanel {
  protected override subjects = () => [gd.running];

  protected override content(): PanelContent {
    // Each id gets a count of one, so the ids 5 and 7 reach BoxUtil as 5#1&7#1.
    const items = fields(cm.global[Global.GUILD_TREASURES]?.value).map((itemId) => `${itemId}#1`);
    return {
      title: placeName(),
      lines: [instanceTime('挑战剩余时间：'), Lang.getId(STORY)],
      items: BoxUtil.getItem(items.join('&')),
    };
  }
}
