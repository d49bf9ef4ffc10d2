import { conditions, id, int, list, record, text } from '../shapes';

/** What the world map shows of a map: chests and gathering places. NPCs, gates and bosses are added by the content build. */
export const minimap = list(
  record({
    mapid: id('map'),
    /** 1 boss, 2 gate, 3 NPC, 4 chest, 5 gathering place. */
    type: int,
    x: int,
    y: int,
    name: text,
    /** 2 on a boss: the large mark; above 10 on an NPC: its own animal. */
    miniicon: int,
    icon: text,
    condition: conditions,
    /** Where a gate leads. */
    deliver: id('deliver'),
  }),
);
