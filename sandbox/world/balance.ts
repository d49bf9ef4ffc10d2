/** The numbers of the game's balance that no table has: how heroes grow and monsters behave. */

/** Ids of attributes, as the table `attribute_score` has them. */
export const Attribute = {
  HEALTH: 1,
  ATTACK_LEAST: 4,
  ATTACK: 5,
  DEFENCE_LEAST: 6,
  DEFENCE: 7,
  SPEED: 11,
  CRITICAL: 12,
  MAGIC_DEFENCE_LEAST: 20,
  MAGIC_DEFENCE: 21,
  AGAINST_MONSTERS: 30,
  INNER: 36,
  REDUCTION: 50,
  MAGIC_LEAST: 92,
  MAGIC: 93,
  SPIRIT_LEAST: 94,
  SPIRIT: 95,
  /** Health that every blow brings to who deals it. */
  LIFE_STEAL: 116,
  /** What recycled things bring, in ten-thousandths of what they are worth. */
  RECYCLING: 118,
  /** By as many ten-thousandths monsters leave something more often. */
  LOOT: 161,
  /** The power of demon pets: by as many ten-thousandths their master strikes harder. */
  PET_POWER: 462,
} as const;

export const HIGHEST_LEVEL = 100;
/** Experience from a level to the next. The quests of the story carry a hero most of the way. */
export const levelCost = (level: number): number => 30 * level * (level + 1);

type Growth = readonly [start: number, perLevel: number];

/** Warriors stand in front, mages hit from afar and break, taoists are in between and heal. */
const careers: Readonly<Record<number, Readonly<Record<number, Growth>>>> = {
  1: {
    [Attribute.HEALTH]: [90, 24],
    [Attribute.INNER]: [40, 5],
    [Attribute.ATTACK_LEAST]: [3, 0.9],
    [Attribute.ATTACK]: [6, 1.6],
    [Attribute.DEFENCE_LEAST]: [0, 0.4],
    [Attribute.DEFENCE]: [1, 0.7],
    [Attribute.MAGIC_DEFENCE_LEAST]: [0, 0.2],
    [Attribute.MAGIC_DEFENCE]: [0, 0.4],
    [Attribute.CRITICAL]: [500, 10],
  },
  2: {
    [Attribute.HEALTH]: [70, 15],
    [Attribute.INNER]: [80, 11],
    [Attribute.MAGIC_LEAST]: [3, 0.9],
    [Attribute.MAGIC]: [6, 1.7],
    [Attribute.DEFENCE_LEAST]: [0, 0.2],
    [Attribute.DEFENCE]: [0, 0.4],
    [Attribute.MAGIC_DEFENCE_LEAST]: [0, 0.4],
    [Attribute.MAGIC_DEFENCE]: [1, 0.7],
    [Attribute.CRITICAL]: [500, 10],
  },
  3: {
    [Attribute.HEALTH]: [80, 19],
    [Attribute.INNER]: [70, 9],
    [Attribute.SPIRIT_LEAST]: [3, 0.85],
    [Attribute.SPIRIT]: [6, 1.5],
    [Attribute.DEFENCE_LEAST]: [0, 0.3],
    [Attribute.DEFENCE]: [1, 0.5],
    [Attribute.MAGIC_DEFENCE_LEAST]: [0, 0.3],
    [Attribute.MAGIC_DEFENCE]: [1, 0.6],
    [Attribute.CRITICAL]: [500, 10],
  },
};

/** The attributes that a level gives by itself. */
export function attributesOfLevel(career: number, level: number): Record<number, number> {
  const entries = Object.entries(careers[career] ?? {});
  const grown = entries.map(([id, [start, per]]) => [id, Math.round(start + per * level)]);
  return { ...Object.fromEntries(grown), [Attribute.RECYCLING]: 10_000 };
}

/** What a point of an attribute adds to a hero's fight value: gear of the same attributes counts about as much. */
const worth: Readonly<Record<number, number>> = {
  [Attribute.HEALTH]: 0.4,
  [Attribute.INNER]: 0.1,
  [Attribute.ATTACK_LEAST]: 1,
  [Attribute.ATTACK]: 2,
  [Attribute.MAGIC_LEAST]: 1,
  [Attribute.MAGIC]: 2,
  [Attribute.SPIRIT_LEAST]: 1,
  [Attribute.SPIRIT]: 2,
  [Attribute.DEFENCE_LEAST]: 1,
  [Attribute.DEFENCE]: 2.5,
  [Attribute.MAGIC_DEFENCE_LEAST]: 1,
  [Attribute.MAGIC_DEFENCE]: 2.5,
};
/** Of the many attributes that are shares, in hundredths of a percent. */
const SHARE_WORTH = 0.5;

export const worthOf = (attributes: Readonly<Record<number, number>>): number =>
  Math.round(
    Object.entries(attributes).reduce(
      (sum, [id, value]) => sum + value * (worth[Number(id)] ?? SHARE_WORTH),
      0,
    ),
  );

/** Milliseconds of monsters: for a cell while they stroll and chase, between blows, and before the first one. */
export const MonsterPace = { STROLL: 900, CHASE: 480, BLOW: 1700, FIRST_BLOW: 500 } as const;
/** Gates and flags: they strike back, but stay where they stand. */
export const ROOTED: readonly number[] = [6402, 6404, 270139, 270159, 270179];
/** Cells from home at which a monster gives up the chase. */
export const LEASH = 14;

/** Seconds for which a drop belongs to who earned it, and after which it is gone. */
export const DropTime = { OWNED: 30, GONE: 120 } as const;

/** What monsters may drop of their box, and of the common gear that lies about everywhere. */
export const DropChance = { COINS: 0.7, USEFUL: 0.25, GEAR: 0.12 } as const;

/** What a skill of pet gear gives when as many pieces as it needs have it. */
export const petSkillGains: Readonly<Record<number, string>> = {
  1001: '5#20&93#20&95#20',
  1002: '50#10',
  1003: '30#300',
  1004: '1#300',
  1005: '12#200',
};
export const PIECES_OF_A_SKILL = 3;

/** What a talent of the mount does besides, for each of its levels. */
export const talentGains: Readonly<Record<number, string>> = {
  5101: '30#100',
  5102: '50#3',
  5103: '12#100',
  5104: '50#2',
  5105: '7#2',
  5106: '36#20',
  5107: '1#20',
  5108: '21#2',
};
