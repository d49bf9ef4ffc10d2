import { conditions, dict, int, list, record, text } from '../shapes';

const columns = {
  id: int,
  name: text,
  page: int,
  pageName: text,
  conditions: conditions,
  /** Of a map to patrol: the row of `deliver` that leads there. */
  param: text,
};

/** The settings of the online patrol, and the maps that can be patrolled. */
export const patrolMap = record(columns);

/** The same rows by kind and page: 4 the slots that maps are put into, 5 the maps. */
export const patrolMaps = dict(list(record(columns)));
