import { id, int, record } from '../shapes';

/** A secret realm of fairies: its map and the boss that rules it, whose monster id is the row's id. */
export const xianlingmijing = record({ id: int, mapId: id('map') });
