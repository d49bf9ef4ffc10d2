import { entries, numbers } from '../text/joined';

/** The experience that a practice room gives at a level. `pointXp` lists levels, their ends and the experience. */
export function practiceXp(pointXp: string | undefined, level: number): number {
  const steps = entries(pointXp, '|').map((step) => numbers(step));
  return steps.findLast(([from = 0]) => from <= level)?.[2] ?? 0;
}
