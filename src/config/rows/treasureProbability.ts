import { dict, list, record, text } from '../shapes';

/** The odds of a draw: groups of lines, by activity or its type. */
export const treasureProbability = dict(list(record({ showGroup: text, showID: text, showName: text })));
