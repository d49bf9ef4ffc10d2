import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { SkillPopRadio } from '#logic/states';
import type { Reply } from '#net/defineModel';
import { JinjieModel } from '#net/models/JinjieModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

type Row = NonNullable<(typeof cm.jinjie)[number][number]>[number];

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

  /** Whether the player can learn a skill now; the first one decides on a school. */
  checkHintBySkillConfig(row: Pick<Row, 'type' | 'skill' | 'condition' | 'cost'> | undefined): boolean {
    const points = this.getSkillPoint();
    if (!row || points === 0 || !checkCondition(row.condition)) return false;
    const isOpen = [0, row.type].includes(this.getMySkillType());
    return isOpen && !this.checkLearnSkillById(row.skill) && row.cost <= points;
  }

  /** Points can be spent: on a skill, or first on a school. */
  checkJinJieHint(): boolean {
    if (this.getSkillPoint() === 0 || !checkOpenLevel(504, SkillPopRadio.jinjie)) return false;
    if (this.getMySkillType() === 0) return true;
    const skills = Object.values(cm.jinjie[gd.player.career] ?? {}).flatMap((rows) => rows ?? []);
    return skills.some((row) => this.checkHintBySkillConfig(row));
  }
}
