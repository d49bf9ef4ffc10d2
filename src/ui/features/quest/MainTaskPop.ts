/*
 * Puts together the tabs of the quest book: main line, bounties, siege and tower. MainTaskRadio
 * gives the page numbers that tie pages and dots to the places of the names. The siege page alone
 * gets its data from here, while the others keep what the parent gives.
 */
import { TONGTIAN_TYPE } from '#data/towers/TongTianRoadData';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { SiegePage } from '../siege/pages/SiegePage';
import { YiHuoTa } from '../towers/TowerPage';
import { MainTaskUI } from './MainTaskUI';
import { XuanShang } from './XuanShang';

/** Pages of the quest book. */
const MainTaskRadio = { zx: 0, XuanShang: 1, ShaBaKe: 2, yihuota: 3 } as const;

/** The activity of the siege. */
const SIEGE = 505;

/** Where it has no tabs of a hub beside it. */
class SiegeTab extends skinned(SiegePage, 'SiegeTabSkin') {}

/** The quest book. */
export class MainTaskPop extends PopCommon {
  /**
   * Read once, when the window is created, so finishing the bounties shows in the next instance.
   * The blank name holds place 1, which keeps 王城 at 2, where ShaBaKe expects it.
   */
  override radioName = gd.xuanShang.finishXuanShang
    ? ['主线', '', '王城']
    : ['主线', '悬赏', '王城', '异火塔'];
  override pages = {
    [MainTaskRadio.zx]: MainTaskUI,
    [MainTaskRadio.XuanShang]: XuanShang,
    [MainTaskRadio.ShaBaKe]: SiegeTab,
    [MainTaskRadio.yihuota]: YiHuoTa,
  };

  override tabDots = {
    [MainTaskRadio.zx]: () => gd.rewardDots.txdyHint || gd.rewardDots.getAllZJTaskRewardHint(),
    [MainTaskRadio.XuanShang]: () => gd.xuanShang.checkHint(),
    [MainTaskRadio.yihuota]: () => gd.linglongtouziData.rewardWaits(TONGTIAN_TYPE.YIHUO),
  };
  protected override subjects = () => [
    gd.kept,
    gd.angler,
    gd.tongtianroad,
    gd.linglongtouziData,
    gd.task,
    gd.xuanShang,
  ];

  override pageData(page: number): WindowArgs | null {
    // The siege page is given its activity's row, as no hub hands it over here.
    return page === MainTaskRadio.ShaBaKe ? new UIData(cm.activitys[SIEGE]) : super.pageData(page);
  }
}
