import { Logic } from '#logic/Logic';
import type { Reply } from '#net/defineModel';
import { JinjieModel } from '#net/models/JinjieModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

type Row = NonNullable<(typeof cm.jinjie)[number][number]>[number];

/** The pages of the skill window. */
export const SkillPopRadio = { begin: -1, skill: 0, juexin: 1, jinjie: 2 } as const;

/** Skill advancement: the school chosen, its skills learned, and the points left. */
export class SkillJinJieData extends DataBase {
  info?: Reply<typeof JinjieModel, 2>;

  override sendLoginReq(): void {
    JinjieModel.ins().send1();
  }

  updateSkillData(info: Reply<typeof JinjieModel, 2>): void {
    this.info = info;
    this.sendNotif(819);
  }

  getSkillPoint(): number {
    return this.info?.point ?? 0;
  }

  /** The school; 0 before one is chosen. */
  getMySkillType(): number {
    return this.info?.type ?? 0;
  }

  getHaveResetCount(): number {
    return this.info?.restCount ?? 0;
  }

  checkLearnSkillById(skillId: number): boolean {
    return !!this.info?.leanSkill.includes(skillId);
  }

  /** Whether the player can learn a skill, or choose its school. */
  checkHintBySkillConfig(row: Pick<Row, 'type' | 'skill' | 'condition' | 'cost'> | undefined): boolean {
    if (!row || this.getSkillPoint() === 0 || !Logic.checkCondition(row.condition)) return false;
    if (this.getMySkillType() === 0) return true;
    return (
      row.type === this.getMySkillType() &&
      !this.checkLearnSkillById(row.skill) &&
      row.cost <= this.getSkillPoint()
    );
  }

  /** Points can be spent: on a school, or on a skill of the school. Skills learned count too. */
  checkJinJieHint(): boolean {
    if (this.getSkillPoint() === 0 || !Logic.checkOpenLevel(504, SkillPopRadio.jinjie)) return false;
    const school = this.getMySkillType();
    if (school === 0) return true;
    const skills = cm.jinjie[gd.player.career]?.[school] ?? [];
    return skills.some((row) => Logic.checkCondition(row.condition) && row.cost <= this.getSkillPoint());
  }
}
