/*
 * Puts together the relic window from pages that live in other files, and gives their tabs labels
 * and dots. Everything meets in the page number: labels are found by position, pages and dots by
 * key. A number changed in RelicPages therefore has to be followed by the order of the labels, and
 * links that name a page by number depend on it too.
 */
import { cm, gd, type WindowArgs } from '#registry';
import { StoneDig } from '../hunts/StoneDig';
import { YongChuangTianGuanPanel } from '#ui/features/towers/YongChuangTianGuanPanel';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { HolyStonePage } from './HolyStonePage';
import { MingWenPanel } from './MingWenPanel';
import { RelicCastingPage } from './RelicCastingPage';
import { RelicLevelPage } from './RelicLevelPage';
import { RelicStarPage } from './RelicStarPage';
import { RelicTemperingPage } from './RelicTemperingPage';
import { XinfaPanel } from './XinfaPanel';

/** The pages of the relic window. */
export const RelicPages = {
  STARS: 0,
  TRIAL: 1,
  INSCRIPTIONS: 2,
  SOURCE_STONES: 3,
  LEVELS: 4,
  HOLY_STONES: 5,
  CASTING: 6,
  TEMPERING: 7,
  SOUL_STONES: 8,
} as const;

/**
 * The row of cm.activitys for the source stones; the tab's dot and the page's data must use the
 * same one.
 */
const DIGGING = 280023;

/** The relic window. */
export class ShengQiPop extends PopCommon {
  /**
   * The place in the list is the page number: the fifth label, 强化, stands at 4, which is LEVELS.
   */
  override radioName = ['升星', '闯天关', '铭文', '源石', '强化', '圣石', '神铸', '淬炼', '魂石'];
  override pages = {
    [RelicPages.STARS]: RelicStarPage,
    [RelicPages.TRIAL]: YongChuangTianGuanPanel,
    [RelicPages.INSCRIPTIONS]: MingWenPanel,
    [RelicPages.SOURCE_STONES]: StoneDig,
    [RelicPages.LEVELS]: RelicLevelPage,
    [RelicPages.HOLY_STONES]: HolyStonePage,
    [RelicPages.CASTING]: RelicCastingPage,
    [RelicPages.TEMPERING]: RelicTemperingPage,
    [RelicPages.SOUL_STONES]: XinfaPanel,
  };
  /**
   * Kept as functions, so a dot is worked out from the data of the moment when it is asked for.
   */
  override tabDots = {
    [RelicPages.STARS]: () => gd.shengqi.checkStarRedHint(),
    [RelicPages.TRIAL]: () => gd.tianguanData.checkRedHint(),
    [RelicPages.INSCRIPTIONS]: () => gd.mingwenData.checkRedDot(),
    [RelicPages.SOURCE_STONES]: () => gd.digs.checkNewWaBaoHint(DIGGING),
    [RelicPages.LEVELS]: () => gd.shengqi.checkUpRedHint(),
    [RelicPages.HOLY_STONES]: () => gd.xinfa.checkRelicStonesHint(),
    [RelicPages.CASTING]: () => gd.shengqi.checkCastingHint(),
    [RelicPages.SOUL_STONES]: () => gd.xinfa.checkRingStonesHint(),
  };
  /**
   * Covers the sources that the dots above read, and the bag besides. A dot that reads a new
   * source needs it added here, or a change there would not reach the tab.
   */
  protected override subjects = () => [
    gd.digs,
    gd.tianguanData,
    gd.shengqi,
    gd.xinfa,
    gd.mingwenData,
    gd.bag,
  ];

  /**
   * The source stones' page is built for an activity and gets that activity's row; the other pages
   * take what the parent gives.
   */
  override pageData(page: number): WindowArgs | null {
    return page === RelicPages.SOURCE_STONES ? new UIData(cm.activitys[DIGGING]) : super.pageData(page);
  }
}
