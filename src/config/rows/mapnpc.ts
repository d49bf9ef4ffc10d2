import { conditions, id, int, record } from '../shapes';

/** An NPC's place on a map. */
export const mapnpc = record({
  id: int,
  npcId: id('npc'),
  mapid: id('map'),
  x: int,
  y: int,
  /** 0 up, then clockwise. */
  dir: int,
  /** It is there only while these hold. */
  condition: conditions,
});
