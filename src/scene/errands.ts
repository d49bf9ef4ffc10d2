import { emIns, gd } from '#registry';
import type { Entity } from './entity/Entity';
import type { Cell } from './map/MapGrid';

/** The player sends his hero somewhere: whatever he did by himself ends. */
export function sendHero(cell: Cell, arrived?: () => void): void {
  const ai = emIns.firstPlayer?._entityAI;
  if (!ai) return;
  gd.arpgInst.findNPCid = 0;
  ai.interrupt();
  emIns.firstPlayer?._entityAI?.walkTo(cell, arrived);
}

/** Sends him to gather something, or to search a corpse. Who is interrupted there is offered it again. */
export function sendToGather({ gameObject, monsterObject, realUid }: Entity): void {
  if (!monsterObject) return;
  sendHero([gameObject.gridX, gameObject.gridY], () => {
    gd.cangbaotu.sendCaiji(realUid, monsterObject);
    if (gd.arpgInst.miningTargetUid) gd.arpgInst.sendNotif(395, realUid);
  });
}
