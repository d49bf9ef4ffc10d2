import { conditions, each, id, int, items, list, record, text } from '../shapes';

/** What a chain forges. Weapons are forged in the bag too. */
export const Forging = { LOOK: 1, PIECE: 2, WEAPON: 3 } as const;

/** The forging chain of one kind of equipment. */
export const equipDuanzao = list(
  record({
    /** A title in list 0, else an item. */
    id: int,
    name: text,
    /** One text, or one a career joined by "|". */
    dec: text,
    /** 1 a title, 2 a worn piece, 3 a divine weapon. */
    type2: int,
    /** 1: it can be god-cast from 20 stars. */
    type3: int,
    /** The equipment slot. */
    subType: int,
    /** The stars of the piece. */
    level: int,
    /** Alternatives joined by "|". */
    selectableCost: each('item'),
    selectableCost2: items,
    /** The next title or item of the chain. */
    nextLv: int,
    /** The continent on which it is forged, and the way there. */
    landId: int,
    deliverid: id('deliver'),
    /** Red dots of the main screen ask it. */
    showCondition: conditions,
  }),
);
