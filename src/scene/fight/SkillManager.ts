import { cm, gd } from '#registry';
import type { AnimalEntity } from '../entity/AnimalEntity';
import { EntityAttackFsm } from '../entity/states';
import type { GameTime } from '../GameTime';
import { SkillBase, type SkillCast } from './SkillBase';

/** The casts that are under way. */
export class SkillManager {
  static readonly Instance = new SkillManager();
  private running: SkillBase[] = [];

  /** The hero strikes at once; the server's answer brings the hits. */
  begin(hero: AnimalEntity, skillId: number): void {
    this.start(hero, skillId, gd.player.attIntval);
  }

  /** The server tells of a cast. */
  cast(attacker: AnimalEntity, message: SkillCast): void {
    const own = attacker.isHero
      ? this.running.find(
          (cast) => cast.isOpen && cast.skillId === message.skillId && cast.attacker === attacker,
        )
      : undefined;
    if (!own && message.targetId && !message.targetId.isZero()) attacker.face(message.x, message.y);
    (own ?? this.start(attacker, message.skillId)).take(message);
  }

  /** Whether an entity is raising its arm: it can't move until the blow is struck. */
  isCasting(entity: AnimalEntity): boolean {
    return entity.fsm === EntityAttackFsm.Instance && entity.stateTime < entity.hitTime;
  }

  update(time: GameTime): void {
    if (this.running.length === 0) return;
    for (const cast of this.running) cast.update(time);
    this.running = this.running.filter((cast) => !cast.isEnded);
  }

  clear(): void {
    for (const cast of this.running.splice(0)) cast.finish();
  }

  private start(attacker: AnimalEntity, skillId: number, attackTime = 0): SkillBase {
    const row = cm.skillEffects[skillId] ?? cm.monsterSkillEffects[skillId];
    const cast = new SkillBase(skillId, attacker, row, attackTime);
    this.running.push(cast);
    return cast;
  }
}
