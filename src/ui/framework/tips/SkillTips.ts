/*
 * Fills a skill's tooltip from its table row and the hero's own record of learned skills, which
 * supplies the level.
 */
import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { skillIcon } from '../pictures';
import { LENT, TipBase } from './TipBase';

/** The tooltip of a skill, by its id. */
export class SkillTips extends skinned(TipBase<number>, 'SkillTipsSkin') {
  override show(skillId: number, from?: number, x?: number, y?: number): void {
    super.show(skillId, from, x, y);
    const skill = cm.skill[skillId];
    if (!skill) return;
    // A skill missing from the hero's record counts as level 0, and the text then depends on
    // whether it is lent.
    const level = gd.skill.roleSkillObject.skillDic[skillId]?.level ?? 0;
    this.icon.source = skillIcon(skillId);
    this.txt_name.text = skill.name;
    const unlearned = from === LENT ? '在这里借给你用' : '未学习';
    this.txt_level.text = level > 0 ? `等级：${level}` : unlearned;
    this.txt_text.textFlow = Html.toEle(skill.text);
    // Facts that don't apply become empty strings and are filtered out, so no blank lines remain.
    // A `cd` of 1500 reads as 1.5 seconds.
    const facts = [
      skill.passive === 1 ? '被动技能' : '',
      skill.cd > 0 ? `冷却时间：${skill.cd / 1000}秒` : '',
      skill.cost > 0 ? `消耗内力：${skill.cost}` : '',
    ];
    this.txt_facts.text = facts.filter(Boolean).join('\n');
    this.txt_facts.visible = this.txt_facts.text !== '';
  }
}
