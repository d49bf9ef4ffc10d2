import { isOn, Setting } from '#logic/settings';
import { SKILL_CHOICES } from '#data/player/SettingData';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd } from '#registry';
import type { Entity } from '../entity/Entity';
import type { Player } from '../entity/Player';
import { canAttack } from '../relations';

export const BASIC_ATTACK = 10101;
/** A skill with the setting that switches it on; 0 for always. */
type Choice = readonly [setting: number, skill: number];
/** Settings whose value is the chosen skill. */
const Chosen = { MAGE_GROUP: 1215, MAGE_SINGLE: 1214, TAOIST_SINGLE: 1221, TAOIST_HEALING: 1219 } as const;

const SOUL_FIRE = 13031;
const SOUL_FIRE_MARK = 14002;
const OF_TAOIST: Choice = [1216, SOUL_FIRE];
const SUMMONS: readonly Choice[] = [
  [1250, 13161],
  [1220, 13131],
];
const SUMMONED = 10;
/** Below this share of his health the hero heals himself. */
const HURT = 0.7;
/** Enemies around the target that make it a group. */
const GROUP = 2;
const GROUP_RANGE = 2;

/** Learned, or lent where he is. */
const knows = (skill: number): boolean =>
  skill === BASIC_ATTACK || skill === gd.skill.lentSkill || gd.skill.checkSkillIsLearn(skill);

/** Whether the hero knows a skill and has the inner power for it. */
function isAtHand(skill: number): boolean {
  const hero = emIns.firstPlayer?.playerObject;
  const row = cm.skill[skill];
  return !!hero && !!row && knows(skill) && hero.trueInner >= row.cost;
}

/** Whether the hero could cast a skill now. */
export const isReady = (skill: number): boolean =>
  isAtHand(skill) && (gd.skill.skillCDs[skill] ?? 0) <= clock.now;

/** The skill of a setting that holds the choice itself. */
const chosen = (setting: number): Choice => [setting, gd.setting.getSettingValue(setting)?.value ?? 0];

/** The spell with which a career fights from afar. */
const SPELLS: Readonly<Record<number, number>> = { 2: Chosen.MAGE_SINGLE, 3: Chosen.TAOIST_SINGLE };
/** The share of his inner power that the hero keeps for his usual blow. */
const RESERVE = 0.5;

/** What fills the time until the usual blow is ready again: the skills of his advancement, and a mage's other spells. */
function extras(career: number): readonly Choice[] {
  const { trueInner = 0, maxInner = 0 } = emIns.firstPlayer?.playerObject ?? {};
  if (trueInner < maxInner * RESERVE) return [];
  const ticked = switchedSkills(career).map(([, skill]) => skill);
  const advanced = Object.values(cm.jinjie[career] ?? {}).flatMap((way) => way.map(({ skill }) => skill));
  return [
    ...advanced.filter((skill) => !ticked.includes(skill)).map((skill) => [0, skill] as const),
    ...(career === 2 ? (SKILL_CHOICES[Chosen.MAGE_SINGLE] ?? []) : []).map(
      (skill) => [Chosen.MAGE_SINGLE, skill] as const,
    ),
  ];
}

/**
 * The usual blow of the hero's career. Mages and taoists wait for their spell: nobody who strikes from afar runs up to his
 * enemy to use his fists, unless he has no inner power left.
 */
export function usualBlow(): number {
  const [setting, spell] = chosen(SPELLS[emIns.firstPlayer?.playerObject?.career ?? 0] ?? 0);
  return isOn(setting) && isAtHand(spell) ? spell : BASIC_ATTACK;
}

/** What the automatic fight tries in turn, by career: great skills, skills against groups, plain ones. */
const tiers: Readonly<Record<number, (target: Entity | undefined) => readonly (readonly Choice[])[]>> = {
  1: () => [
    [
      [1234, 11111],
      [1246, 11113],
      [1204, 11061],
      [1205, 11081],
      [1208, 11071],
      [3107, 11115],
    ],
    [
      [1251, 11112],
      [1207, 11041],
    ],
    [[0, 11031]],
  ],
  2: () => [
    [
      [1249, 12191],
      [1247, 12161],
      [1213, 12091],
      [1233, 12181],
    ],
    [chosen(Chosen.MAGE_GROUP)],
    [chosen(Chosen.MAGE_SINGLE)],
  ],
  3: (target) => [ofTaoist(target), [[1235, 13171]], [[1245, 13181], chosen(Chosen.TAOIST_SINGLE)]],
};

/** One poison at a time: a marked target needs nothing more of this tier. */
function ofTaoist(target: Entity | undefined): readonly Choice[] {
  const [setting, skill] = OF_TAOIST;
  if (!target || !isOn(setting) || !isReady(skill)) return [[3106, 13191]];
  const buffs = Object.values(target.fighterObject?.arpgBuffList ?? {});
  return buffs.some(({ buffId }) => buffId === SOUL_FIRE_MARK) ? [] : [OF_TAOIST];
}

/** The skills that a career casts by itself only while their settings are on. */
export const switchedSkills = (career: number): readonly Choice[] =>
  [
    ...(tiers[career]?.(undefined) ?? []).flat(),
    ...(career === 3 ? [OF_TAOIST, ...SUMMONS.slice(0, 1)] : []),
  ].filter(([setting]) => setting > 0 && !Object.values<number>(Chosen).includes(setting));

const firstReady = (choices: readonly Choice[]): number =>
  choices.find(([setting, skill]) => (setting === 0 || isOn(setting)) && isReady(skill))?.[1] ?? 0;

/** The skill that the hero casts next by himself, 0 for none. What the player asked for comes first. */
export function chooseSkill(hero: Player, target?: Entity): number {
  const { skill } = gd;
  for (const asked of [skill.skillId, skill.arpgNextSkill]) if (asked && isReady(asked)) return asked;
  const career = hero.playerObject?.career ?? 1;
  const [, healing] = chosen(Chosen.TAOIST_HEALING);
  if (career === 3 && isOn(Chosen.TAOIST_HEALING) && isHurt(hero) && isReady(healing)) return healing;
  if (career === 3 && !hasSummoned(hero)) {
    const summon = firstReady(SUMMONS);
    if (summon) return summon;
  }
  const [great = [], group = [], plain = []] = tiers[career]?.(target) ?? [];
  const best =
    firstReady(great) ||
    (target && isGroup(hero, target) && firstReady(group)) ||
    firstReady(plain) ||
    firstReady(extras(career));
  if (best) return best;
  const blow = usualBlow();
  return blow !== BASIC_ATTACK || isOn(Setting.BASIC_ATTACK) ? blow : 0;
}

function isHurt({ fighterObject: fighter }: Player): boolean {
  return !!fighter && fighter.truehp < fighter.maxHp * HURT;
}

function hasSummoned(hero: Player): boolean {
  const companions = [...Object.values(emIns.getAllMinion()), ...Object.values(emIns.getAllMonster())];
  return companions.some(
    ({ monsterObject }) =>
      monsterObject?.config?.type === SUMMONED && monsterObject.ownerId.equals(hero.realUid),
  );
}

/** Whether enough enemies stand around the target to strike them together. */
function isGroup(hero: Player, target: Entity): boolean {
  const { gridX, gridY } = target.gameObject;
  let count = 0;
  for (const monster of Object.values(emIns.getAllMonster())) {
    const { gridX: x, gridY: y } = monster.gameObject;
    const isNear = Math.abs(x - gridX) <= GROUP_RANGE && Math.abs(y - gridY) <= GROUP_RANGE;
    if (isNear && canAttack(hero, monster) && ++count >= GROUP) return true;
  }
  return false;
}
