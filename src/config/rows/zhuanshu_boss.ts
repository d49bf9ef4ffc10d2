import { dict, int, record } from '../shapes';

/** A boss of the own that a recharge opens, by activity. */
export const zhuanshu_boss = dict(record({ id: int, rechargeGoal: int, duplicateid: int }));
