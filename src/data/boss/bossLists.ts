import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import { cm, gd } from '#registry';

export type BossKind = NonNullable<RowOf<'bossTiaoZhan'>>;

/** The hero has grown out of it. */
const hasSunk = ({ toLast }: BossKind): boolean => !!toLast && checkCondition(toLast);

/** It can be fought, and still brings something. */
export const fitsHero = (row: BossKind): boolean => checkCondition(row.conditionTab) && !hasSunk(row);

/** The kinds of bosses of a family, or of one group in it: pinned ones first, those that have sunk last. */
export function listedBosses(family: number, group?: number): BossKind[] {
  const { shoulingtoparr: pins, shoulingtopdic: isPinned } = gd.xuanShang;
  const listed = inOrder(cm.bossTiaoZhan).filter(
    ({ type1, type2, condition }) =>
      type1 === family && (group === undefined || type2 === group) && checkCondition(condition),
  );
  const pinned = pins.flatMap((type) => listed.filter((row) => row.type === type));
  const others = listed.filter(({ type }) => !isPinned[type]);
  const sunk = others.filter(hasSunk).toSorted((a, b) => a.type - b.type);
  return [...pinned, ...others.filter((row) => !hasSunk(row)), ...sunk];
}

/** The groups of a family that show, each by its first row. */
export function bossGroups(family: number): BossKind[] {
  const groups = inOrder(gd.xuanShang.fmtConfig[family]).flatMap((rows) => rows[0] ?? []);
  return groups.filter(({ showCondition2 }) => checkCondition(showCondition2));
}
