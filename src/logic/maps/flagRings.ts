import { cm, gd } from '#registry';

const FLAG_MAP = 121316;

/** Whether a cell lies in the ring of a contested flag: 1 with the flag's id, 0 outside all, 2 on any other map. */
export function checkRoundPos(x: number, y: number): { state: number; npcId: number } {
  if (gd.map.curMapId !== FLAG_MAP) return { state: 2, npcId: 0 };
  let npcId = 0;
  for (const flag of Object.values(cm.kuafuduoqiNpc)) {
    npcId = flag.id;
    if ((x - flag.pointx) ** 2 + (y - flag.pointy) ** 2 < flag.big ** 2) return { state: 1, npcId };
  }
  return { state: 0, npcId };
}
