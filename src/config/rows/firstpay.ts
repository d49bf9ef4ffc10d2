import { dict, int, items, record } from '../shapes';

/** What a first recharge gives, by level and day. */
export const firstpay = dict(record({ level: int, cost: int, reward: items }));
