import { WildPage } from '#data/wild/wildPlaces';
import { gd, uim, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { TabCommon } from '#ui/framework/TabCommon';
import { UIData } from '#ui/framework/UIData';
import { YiHuoTa } from '../towers/TowerPage';
import { ChuanGongTaPanel } from './ChuanGongTaPanel';
import { HongHuangShenYuView } from './HongHuangShenYuView';
import { ShenJiangDianTangView } from './ShenJiangDianTangView';
import { WanShouMiJingView } from './WanShouMiJingView';
import { XianLingMiJingPanel } from './XianLingMiJingPanel';

/** Tabs of the zones. */
const HongHuangRadioType = {
  hongHuangZhanChang: 0,
  shenJiangDianTang: 1,
  hunDunXianYu: 2,
  wanShouMiJing: 3,
} as const;
const Zone = HongHuangRadioType;

/** The wild zones: the hall of the generals and the realm of beasts have tabs, the fields are led to by others. */
class HongHuangZhanChangPop extends TabCommon {
  override parentType = 403;
  override radioName = ['洪荒战场', '神将圣殿', '混沌仙境', '万兽秘境'];
  override pages = {
    [Zone.hongHuangZhanChang]: ShenJiangDianTangView,
    [Zone.shenJiangDianTang]: ShenJiangDianTangView,
    [Zone.hunDunXianYu]: HongHuangShenYuView,
    [Zone.wanShouMiJing]: WanShouMiJingView,
  };
  override tabDots = {
    [Zone.shenJiangDianTang]: () =>
      gd.generalHalls.checkShenJiangHint() || gd.honghuang.checkShenJiangTeHuiHint(),
    [Zone.wanShouMiJing]: () => gd.honghuang.checkHongHuangHint() || gd.honghuang.zuoQiCount > 0,
  };
  protected override subjects = () => [
    gd.bag,
    gd.gifts,
    gd.honghuang,
    gd.generalHalls,
    gd.lianyaohuData,
    gd.recharge,
  ];

  override checkAddItem(page: number): boolean {
    if (page === Zone.shenJiangDianTang) return gd.generalHalls.getShenJiangDianTangCfg().length > 0;
    // The fields show to those who are led there.
    return page === Zone.wanShouMiJing || (page === Zone.hunDunXianYu && Number(this.opd.args[1]) === page);
  }

  /** The hub may show it again: it keeps to the chosen tab. */
  protected override askedPage(): unknown {
    return this.currSelectRadioIndex < 0 ? super.askedPage() : this.currSelectRadioIndex;
  }

  /** A page hears its own kind, then the map and the boss that the opener names. */
  override pageData(page: number): WindowArgs {
    const [, asked, ...rest] = this.opd.args;
    return new UIData(page, page, ...(asked === page ? rest : []));
  }

  /** The title stays the hub's. */
  override setLabelTitle(): void {}
}

const PRIVILEGE = 409;

/** The hub of the wild zones. */
export class HongHuangZhanChangFrame extends PopCommon {
  override radioName = ['洪荒', '', '秘境', '传功塔'];
  override pages = {
    [WildPage.ZONES]: HongHuangZhanChangPop,
    [WildPage.TOWER]: YiHuoTa,
    [WildPage.REALMS]: XianLingMiJingPanel,
    [WildPage.TRAINING]: ChuanGongTaPanel,
  };
  override tabDots = {
    [WildPage.ZONES]: () => gd.generalHalls.zonesWait(),
    [WildPage.REALMS]: () => gd.fairyRealms.checkXianLingMiJingHint(),
    [WildPage.TRAINING]: () => gd.training.chuanGongAllRedPoint(),
  };
  protected override subjects = () => [
    gd.bag,
    gd.linglongtouziData,
    gd.tongtianroad,
    gd.honghuang,
    gd.generalHalls,
    gd.fairyRealms,
    gd.training,
    gd.gifts,
    gd.bossChallengeData,
    gd.countData,
  ];

  /** Some openers lead on to the privilege of the training grounds: with that page, a 0 and a third number. */
  override refr(): void {
    super.refr();
    const { args } = this.opd;
    if (args.length === 3 && Number(args[0]) === WildPage.TRAINING && Number(args[1]) === 0)
      uim.show(PRIVILEGE);
  }
}
