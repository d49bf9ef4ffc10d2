import { FightModel } from '#net/models/FightModel';
import { HitType } from '#scene/fight/HitType';
import type { Fighter } from './Fighter';
import type { World } from './World';

interface Blow {
  skillId: number;
  /** Percent of the attack that it does. */
  power: number;
  /** The first one is the one aimed at. */
  targets: readonly Fighter[];
  /** The cell aimed at. */
  x: number;
  y: number;
  heals?: boolean;
}

/** Hits below this share of the attack don't exist, however thick the armour. */
const LEAST_SHARE = 0.2;
const MISS = 0.03;
/** The chance to miss grows by this for every level that the target is above. */
const MISS_PER_LEVEL = 0.01;
const CRITICAL_TIMES = 2;

/**
 * A blow or spell lands on everybody it reaches: all who see it hear of it, then those who were hit answer. Says whether
 * it has hurt whom it was aimed at.
 */
export function strike(attacker: Fighter, { skillId, power, targets, x, y, heals }: Blow): boolean {
  const { place } = attacker;
  if (!place) return false;
  const hits = targets.map((target) => {
    const [hurt, type] = heals
      ? healing(attacker, target, power, place.world)
      : damage(attacker, target, power, place.world);
    if (!heals) target.lose(hurt);
    return { lid: target.lid, hurt, hp: target.hp, type };
  });
  const aim = { targetId: targets[0]?.lid ?? attacker.lid, x, y };
  place.tell(attacker, FightModel, 2, { attackerId: attacker.lid, skillId, ...aim, hits });
  if (heals) return false;
  const landed = hits.filter(({ hurt }) => hurt > 0).length;
  if (attacker.heal(attacker.power.steals * landed) > 0) attacker.tellHealth();
  targets.forEach((target, i) => target.feel(hits[i]!.hurt, attacker));
  return (hits[0]?.hurt ?? 0) > 0;
}

type Outcome = [hurt: number, type: number];

function damage(attacker: Fighter, target: Fighter, percent: number, world: World): Outcome {
  const above = Math.max(0, target.level - attacker.level);
  if (world.chance(MISS + above * MISS_PER_LEVEL)) return [0, HitType.MISSED];
  const { power } = attacker;
  const attack = (world.between(...power.attack) * percent) / 100;
  const defence = world.between(...(power.isMagic ? target.power.magicDefence : target.power.defence));
  let hurt = Math.max(attack * LEAST_SHARE, attack - defence);
  if (target.kind === 'monsters') hurt *= 1 + power.againstMonsters;
  hurt *= 1 - target.buffed('shields') * (1 - attacker.pierces);
  const isCritical = world.chance(power.critical);
  if (isCritical) hurt *= CRITICAL_TIMES;
  hurt = Math.max(1, Math.round(target.soften(hurt - target.power.reduction)));
  return [hurt, isCritical ? HitType.CRITICAL : HitType.PLAIN];
}

function healing(healer: Fighter, target: Fighter, percent: number, world: World): Outcome {
  return [target.heal((world.between(...healer.power.attack) * percent) / 100), HitType.HEALED];
}
