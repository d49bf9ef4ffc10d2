import { AudioManager } from '#platform/services/AudioManager';
import { emIns, gd } from '#registry';
import type { Npc } from '../entity/Npc';
import type { Player } from '../entity/Player';
import { GameDefine } from '../GameDefine';
import type { Cell } from '../map/MapGrid';
import type { ArpgAI } from './ArpgAI';
import type { HeroWalk } from './HeroWalk';

/** From there both can be seen, and read by their names. */
const PLACES: readonly Cell[] = [0, 1, -1].flatMap((y) => [-2, 2, -3, 3].map((x): Cell => [x, y]));

/** Talks to the NPC that the hero was sent to, once he is near. */
export function approachNpc(hero: Player, ai: ArpgAI, walk: HeroWalk): void {
  const { arpgInst } = gd;
  if (!arpgInst.findNPCid) return;
  const npc = Object.values(emIns.getAllNpc()).find(isMeant);
  if (!npc) return;
  const { gridX, gridY } = npc.gameObject;
  const { gridX: x, gridY: y } = hero.gameObject;
  if (Math.max(Math.abs(x - gridX), Math.abs(y - gridY)) > GameDefine.NPC_PANEL_DIR) return;
  walk.cutShort();
  if (isCrowded([x, y])) stepAside(hero, [gridX, gridY], walk);
  arpgInst.findNPCid = 0;
  arpgInst.findNpcLid = null;
  ai.closeNPCDialog();
  arpgInst.openNPCDialog(npc);
  const sound = npc.npcObject?.config?.sound;
  if (sound) AudioManager.Instance.playSound(sound);
  emIns.selectEntity();
}

/** Whether figures and names would lie over each other. */
const isCrowded = ([x, y]: Cell): boolean =>
  Object.values(emIns.getAllNpc()).some(
    // Names stand above: who is below needs more room.
    ({ gameObject: { gridX, gridY } }) => Math.abs(gridX - x) < 2 && gridY - y < 3 && y - gridY < 4,
  );

/** Who stands right before somebody goes to the side of whom he talks to, and turns to him there. */
function stepAside(hero: Player, [x, y]: Cell, walk: HeroWalk): void {
  const { gridX, gridY } = hero.gameObject;
  const away = ([toX, toY]: Cell): number => Math.max(Math.abs(toX - gridX), Math.abs(toY - gridY));
  const [place] = PLACES.map(([dx, dy]): Cell => [x + dx, y + dy])
    .filter((cell) => gd.map.checkCanStand(...cell) && !isCrowded(cell))
    .sort((a, b) => away(a) - away(b));
  if (place) walk.goTo(hero, place, () => hero.face(x, y));
}

/** Some NPCs stand several times on one map: if one was tapped, only he counts. */
function isMeant(npc: Npc): boolean {
  const { findNPCid, findNpcLid, separateNpcIdList } = gd.arpgInst;
  if (npc.npcObject?.mapNpcId !== findNPCid) return false;
  return !findNpcLid || !separateNpcIdList.includes(findNPCid) || npc.realUid.equals(findNpcLid);
}
