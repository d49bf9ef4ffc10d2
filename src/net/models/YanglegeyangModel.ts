/*
 * Declares the messages of a tile game whose board comes from the server: replies 3 and 4 both
 * bring the cards and the temporary cards as two separate lists.
 */
import { defineModel, f } from '../defineModel';
import { boolean, list, records, varInt } from '../fields';

/**
 * Shared by both lists of replies 3 and 4, so a change here reaches four places.
 */
const card = { level: varInt, x: varInt, y: varInt, category: varInt, view: boolean, status: varInt };

/** The tile-stacking game. */
export const YanglegeyangModel = defineModel('YanglegeyangModel', 284, {
  requests: {
    1: [],
    2: [],
    6: [f('kind', varInt)],
    7: [f('layer', varInt), f('x', varInt), f('y', varInt)],
    8: [],
    9: [],
    10: [],
    11: [],
    12: [],
  },
  replies: {
    3: { cfgId: varInt, cardList: records(card), temporaryCardList: records(card), success: boolean },
    4: { lose: varInt, cardList: records(card), temporaryCardList: records(card), fallBack: boolean },
    5: { receiveList: list(varInt), receivedList: list(varInt) },
  },
});
