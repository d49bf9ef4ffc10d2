import type { WindowTable } from './framework/windowLines';

/** Every window by its id, one line each: its class, or a record with its layer. Only the start-up code imports this. */
export const windowTable: WindowTable = {};
