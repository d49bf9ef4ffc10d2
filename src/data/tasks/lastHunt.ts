import { numbers } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { clock } from '#platform/services/Clock';
import { storage } from '#platform/services/storage';
import { gd } from '#registry';

const KEPT_EVERY = 5000;
/** Who comes back later has to look round first. */
const FRESH = 120_000;

const key = (): string => `hunt.${gd.player.uid}`;
let nextTime = 0;

/** What the hero hunts by himself: it outlasts the page, for whoever loads that anew in the middle of it. */
export const lastHunt = {
  /** He is still about it. */
  keep(): void {
    if (clock.now < nextTime) return;
    nextTime = clock.now + KEPT_EVERY;
    const { soughtBoss, soughtPrey } = gd.arpgInst;
    const { pursued } = gd.questing;
    storage.set(key(), [serverNow(), gd.map.curMapId, pursued?.id ?? 0, soughtBoss, ...soughtPrey].join('#'));
  },

  forget(): void {
    nextTime = 0;
    storage.remove(key());
  },

  /** What he hunted here a moment ago, and for which task. */
  get here(): { taskId: number; soughtBoss: number; soughtPrey: readonly number[] } | undefined {
    const [time = 0, mapId = 0, taskId = 0, soughtBoss = 0, ...soughtPrey] = numbers(storage.get(key()));
    const isFresh = Math.abs(serverNow() - time) < FRESH;
    return isFresh && mapId === gd.map.curMapId ? { taskId, soughtBoss, soughtPrey } : undefined;
  },
};
