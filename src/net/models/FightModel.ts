import { defineModel, f } from '../defineModel';
import { long, records, varInt } from '../fields';
import { move, place } from '../records/scene';

export const FightModel = defineModel('FightModel', 69, {
  requests: { 1: [f('skillId', varInt), f('targetId', long), f('x', varInt), f('y', varInt)] },
  replies: {
    2: {
      attackerId: long,
      skillId: varInt,
      targetId: long,
      x: varInt,
      y: varInt,
      hits: records({ lid: long, hurt: varInt, hp: varInt, type: varInt }),
    },
    // A charge to a cell.
    3: place,
    4: { lid: long, hp: varInt, maxHp: varInt },
    // A skill of the hero cools down for `time` milliseconds.
    5: { skillId: varInt, time: varInt },
    6: { lid: long, killerId: long },
    // An attack resisted.
    7: { lid: long },
    9: { lid: long, inner: varInt, maxInner: varInt },
    // A push or pull.
    13: move,
    // The skill that the hero casts next.
    15: varInt,
    16: { lid: long, shield: varInt },
  },
});
