/*
 * Puts four companion pages into one window, with captions, pages and dot checks matched by
 * position from 0; tab 1 has no dot check.
 */
import { shengZhuangHint } from '#logic/gear/holyGear';
import { gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { HolyGearPage } from '../gear/HolyGearPage';
import { DevourPage } from './DevourPage';
import { FurnacePage } from './FurnacePage';
import { GeneralPage } from './GeneralPage';

/** The window of companions: the divine general, what he devours, the furnace, and holy gear. */
export class CosplayPop2 extends PopCommon {
  override radioName = ['神将', '吞噬', '炼妖', '圣装'];
  override pages = [GeneralPage, DevourPage, FurnacePage, HolyGearPage];
  override tabDots = {
    0: () => gd.mochong.checkHint(1),
    2: () => gd.lianyaohuData.lianYaoHuHint(),
    3: shengZhuangHint,
  };
  protected override subjects = () => [gd.worn, gd.bag, gd.mochong, gd.lianyaohuData, gd.player];

  /** Pages count from 1. */
  override pageData(page: number): WindowArgs {
    const { data, args } = this.opd;
    // The page number takes the place of the first argument and the later ones keep their
    // positions, which matters to FurnacePage, as it reads args[2].
    return new UIData(data, page + 1, ...args.slice(1));
  }
}
