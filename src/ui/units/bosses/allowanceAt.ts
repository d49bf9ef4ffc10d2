import { Global } from '#logic/globals';
import { dropLimitOf } from '#logic/maps/dropLimits';
import { mapOfWay } from '#logic/maps/travel';
import { lists } from '#logic/text/joined';
import { cm } from '#registry';
import type { Allowance } from './AllowanceBar';
import { dropAllowance } from './dropAllowance';
import { ownerships } from './ownerships';

/** How often the boss to whom a row of `deliver` leads still leaves the hero something today; nothing where nobody counts. */
export function allowanceAt(deliverId: number, monster: number): Allowance | undefined {
  const mapId = mapOfWay(deliverId) ?? 0;
  if (lists(cm.global[Global.OWNED_BOSSES]?.value, mapId)) return ownerships();
  return dropAllowance(dropLimitOf(cm, mapId, monster));
}
