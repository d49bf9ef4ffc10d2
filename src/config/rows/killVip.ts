import { conditions, id, int, items, record, text } from '../shapes';

/** The levels from which artifacts help elsewhere, too. */
export const ArtifactHelp = {
  /** The samsara tower can be swept. */
  SWEEP: 3,
  /** Pets give a share more. */
  PET: 7,
  /** A step of the formation may count twice. */
  FORMATION: 8,
} as const;

/** A level of the privilege that is earned by goals. */
export const killVip = record({
  id: int,
  level: int,
  name: text,
  /** The picture of its name, its look with a size (20 is usual), and a small one. */
  nameIcon: text,
  verticalDrawing: id('effect'),
  size: int,
  drawing: id('effect'),
  explain: text,
  showCondition: conditions,
  /** Boss rewards added. */
  bosstimes: int,
  /** Added to the chance of spirit infusion, in hundredths of a percent. */
  zhuling: int,
  storeid: id('store'),
  /** What activates it. */
  store: items,
  dayReward: items,
});
