import { conditions, int, items, list, record, text } from '../shapes';

/** The forging chain of one kind of equipment. */
export const equipDuanzao = list(
  record({
    /** A title in list 0, else an item. */
    id: int,
    type2: int,
    type3: int,
    /** The equipment slot. */
    subType: int,
    /** Alternatives joined by "|". */
    selectableCost: text,
    selectableCost2: items,
    /** The next title or item of the chain. */
    nextLv: int,
    /** Red dots of the main screen ask it. */
    showCondition: conditions,
  }),
);
