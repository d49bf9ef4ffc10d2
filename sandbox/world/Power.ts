import { Attribute } from './balance';

type Range = readonly [least: number, most: number];

/** What a fighter brings into a fight. Chances are shares of one. */
export interface Power {
  attack: Range;
  /** Against blades and fists, and against spells. */
  defence: Range;
  magicDefence: Range;
  /** The attack is a spell. */
  isMagic: boolean;
  critical: number;
  /** The share by which it strikes monsters harder. */
  againstMonsters: number;
  /** What every blow loses on it. */
  reduction: number;
  /** What every blow gives back to him. */
  steals: number;
}

const range = (attributes: Readonly<Record<number, number>>, least: number, most: number): Range => {
  const high = attributes[most] ?? 0;
  return [Math.min(attributes[least] ?? 0, high), high];
};

/** The attack, magic or spirit that a career fights with. */
const attacks = [
  [Attribute.ATTACK_LEAST, Attribute.ATTACK],
  [Attribute.MAGIC_LEAST, Attribute.MAGIC],
  [Attribute.SPIRIT_LEAST, Attribute.SPIRIT],
] as const;

/** The most that it can be, as players read it. */
export const attackOf = (attributes: Readonly<Record<number, number>>, career: number): number =>
  attributes[(attacks[career - 1] ?? attacks[0])[1]] ?? 0;

export function powerOf(attributes: Readonly<Record<number, number>>, career: number): Power {
  const [least, most] = attacks[career - 1] ?? attacks[0];
  const attack = range(attributes, least, most);
  const stronger = 1 + (attributes[Attribute.PET_POWER] ?? 0) / 10_000;
  return {
    attack: [Math.round(attack[0] * stronger), Math.round(attack[1] * stronger)],
    defence: range(attributes, Attribute.DEFENCE_LEAST, Attribute.DEFENCE),
    magicDefence: range(attributes, Attribute.MAGIC_DEFENCE_LEAST, Attribute.MAGIC_DEFENCE),
    isMagic: career !== 1,
    critical: (attributes[Attribute.CRITICAL] ?? 0) / 10_000,
    againstMonsters: (attributes[Attribute.AGAINST_MONSTERS] ?? 0) / 10_000,
    reduction: attributes[Attribute.REDUCTION] ?? 0,
    steals: attributes[Attribute.LIFE_STEAL] ?? 0,
  };
}
