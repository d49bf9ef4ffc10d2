import { int, items, record } from '../shapes';

/** What a kind of ore earns who hands it in. */
export const kuangmaizhengduo = record({ id: int, reward: items });
