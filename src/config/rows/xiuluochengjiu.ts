import { id, items, record, text } from '../shapes';

/** An achievement of the arena: a daily task. */
export const xiuluochengjiu = record({ id: id('task'), picture: text, name: text, reward: items });
