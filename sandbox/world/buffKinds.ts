/** What running buffs do, by their row in the table `buff`. */
interface BuffKind {
  seconds: number;
  /** Its bearer can neither walk nor strike. */
  stuns?: boolean;
  /** The share by which he walks slower. */
  slows?: number;
  /** The share of the caster's attack that he loses every second. */
  burns?: number;
  /** The share of every blow that he is spared. */
  shields?: number;
  /** The share by which he gains more experience. */
  teaches?: number;
  /** His death doesn't end it. */
  lasts?: boolean;
}

/** Ten years. */
const FOR_GOOD = 315_360_000;

export const Buff = {
  BURN: 14002,
  STUN: 14003,
  FROST: 14004,
  SHIELD: 14005,
  FLAME: 14006,
  PRIVILEGE: 14101,
  BLESSING: 14102,
  PICKUP: 14106,
  RECYCLING: 14107,
  BERSERK: 14304,
  SKILL: 5820001,
};

export const buffKinds: Readonly<Record<number, BuffKind>> = {
  [Buff.BURN]: { seconds: 12, burns: 0.3 },
  [Buff.STUN]: { seconds: 2, stuns: true },
  [Buff.FROST]: { seconds: 4, slows: 0.5 },
  [Buff.SHIELD]: { seconds: 30, shields: 0.3 },
  [Buff.FLAME]: { seconds: 5, burns: 0.1 },
  [Buff.PRIVILEGE]: { seconds: 1800, teaches: 0.2, lasts: true },
  [Buff.BLESSING]: { seconds: 3600, teaches: 1, lasts: true },
  [Buff.PICKUP]: { seconds: 1800, lasts: true },
  [Buff.RECYCLING]: { seconds: 1800, lasts: true },
  [Buff.BERSERK]: { seconds: FOR_GOOD, lasts: true },
  [Buff.SKILL]: { seconds: 1800, lasts: true },
};
