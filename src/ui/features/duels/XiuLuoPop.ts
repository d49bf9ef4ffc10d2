/*
 * Gathers the arena's four pages under one window with tabs. The numbers in XiuLuoPopRadio tie it
 * together: they pick the page, its caption, its red dot and its data. Opening the window also
 * sends a request through XiuluozhanchangcjModel.
 */
import { StoreData } from '#data/trade/StoreData';
import { XiuluozhanchangcjModel } from '#net/models/XiuluozhanchangcjModel';
import { gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { ShopPage } from '../shop/ShopPage';
import { XiuLuoAchievement } from './XiuLuoAchievement';
import { XiuLuoXunZhang } from './XiuLuoXunZhang';
import { XiuLuoZhanChangPanel } from './XiuLuoZhanChangPanel';

/**
 * Each number is an index into both radioName and pages, so a new or moved tab has to change in
 * all three places.
 */
const XiuLuoPopRadio = { zhanChang: 0, shop: 1, xunZhang: 2, chengJiu: 3 } as const;

/** The arena between servers: fights three against three, its shop, its medal and its achievements. */
export class XiuLuoPop extends PopCommon {
  override radioName = ['乱斗', '商店', '勋章', '成就'];
  override pages = [XiuLuoZhanChangPanel, ShopPage, XiuLuoXunZhang, XiuLuoAchievement];
  override tabDots = {
    [XiuLuoPopRadio.zhanChang]: () => gd.honourbattle.XiuLuoDailyRewardHint(),
    [XiuLuoPopRadio.xunZhang]: () => gd.xiuluoxunzhang.redHint,
    [XiuLuoPopRadio.chengJiu]: () => gd.xiuLuoAchievement.getAchievementPanelRedHint(),
  };
  protected override subjects = () => [
    gd.honourbattle,
    gd.xiuluoxunzhang,
    gd.xiuLuoAchievement,
    gd.task,
    gd.bag,
    gd.angler,
  ];

  protected override myCreated(): void {
    super.myCreated();
    XiuluozhanchangcjModel.ins().send1();
  }

  /** Some openers name the page at the end of their record. */
  protected override askedPage(): unknown {
    // A missing, unreadable or zero entry falls through to the inherited choice, so page 0 cannot
    // be asked for by this entry.
    return Number(this.opd.args[3]) || super.askedPage();
  }

  override pageData(page: number): WindowArgs | null {
    // ShopPage is told here which store to show; the other pages get what the base class gives
    // them.
    return page === XiuLuoPopRadio.shop ? new UIData(StoreData.Store_XiuLuo) : super.pageData(page);
  }

  override setLabelTitle(text: string): void {
    // The first tab has a short caption, but the window's title spells the mode out in full.
    super.setLabelTitle(text === this.radioName[0] ? '神魔乱斗' : text);
  }
}
