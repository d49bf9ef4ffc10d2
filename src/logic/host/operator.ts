import { launchSettings, Vars } from '#platform/Vars';
import { gd } from '#registry';

/** Channels whose host tells the operator level itself. */
const TOLD_BY_HOST = [131, 132, 145, 2];

export function getOperLv(): number {
  const channel = Number(launchSettings().channel);
  return TOLD_BY_HOST.includes(channel) ? Number(Vars.otherneedmsg) || 0 : gd.operData.operLv;
}
