/*
 * Shows the player a blow that lands, while the real health stays in truehp and the shown one in
 * delayhp. drawHit first takes the blow off pendingHits, because both the health shown and the
 * moment of death depend on whether others are still on their way. The instance controller calls
 * showHealth and fall itself when an entity has none pending.
 */
import { Notif } from '#data/Notif';
import { isOn, Setting } from '#logic/settings';
import { gd } from '#registry';
import { FloatingText, type Look } from '../effect/FloatingText';
import type { AnimalEntity } from '../entity/AnimalEntity';
import { EntityDeadFsm, EntityFreeFsm, EntityHurtFsm } from '../entity/states';
import { HitType } from './HitType';

/** A blow reaches its target: number, bar, flinch. */
export function drawHit(
  attacker: AnimalEntity,
  target: AnimalEntity,
  { hurt, hp, type }: { hurt: number; hp: number; type: number },
): void {
  const { fighterObject: fighter } = target;
  if (!fighter) return;
  target.pendingHits = Math.max(0, target.pendingHits - 1);
  showNumber(target, hurt, type);
  // While blows are pending, the bar takes the health that came with this one; the last takes
  // truehp, which other messages may have changed since. With truehp 40 and one more blow due, a
  // hit carrying 70 shows 70, the next 40.
  showHealth(target, target.pendingHits === 0 ? fighter.truehp : hp);
  if (target.isHero && attacker !== target) gd.arpgInst.addAttacker(attacker);
  if (fighter.isDead) {
    // A dead target keeps standing until its last blow, and one that already lies is not felled
    // again.
    if (target.pendingHits === 0 && target.fsm !== EntityDeadFsm.Instance) fall(target);
  } else if (type !== HitType.HEALED && type !== HitType.MISSED && target.fsm === EntityFreeFsm.Instance) {
    target.changeFSMState(EntityHurtFsm.Instance);
  }
}

/** The health that the player sees, with its notification. */
export function showHealth(entity: AnimalEntity, hp: number): void {
  const { fighterObject: fighter } = entity;
  if (!fighter) return;
  fighter.delayhp = Math.max(0, hp);
  entity.showHealth();
  if (entity.isHero) gd.arpgInst.sendNotif(Notif.HEALTH);
  else gd.arpgInst.sendNotif(Notif.FIGHTER_HEALTH, entity);
}

/** Dies once the last blow has been seen. */
export function fall(entity: AnimalEntity): void {
  entity.changeFSMState(EntityDeadFsm.Instance);
  entity._entityInfo.showBar(null);
}

function showNumber(target: AnimalEntity, hurt: number, type: number): void {
  if (!isOn(Setting.FLOATING_DAMAGE) || !target.inView) return;
  const [text, look] = wording(hurt, type, target.isHero);
  FloatingText.Instance.show(text, look, target.x, target.middleY - 20);
}

function wording(hurt: number, type: number, isHero: boolean): [string, Look] {
  switch (type) {
    case HitType.MISSED:
      return ['闪避', 'note'];
    case HitType.HEALED:
      return [`+${hurt}`, 'heal'];
    case HitType.ABSORBED:
      return ['吸收', 'note'];
    case HitType.CRITICAL:
      return [`暴击-${hurt}`, isHero ? 'ownHurt' : 'critical'];
    default:
      return [`-${hurt}`, isHero ? 'ownHurt' : 'hurt'];
  }
}
