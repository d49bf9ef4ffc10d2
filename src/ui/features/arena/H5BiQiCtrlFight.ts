/*
 * Lists the points of both sides beside the map, redrawn from gd.biqi, with a button that toggles
 * the prize window.
 */
import { gd, uim } from '#registry';
import { ownRank } from '#ui/units/panels/Rank';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { buffTime } from './buffTime';

const PRIZES = 616;

/** The battle of two sides: who has how many points. */
export class H5BiQiCtrlFight extends SidePanel {
  protected override subjects = () => [gd.biqi];

  protected override content(): PanelContent {
    const { biqiRankData, biqiScore } = gd.biqi;
    // The ranking can have empty places, which flatMap drops while it marks the hero's entry.
    const ranks = biqiRankData.flatMap((entry) => (entry ? { ...entry, own: entry.self === 1 } : []));
    return {
      title: '积分排行',
      help: 2627,
      prizes: () => uim.showOrHide(PRIZES),
      lines: buffTime(),
      ranks,
      own: { ...ownRank(ranks, { name: '' }), name: gd.player.roleName, score: biqiScore },
    };
  }

  override dispose(): void {
    super.dispose();
    // The prize window was opened from here, so it closes with the panel.
    uim.hide(PRIZES);
  }
}
