import type { RowOf } from '#config/tables';
import { cm, gd } from '#registry';
import { checkCondition } from '../conditions/check';
import { isRunning } from '../time/dailyEvents';

type Battlefield = RowOf<'kuafuzhanchang'>;

/** The places of a kind of battlefield between servers: one for each strength of heroes, the weakest first. */
export const fieldsOf = (kind: number): Battlefield[] =>
  Object.entries(cm.kuafuzhanchang).flatMap(([key, row]) =>
    row && (Number(key) === kind || row.index === kind) ? row : [],
  );

const FRONT_LINE = 6;

/** The way to the map behind a front; 0 for none. */
export const wayBehind = ({ extraMapId }: Battlefield): number =>
  Object.values(cm.deliver).find(({ toMapId }) => !!extraMapId && toMapId === extraMapId)?.id ?? 0;

/** The way to a battlefield: to where its bosses are now. */
export function wayToField(field: Battlefield): number {
  const isBehind = field.index === FRONT_LINE && gd.inst.getZhanXianCurMonsterData(field)[1];
  return (isBehind && checkCondition(field.extraCondition) && wayBehind(field)) || field.deliverid;
}

/** A city, and the event of the day at which guilds fight for it on its first ground, however strong they are. */
const [CITY, SIEGE] = [7, 9];

/** The place for heroes like the player: the last that he may enter. */
export const fieldFor = (kind: number): Battlefield | undefined => {
  const fields = fieldsOf(kind);
  if (kind === CITY && isRunning(SIEGE)) return fields[0];
  return fields.findLast(({ conditions }) => checkCondition(conditions)) ?? fields[0];
};
