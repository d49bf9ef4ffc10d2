/*
 * Puts six pages about growing gear behind the tabs of one window. Titles, page classes and
 * red-dot checks are separate tables that meet only through the tab number, so a page that is
 * added or moved has to change in each of them.
 */
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { RuneEquipPanel } from '../character/runes/RunePage';
import { AwakeningPage } from './AwakeningPage';
import { CloudTraderPanel } from './CloudTraderPanel';
import { QiLingCompound, YiHuoCompound } from './fusionPages';
import { ZhuangBeiShenZhuPanel } from './ZhuangBeiShenZhuPanel';

/** The pages of the smelting window. */
export const SmeltPages = { AWAKENING: 0, FURNACE: 1, FUSION: 2, CASTING: 3, SPIRITS: 4, RUNES: 5 } as const;

/** The smelting window: what can be made of the gear that is worn. */
export class SmeltPop extends PopCommon {
  /**
   * Matched by position: the title at index 3 belongs to the page under CASTING, which is 3.
   */
  override radioName = ['觉醒', '熔炉', '融合', '神铸', '器灵', '符文'];
  override pages = {
    [SmeltPages.AWAKENING]: AwakeningPage,
    [SmeltPages.FURNACE]: CloudTraderPanel,
    [SmeltPages.FUSION]: YiHuoCompound,
    [SmeltPages.CASTING]: ZhuangBeiShenZhuPanel,
    [SmeltPages.SPIRITS]: QiLingCompound,
    [SmeltPages.RUNES]: RuneEquipPanel,
  };
  /**
   * The furnace has no entry here, so this table gives its tab no dot.
   */
  override tabDots = {
    [SmeltPages.AWAKENING]: () => gd.equipJuexing.checkJueXinRedHint(),
    [SmeltPages.FUSION]: () => gd.upgrades.yiHuoFuHunHint(),
    [SmeltPages.CASTING]: () => gd.zhuangbeishenzhuData.checkZhaungBeiShenZhuRedHint(),
    [SmeltPages.SPIRITS]: () => gd.upgrades.qiLingFuHunHint(),
    [SmeltPages.RUNES]: () => gd.using.checkRuneHint(),
  };
  /**
   * The objects that the dot checks ask are among these.
   */
  protected override subjects = () => [
    gd.using,
    gd.worn,
    gd.bag,
    gd.player,
    gd.upgrades,
    gd.angler,
    gd.equipJuexing,
    gd.zhuangbeishenzhuData,
  ];
}
