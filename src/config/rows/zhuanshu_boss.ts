import { dict, id, int, items, record, text } from '../shapes';

/** A boss of the own that a recharge opens, by activity. */
export const zhuanshu_boss = dict(
  record({
    id: int,
    activityId: id('activitys'),
    /** Yuan of the day. */
    rechargeGoal: int,
    duplicateid: int,
    monsterName: text,
    /** Its model, and the size and place of that, "percent#x#y". */
    monster: int,
    modSize: text,
    dropShow: items,
  }),
);
