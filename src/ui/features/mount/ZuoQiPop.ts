/*
 * Joins three pages under tabs, with the `Page` values as the common keys of pages, dots and news
 * marks. Dots and marks are functions, so their answers can change while the window is open.
 */
import { ZuoQiPopRadio as Page } from '#data/pets/ZuoQiData';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { ShouJuePanel } from '../pets/ShouJuePanel';
import { ShouJueQiangHuaPanel } from '../pets/ShouJueQiangHuaPanel';
import { isSeen, ZuoQiUpPanel } from './ZuoQiUpPanel';

/** The mount and its talents. */
export class ZuoQiPop extends PopCommon {
  override radioName = ['坐骑', '天赋', '强化'];
  override pages = {
    [Page.zuoqi]: ZuoQiUpPanel,
    [Page.tianfu]: ShouJuePanel,
    [Page.qianghua]: ShouJueQiangHuaPanel,
  };
  override tabDots = {
    [Page.zuoqi]: () => gd.zuoqi.canUpgrade(),
    [Page.tianfu]: () => gd.shouJue.checkCanEquip(),
    [Page.qianghua]: () => gd.shouJue.getQiangHuaHint(),
  };
  /**
   * The mount page records its first visit when it is refreshed, after which `isSeen` holds and
   * this mark has no more reason.
   */
  override tabNews = { [Page.zuoqi]: () => !isSeen() };
  protected override subjects = () => [gd.bag, gd.zuoqi, gd.shouJue];
}
