/*
 * Puts the five pages of the hero's character into one window with tabs on top. Names, pages and
 * `RolePopRadio` go by the same order, so a page added or moved must change in all of them, or
 * tabs and dots would point to the wrong page. The dots on two tabs tell of better treasure and of
 * skills to be advanced.
 */
import { RolePopRadio } from '#logic/states';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import type { TabPlace } from '#ui/framework/TabStrip';
import { hasBetterTreasure } from './gear/RoleLingBaoPop';
import { RolePop_jn } from './RolePop_jn';
import { RolePop_role } from './RolePop_role';
import { RolePop_tj } from './RolePop_tj';
import { RolePop_zb } from './RolePop_zb';
import { RolePop_zt } from './RolePop_zt';

/** The hero's own character. Pages are numbered as in `RolePopRadio`. */
export class RolePop extends skinned(PopCommon, 'RolePopSkin') {
  override radioName = ['装备', '属性', '技能', '特戒', '状态'];
  override pages = [RolePop_zb, RolePop_role, RolePop_jn, RolePop_tj, RolePop_zt];
  override tabDots = {
    [RolePopRadio.zb]: hasBetterTreasure,
    // Either reason is enough. `RolePop_jn` lights its link by the same test, so the dot on the
    // tab leads to the one on the page.
    [RolePopRadio.jn]: () => gd.skill.checkSkillJueXinRedHint() || gd.skillJinJieData.checkJinJieHint(),
  };
  protected override tabPlace: TabPlace = 'top';
  protected override tabsTop = 52;
  protected override subjects = () => [gd.worn, gd.skill, gd.skillJinJieData, gd.bag, gd.player];

  /** Whoever opens his character wants to see him, whatever waits elsewhere. */
  protected override askedPage(): unknown {
    // Only a missing wish falls back to the outfit; `??` keeps a page numbered 0 if one was asked
    // for.
    return super.askedPage() ?? RolePopRadio.zb;
  }
}
