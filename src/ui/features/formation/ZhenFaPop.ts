/*
 * Declares a window of seven tabs. Each tab pairs a page class with a hint check under the same
 * ZhenFaPopRadio key, and one list of data stores serves as subjects for them all. Drawing and
 * switching tabs are left to PopCommon.
 */
import { ZhenFaPopRadio as Page } from '#data/formations/ZhenFaData';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { FuxiPage } from '../spirit/FuxiPage';
import { SoulPage } from '../spirit/SoulPage';
import { UniqueSkillPage } from '../spirit/UniqueSkillPage';
import { ShenBingPanel } from './ShenBingPanel';
import { FootprintPage, FormationPage } from './StarPage';
import { ZhenHunPanel } from './ZhenHunPanel';

/** The formation window. */
export class ZhenFaPop extends PopCommon {
  /**
   * The labels stand in the same order as the entries of pages and tabDots, so a new tab needs an
   * entry in all three.
   */
  override radioName = ['阵法', '足迹', '阵魂', '神兵', '绝技', '将魂', '伏羲'];
  override pages = {
    [Page.zhenFa]: FormationPage,
    [Page.zuJi]: FootprintPage,
    [Page.zhenhun]: ZhenHunPanel,
    [Page.shenbing]: ShenBingPanel,
    [Page.jueji]: UniqueSkillPage,
    [Page.jianghun]: SoulPage,
    [Page.fuxi]: FuxiPage,
  };
  override tabDots = {
    [Page.zhenFa]: () => gd.zhenfa.getZhenFaLevelUpHint(),
    [Page.zuJi]: () => gd.zhenfa.getZuJiLevelUpHint(),
    [Page.zhenhun]: () => gd.zhenfa.checkZhenHunUpgradeHint() || gd.zhenfa.checkZhenHunRewardHint(),
    [Page.shenbing]: () => gd.zhenfa2.checkShenBingAllHint(),
    [Page.jueji]: () => gd.jueji.checkRedPoint(),
    [Page.jianghun]: () => gd.jianghunData.CanShengji(),
    [Page.fuxi]: () => gd.fuxiData.checkHint(),
  };
  /**
   * Holds every store that a tab dot reads; worn, bag and cuitiData come on top of those.
   */
  protected override subjects = () => [
    gd.worn,
    gd.bag,
    gd.zhenfa,
    gd.cuitiData,
    gd.zhenfa2,
    gd.jianghunData,
    gd.fuxiData,
    gd.jueji,
  ];
}
