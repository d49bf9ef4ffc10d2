import type { RowOf } from '#config/tables';
import { cm } from '#registry';
import { checkCondition } from '../conditions/check';

type Battlefield = RowOf<'kuafuzhanchang'>;

/** The places of a kind of battlefield between servers: one for each strength of heroes, the weakest first. */
export const fieldsOf = (kind: number): Battlefield[] =>
  Object.entries(cm.kuafuzhanchang).flatMap(([key, row]) =>
    row && (Number(key) === kind || row.index === kind) ? row : [],
  );

/** The place for heroes like the player: the last that he may enter. */
export const fieldFor = (kind: number): Battlefield | undefined => {
  const fields = fieldsOf(kind);
  return fields.findLast(({ conditions }) => checkCondition(conditions)) ?? fields[0];
};
