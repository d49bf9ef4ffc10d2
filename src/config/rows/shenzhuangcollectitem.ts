import { dict, id, list, record } from '../shapes';

/** The pieces of one outfit collection: the first element of each list is the row. */
export const shenzhuangcollectitem = dict(list(record({ itemid: id('item') })));
