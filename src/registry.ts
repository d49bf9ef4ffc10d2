import type { Tables } from './config/tables';
import type { DataObjects } from './data/dataTable';

/**
 * The program-wide objects by their short names. They are filled at start and asked when code runs, never while
 * a module is being imported; this file imports types only, so anything may import it without a cycle.
 */

/** The game-data objects: made afresh at every login. */
export const gd = {} as DataObjects;

/** The configuration tables. */
export const cm = {} as Tables;
