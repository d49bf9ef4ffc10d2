import { dict, id, int, items, record } from '../shapes';

/** What a value card gives on each of its thirty days, by card type. */
export const valuecardCfg = dict(record({ id: int, actId: id('activitys'), rate: items }));
