import { dict, int, items, record } from '../shapes';

/** What can be chosen at the siege carnival, by activity. */
export const sbKuangHuan = dict(record({ id: int, itemId: items }));
