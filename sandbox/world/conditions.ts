import { entries, numbers } from '#logic/text/joined';
import { content } from '../content';
import type { Hero } from './Hero';

type Measure = (hero: Hero) => number;

/** The kinds of conditions that the server looks into: level, rebirth, career, and what features add. */
const values: Record<number, Measure> = {
  1: ({ level }) => level,
  3: () => 0,
};
const [BELOW_LEVEL, CAREER, HOLDS_ITEM] = [2, 64, 330];

/** Lets a feature measure a kind of condition: a row of that kind asks for its parameter at least. */
export const measureCondition = (kind: number, value: Measure): void => void (values[kind] = value);

/** What a condition text still asks of a hero; nothing when it holds. Kinds that aren't known here hold. */
export function missing(hero: Hero, condition: string): string | undefined {
  for (const id of entries(condition)) {
    const row = content.tables.conditions[id];
    if (!row) continue;
    const wanted = numbers(row.conditionParam);
    const value = values[row.conditionType]?.(hero);
    let fails = (value ?? Infinity) < wanted[0]!;
    if (row.conditionType === CAREER) fails = !wanted.includes(hero.career);
    if (row.conditionType === HOLDS_ITEM) fails = hero.bag.count(wanted[0]!) === 0;
    if (row.conditionType === BELOW_LEVEL) fails = hero.level >= wanted[0]!;
    if (fails) return row.txt;
  }
  return undefined;
}
