import { conditions, dict, id, int, items, record, text } from '../shapes';

/** The steps of a group of beasts; the last one has the group's prize. */
export const xiongshoutiaozhan = dict(
  record({
    id: int,
    type: int,
    duplicateid: id('duplicate'),
    nextid: int,
    startCondition: conditions,
    /** Seconds that the group stays open. */
    time: int,
    victoryReward: items,
    reward: items,
    shibai: text,
    txt: text,
    typeName: text,
    monsterid: id('monster'),
    difficulty: text,
    langid: id('lang'),
    text: text,
    valueShow: text,
  }),
);
