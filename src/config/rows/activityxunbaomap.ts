import { dict, id, int, items, list, record, text } from '../shapes';

/** The treasure spots of a map, several rows for one spot. */
export const activityxunbaomap = dict(
  list(
    record({
      fortreasureId: id('fortreasures'),
      /** The cell, "x#y". */
      pos: text,
      /** What always lies there. */
      itemId: items,
      /** 1: a dig may lead there though nothing was found. */
      empty: int,
      /** 1: it has a beam of light on phones too. */
      isShow: int,
    }),
  ),
);
