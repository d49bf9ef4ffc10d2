/*
 * Declares six requests under 44 and passes its reply numbers to `ignored`, so no reply has a
 * field layout here; reading one needs its own entry.
 */
import { defineModel, f } from '../defineModel';
import { ignored, string, varInt } from '../fields';

export const PlatformModel = defineModel('PlatformModel', 44, {
  requests: {
    9: [f('goodsId', varInt)],
    21: [f('value', string)],
    25: [f('first', varInt), f('second', varInt)],
    27: [f('referrerId', string)],
    29: [],
    30: [f('platformVipLevel', varInt), f('platformExtra', string), f('kind', varInt), f('gameId', string)],
  },
  replies: ignored(2, 4, 7, 8, 10, 11, 15, 18, 20, 22, 23, 26, 28, 31),
});
