import { SkillPopRadio as Page } from '#logic/states';
import { Capability } from '#logic/Capability';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { AdvancementPage } from './AdvancementPage';
import { AwakeningPage } from './AwakeningPage';
import { SkillKeysPage } from './SkillKeysPage';

/** What becomes of skills: on phones their keys, and everywhere how they awaken and advance. */
export class SkillPop extends PopCommon {
  override radioName = [Capability.mobileUI ? '技能' : '', '觉醒', '进阶'];
  override pages = {
    [Page.skill]: SkillKeysPage,
    [Page.juexin]: AwakeningPage,
    [Page.jinjie]: AdvancementPage,
  };
  override tabDots = {
    [Page.juexin]: () => gd.skill.checkSkillJueXinRedHint(),
    [Page.jinjie]: () => gd.skillJinJieData.checkJinJieHint(),
  };
  protected override subjects = () => [gd.skill, gd.skillJinJieData, gd.bag];

  /** The keys of the desktop stand beside the world: who asks for their page sees the next one. */
  protected override askedPage(): unknown {
    const asked = super.askedPage();
    return asked === Page.skill && !Capability.mobileUI ? undefined : asked;
  }
}
