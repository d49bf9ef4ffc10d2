import { SkillTarget } from '#config/rows/skill';
import type { RowOf } from '#config/tables';
import { numbers } from '#logic/text/joined';
import { FightModel } from '#net/models/FightModel';
import type { Long } from '#platform/Long';
import { content, setting } from '../content';
import { Attribute } from './balance';
import { Fighter } from './Fighter';
import { happened } from './happenings';
import { Hero } from './Hero';
import { ofHero } from './ofHero';
import { mayStrike } from './relations';
import { strike } from './strike';
import { summon } from './summons';

export const BASIC_ATTACK = 10101;
export const CALLED_DOG = 6301;
const Skill = { CHARGE: 11071, CALL_DOG: 13161 } as const;
/** Skills that mend instead of hurting. */
const healing = [13011, 13121];

/** The row of `global` that tells the time between blows: "base#factor#more" for each career. */
const BLOW_TIME = 43225;
/** Targets walk on, and clocks differ, while a request is on its way. Whose blow was late has the next one no later for that. */
const SLACK = { cells: 2, time: 250, late: 800 } as const;

/** Percent of the attack that a skill gains with each of its levels, and the share by which a called dog grows. */
const POWER_PER_LEVEL = 4;
const DOG_PER_LEVEL = 0.1;

type SkillRow = RowOf<'skill'>;

export interface Order {
  skillId: number;
  targetId?: Long;
  x: number;
  y: number;
}

/** When a hero's skills are ready again, by clock time; `BLOW` stands for striking at all. */
const readyAt = new WeakMap<Hero, Map<number, number>>();
const BLOW = 0;

/** A hero strikes or casts. What can't be done ends in a blow that hits nobody. */
export function cast(hero: Hero, order: Order): void {
  const row = content.tables.skill[order.skillId];
  if (!row || !hero.place || hero.isDead || hero.isStunned) return;
  if (!canCast(hero, row)) return miss(hero, order);
  const targets = targetsOf(hero, row, order);
  if (!targets?.length) explainMiss(hero, order);
  if (!targets) return miss(hero, order);

  pay(hero, row);
  hero.face(order.x, order.y);
  const [first] = targets;
  const heals = healing.includes(row.id);
  if (first && first !== hero && !heals) {
    hero.target = first;
    hero.fought();
  }
  if (row.id === Skill.CHARGE && first) charge(hero, first);
  const practice = (hero.skills.get(row.id) ?? 1) - 1;
  if (row.id === Skill.CALL_DOG)
    summon(hero, { monsterId: CALLED_DOG, strength: 1 + DOG_PER_LEVEL * practice });
  const power = row.power + POWER_PER_LEVEL * practice;
  // Spells that only leave a buff strike nobody, but everybody sees them.
  const struck = row.power > 0 ? targets : [];
  const hurts = strike(hero, { skillId: row.id, power, targets: struck, x: order.x, y: order.y, heals });
  if (hurts && first) happened('hit', hero, first, row.id);
  if (!row.buff) return;
  for (const target of targets) if (!target.isDead) target.addBuff(row.buff, hero, hero.power.attack[1]);
}

function canCast(hero: Hero, row: SkillRow): boolean {
  if (row.id !== BASIC_ATTACK && !hero.skills.has(row.id)) return false;
  const ready = readyAt.get(hero);
  const now = hero.world.clock.now + SLACK.time;
  return (ready?.get(row.id) ?? 0) <= now && (ready?.get(BLOW) ?? 0) <= now && hero.inner >= row.cost;
}

function pay(hero: Hero, { id, cd, cost }: SkillRow): void {
  const ready = readyAt.get(hero) ?? new Map<number, number>();
  const { now } = hero.world.clock;
  const begin = (what: number): number => Math.max(ready.get(what) ?? 0, now - SLACK.late);
  readyAt.set(hero, ready.set(id, begin(id) + cd).set(BLOW, begin(BLOW) + blowTime(hero)));
  if (cost > 0) hero.spendInner(cost);
  if (cd > 0) hero.send(FightModel, 5, { skillId: id, time: cd });
}

function blowTime({ attributes, career }: Hero): number {
  const text = setting(BLOW_TIME).split('&')[career - 1];
  const [base = 1000, factor = 0, more = 0] = numbers(text);
  return base - Math.round((factor / 10_000) * (attributes[Attribute.SPEED] ?? 0)) + more;
}

/** Whom a cast reaches, the one aimed at first; nothing when it can't be cast so. */
function targetsOf(hero: Hero, row: SkillRow, { targetId, x, y }: Order): Fighter[] | undefined {
  const { place } = hero;
  const isMeant = (other: Fighter): boolean =>
    healing.includes(row.id)
      ? other instanceof Hero && !other.isDead && !mayStrike(hero, other)
      : mayStrike(hero, other);
  const named = targetId && !targetId.isZero() ? place!.find(Fighter, targetId) : undefined;
  const aimed = named && isMeant(named) ? named : undefined;
  if (row.target === SkillTarget.SELF) return [hero];
  if (row.target === SkillTarget.FRIEND) {
    return row.radius > 0 ? place!.near(Fighter, hero, row.radius).filter(isMeant) : [aimed ?? hero];
  }
  const at = aimed ?? { x, y };
  const isOff = hero.distance(at) > Math.max(1, row.distance) + SLACK.cells;
  if (isOff || (row.target === SkillTarget.ENEMY && !aimed)) return undefined;
  const around = row.radius > 0 ? place!.near(Fighter, at, row.radius) : [];
  const others = around.filter((other) => other !== aimed && isMeant(other));
  return aimed ? [aimed, ...others] : others;
}

function miss(hero: Hero, { skillId, targetId, x, y }: Order): void {
  const cast = { attackerId: hero.lid, skillId, targetId: targetId ?? hero.lid, x, y, hits: [] };
  hero.place?.tell(hero, FightModel, 2, cast);
}

const SELDOM = 20_000;
const explained = ofHero(() => ({ until: 0 }));

/** What a hero hears who has fallen where nobody rises again: he looks on, and his blows hit nobody. */
export const LOOKS_ON = '你已出局，等同伴分出胜负';

/** Whose connection is lost still stands there, and nobody touches him or his cart. */
function whyMissed(hero: Hero, targetId: Order['targetId']): string | undefined {
  if (hero.isOut) return LOOKS_ON;
  const target = targetId && hero.place!.find(Fighter, targetId)?.master;
  return target instanceof Hero && target.isAway ? `${target.name}掉线了，等他回来再打` : undefined;
}

/** Whoever tries in vain hears why. */
function explainMiss(hero: Hero, { targetId }: Order): void {
  const { now } = hero.world.clock;
  const why = now >= explained(hero).until && whyMissed(hero, targetId);
  if (!why) return;
  explained(hero).until = now + SELDOM;
  hero.warn(why);
}

/** Runs up to the target and ends beside it. */
function charge(hero: Hero, target: Fighter): void {
  const [x, y] = hero.place!.roomAt(target.x, target.y, 1);
  hero.place!.move(hero, x, y);
  hero.place!.tell(hero, FightModel, 3, { lid: hero.lid, x, y });
}
