import { cm } from '#registry';

/** The class of maps of the open world. */
const FIELDS = 1;
/** The open world, where heroes hunt. The later ones of its fields have an exit, too. */
export const isField = (mapId: number): boolean => cm.map[mapId]?.cls === FIELDS;
