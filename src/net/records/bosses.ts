import { varInt } from '../fields';

/** A boss of a map: `state` is 0 while it lives, `reliveTime` the server second at which it returns. */
export const fieldBoss = { monsterId: varInt, mapId: varInt, state: varInt, reliveTime: varInt };
