import { int, items, record } from '../shapes';

/** What the castle that servers fight for brings the guild that holds it, for its leader to share out. */
export const sbkkfFenpei = record({ id: int, itemid: items });
