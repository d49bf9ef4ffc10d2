import { id, int, record } from '../shapes';

/** An offer for a single yuan. */
export const onefold = record({ id: int, activityid: id('activitys') });
