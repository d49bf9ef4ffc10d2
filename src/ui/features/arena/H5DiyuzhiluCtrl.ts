/*
 * Shows the top of the points ranking in gd.diyuzhilu next to the hero's own line and the time of
 * the event. Both come from one converted list, which is cut only for display.
 */
import { present } from '#logic/lists';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { eventTime } from '#ui/units/panels/ends';
import { ownRank } from '#ui/units/panels/Rank';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { placeOf } from './ranks';
import { YulanType } from './YulanCommonDialog';

const PRIZES = 763;
const EVENT = 18;
const MOST = 10;

/** The road to hell: the ten with the most points. */
export class H5DiyuzhiluCtrl extends SidePanel {
  protected override subjects = () => [gd.diyuzhilu, gd.serv];

  protected override content(): PanelContent {
    // Before the ranking has arrived the list is empty. ownRank below gets it uncut, so the hero's
    // entry is within reach even at place 11.
    const ranks = present(gd.diyuzhilu.diyuzhiluRankInfo?.jiFenRank ?? []).map(placeOf);
    return {
      title: '积分排行',
      help: 2762,
      prizes: () => uim.showOrHide(PRIZES, new UIData(YulanType.diyuzhilu)),
      lines: [eventTime(EVENT)],
      ranks: ranks.slice(0, MOST),
      own: ownRank(ranks, { name: gd.player.roleName, score: 0 }),
    };
  }
}
