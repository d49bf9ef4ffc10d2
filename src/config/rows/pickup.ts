import { conditions, dict, id, int, record, text } from '../shapes';

/** A setting of the automatic pick-up: whether an item is taken, and its name shown. */
export const pickup_id = record({
  id: int,
  type: int,
  typeName: text,
  name: text,
  itemid: id('item'),
  /** The type is listed while these hold. */
  condtion: conditions,
  /** Picking it up is switched off when these hold. */
  noCondtion: conditions,
});

/** The same settings by item type, then by setting id. */
export const pickup = dict(pickup_id);
