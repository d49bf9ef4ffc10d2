import { conditions, gains, id, int, items, record, text } from '../shapes';

/** A level of rebirth. */
export const zhuanshengtype = record({
  id: int,
  level: int,
  nextId: id('zhuanshengtype'),
  /** What leaving it asks for. */
  conditions,
  /** Set while a further rebirth exists. */
  costitem: items,
  /** The map of the challenge that leads to it. */
  challenges: id('map'),
  showattr: gains,
  /** More lines, joined by "#". */
  describe: text,
  /** The envoy: his reward with its condition, two bosses "monster#percent#x#y&...", and his words. */
  rewardCcondition: conditions,
  reward: items,
  modid: text,
  mark: text,
  langid: int,
});
