import { int, record } from '../shapes';

/** A reward of the hero road. */
export const xiakeConfig = record({ id: int, layer: int, need: int });
