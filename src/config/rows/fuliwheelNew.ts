import { dict, items, record } from '../shapes';

/** The prizes of a wheel in sets that follow each other, by activity. */
export const fuliwheelNew = dict(dict(record({ item: items })));
