import { defineModel, f } from '../defineModel';
import { boolean, long } from '../fields';

/** Demon-soul items. */
export const MohunModel = defineModel('MohunModel', 186, {
  requests: {
    1: [f('itemId', long), f('otherItemId', long)],
    3: [f('itemId', long)],
  },
  replies: {
    2: boolean,
    4: boolean,
  },
});
