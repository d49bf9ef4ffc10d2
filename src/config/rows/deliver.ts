import { conditions, each, id, int, optional, record, text } from '../shapes';

/** A place to travel to. */
export const deliver = record({
  id: int,
  showName: text,
  showCondition: conditions,
  condition: conditions,
  /** Any one of them pays: item id and count joined by "#", joined by "|". */
  cost: each('item'),
  toMapId: id('map'),
  toNpcId: id('mapnpc'),
  /** The cell; without one the NPC's. */
  x: optional(int),
  y: optional(int),
  /** 1: always by way of the server, also on the same map. */
  transferType: int,
  /** A hint under its name. */
  showText: text,
  /** 1: entered as an event. */
  tuijian: int,
});
