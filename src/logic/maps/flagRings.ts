import { fields } from '#logic/text/joined';
import { FlagState } from '#net/models/CrossunionoccupyModel';
import { cm, gd, uim } from '#registry';

export const FLAG_MAP = 121316;
/** The window with the bar of who takes a flag. */
export const FLAG_PROGRESS = 352;

interface Flag {
  state: number;
  guild: string;
}

/** What is known of the flag at which the hero stands. */
export function flagHere(): Flag | undefined {
  const { allNpcInfo, curNpcId } = gd.crossunionoccupy;
  for (const text of allNpcInfo) {
    const [npc, , state, guild = ''] = fields(text);
    if (Number(npc) === curNpcId) return { state: Number(state), guild };
  }
  return undefined;
}

/** The hero takes the flag at which he stands, or is about to: a step away would end it. */
export function isTakingFlag(): boolean {
  const { unionid } = gd.player;
  if (!gd.arpgInst.isDuoqi || !unionid || unionid.isZero()) return false;
  const flag = flagHere();
  if (flag?.guild === unionid.toString()) return false;
  return flag?.state !== FlagState.TAKING || !!uim.getUI(FLAG_PROGRESS);
}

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
