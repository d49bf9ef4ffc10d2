import type { RowOf } from '#config/tables';
import { fields, type Joined, toNumber } from '../text/joined';

export type ConditionRow = RowOf<'conditions'>;

/** The parameter of a condition, and its "#" fields as numbers, from `p1` on. */
export class Param {
  readonly text: string;
  readonly fields: readonly string[];

  constructor(
    text: Joined,
    readonly row: ConditionRow,
  ) {
    this.text = String(text ?? '');
    this.fields = fields(text);
  }

  /** The whole parameter as a number. */
  get n(): number {
    return toNumber(this.text);
  }

  get p1(): number {
    return toNumber(this.fields[0]);
  }

  get p2(): number {
    return toNumber(this.fields[1]);
  }

  get p3(): number {
    return toNumber(this.fields[2]);
  }

  get p4(): number {
    return toNumber(this.fields[3]);
  }
}

/** A test holds or fails; a failing one may answer with a notice of its own, or with "" for none. */
export type ConditionTest = (param: Param) => boolean | string;
export type ConditionTests = Readonly<Record<number, ConditionTest>>;

export const between = (low: number, value: number, high: number): boolean => low <= value && value <= high;
