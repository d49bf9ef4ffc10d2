import type { Tables } from '#config/tables';
import { inOrder } from '../rows';
import { lists } from '../text/joined';

/**
 * The row of `droplimit` that counts what a boss leaves a hero on a map: that of his own list, or of all bosses there. 0 for
 * none.
 */
export function dropLimitOf(
  { bossTiaoZhan, droplimit }: Pick<Tables, 'bossTiaoZhan' | 'droplimit'>,
  mapId: number,
  monsterId: number,
): number {
  const kind = inOrder(bossTiaoZhan).find(
    ({ dropid, showid, mapid }) => dropid && lists(showid, monsterId) && lists(mapid, mapId),
  );
  return kind?.dropid ?? inOrder(droplimit).find(({ maps }) => lists(maps, mapId))?.id ?? 0;
}
