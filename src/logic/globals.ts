import { cm } from '#registry';
import { toNumber } from './text/joined';

/** Rows of the table `global` that several features read. What one feature alone reads it names itself. */
export const Global = {
  /** The days after the opening on which news of the cross-server time show, and the condition of its button. */
  CROSS_SERVER_DAYS: 42772,
  PURCHASE_STAGES: 42868,
  /** What washing a soul costs: the plain way, then the fine one. */
  SOUL_WASHING: 42870,
  HIGH_SOULS_OPEN: 42881,
  /** Maps whose bosses count against the ownerships of the day. */
  OWNED_BOSSES: 41731,
  GUILD_TASKS: 43001,
  RIFT_STAMINA_OPEN: 43014,
  STAR_TASKS: 43088,
  GUILD_TREASURES: 43181,
  CAMP_TASKS: 43213,
  CHAOS_GEM_FEE: 43215,
  QUICK_SWEEP: 43229,
  TALENTS_OPEN: 43230,
  WISHES_A_DAY: 45520,
  /** The weapon look that grows with every boss, and with how many. */
  BOSS_WEAPON: 45512,
  BOSS_WEAPON_KILLS: 45515,
  /** Deliveries of ore that are rewarded. */
  ORE_DELIVERIES: 45522,
  FIRST_DROP_LINK: 46001,
  FEEDBACK_OPEN: 46016,
  ROBBERIES: 46022,
  MOUNT_POWER: 46241,
  CALMING: 46262,
} as const;

/** Points for being in the game: rates ("seconds#points" online and offline), caps, and the price of a reward. The card has better ones. */
export const IdleRule = {
  RATES: 46033,
  CARD_RATES: 46034,
  CARD: 46035,
  CAP: 46036,
  CARD_CAP: 46037,
  PRICE: 46038,
  CARD_ITEM: 46047,
} as const;

/** Elite challenges: how many a day, tickets, when one can be finished at once, and prices. */
export const EliteRule = {
  DAILY: 43502,
  REFRESH_TICKET: 43504,
  FINISH_TICKET: 43505,
  FINISH_OPEN: 45516,
  REFRESH: 45517,
  FINISH: 45518,
  /** What a multiple reward costs. */
  THREE: 46025,
  FIVE: 46026,
  /** The gift activity, then the privileges: a number and a purchase joined by "&". */
  PRIVILEGES: 46076,
} as const;

/** Privileges for elite challenges: one finishes them at once for nothing, one lowers the price of multiple rewards to a part. */
export const ElitePrivilege = { REFRESH: 1, FINISH: 2, CHEAPER: 3 } as const;
export const CHEAPER_ELITES = 0.8;

/** What sponsors exchange: "points&yuan&item", which takes real recharges, and "points&item". */
export const SponsorOffer = { WITH_RECHARGE: 42963, DAILY: 42964 } as const;

/** The realm of treasures: flights at once, in a day and for nothing; the ticket, bundles a day, and tickets in one. */
export const RealmRule = {
  AT_ONCE: 43046,
  DAILY: 43047,
  FREE: 43048,
  TICKET: 43049,
  BUNDLES: 43052,
  BUNDLE: 43054,
} as const;

/**
 * The stamina that each kind of wild zone takes: the item that counts it, and the rows that say how much of it there can be
 * ("item#text#most"), after how many minutes it grows ("item#minutes"), and by how many sooner with the privilege.
 */
export const zoneStamina = {
  1: { item: 800, most: 43304, pace: 43306, sooner: 43314 },
  2: { item: 801, most: 43305, pace: 43307, sooner: 43315 },
} as const;

export const globalNumber = (id: number): number => toNumber(cm.global[id]?.value);
