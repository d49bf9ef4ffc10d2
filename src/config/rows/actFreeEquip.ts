import { each, id, int, list, record, text } from '../shapes';

/** Gear whose price comes back, by activity. */
export const actFreeEquip = list(
  record({
    id: int,
    activityId: id('activitys'),
    /** 0: what everybody gets who has bought all. */
    group: int,
    name: text,
    tips: text,
    /** Yuan. */
    recharge: int,
    rechargeId: id('recharge'),
    /** One list a career, joined by "|". */
    reward: each('item'),
  }),
);
