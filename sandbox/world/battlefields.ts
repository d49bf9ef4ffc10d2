/** Battlefields between servers have a place for each strength of heroes. */
import type { RowOf } from '#config/tables';
import { content } from '../content';
import { missing } from './conditions';
import type { Hero } from './Hero';

type Battlefield = RowOf<'kuafuzhanchang'>;

/** The places of a kind, the weakest first. */
export const fieldsOf = (kind: number): Battlefield[] =>
  Object.values(content.tables.kuafuzhanchang).filter(({ index }) => index === kind);

/** The last one that a hero may enter. */
export const fieldFor = (hero: Hero, kind: number): Battlefield | undefined =>
  fieldsOf(kind).findLast(({ conditions }) => !missing(hero, conditions)) ?? fieldsOf(kind)[0];
