/*
 * Shows the story text of the current map and, where an end time is known, a countdown above it.
 */
import { Lang } from '#logic/Lang';
import { gd } from '#registry';
import { placeName } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/**
 * Map 177003 tells text 3105; a map without an entry falls back to `FIRST_STORY`.
 */
const stories: Readonly<Record<number, number | undefined>> = { 177002: 3104, 177003: 3105 };
const FIRST_STORY = 3103;

/** A hidden map: what is said of it, and how long it stays open. */
export class H5YinCangDiTu extends SidePanel {
  protected override subjects = () => [gd.player, gd.times];

  protected override content(): PanelContent {
    const { curMapId } = gd.map;
    // Undefined or 0 drops the countdown line.
    const end = gd.times.mapEndTime[curMapId];
    return {
      title: placeName(),
      lines: [
        ...(end ? [{ text: '倒计时: ', until: end }] : []),
        Lang.getId(stories[curMapId] ?? FIRST_STORY),
      ],
    };
  }
}
