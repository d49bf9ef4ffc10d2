import { id, int, items, list, record } from '../shapes';

/** The forging chain of one kind of equipment. */
export const equipDuanzao = list(
  record({
    id: id('item'),
    type2: int,
    type3: int,
    /** The equipment slot. */
    subType: int,
    selectableCost2: items,
  }),
);
