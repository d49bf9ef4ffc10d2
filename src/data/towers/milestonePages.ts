import type { RowOf } from '#config/tables';
import { gd } from '#registry';
import { READY_FIRST as STATES } from '../shapes/goals';

type Milestone = RowOf<'linglonghuikui'>;

const PAGE = 5;

/** What a list of five places shows: all that can be claimed, then what is ahead, then what was claimed. */
export function getShowArr2(rows: readonly Milestone[]): (Milestone | undefined)[] {
  const of = (state: number) => rows.filter((row) => gd.milestones.getRewardState(row) === state);
  const ready = ruleSort(of(STATES.ready));
  if (ready.length >= PAGE) return ready;
  const others = [...of(STATES.ahead), ...of(STATES.claimed).reverse()];
  return Array.from({ length: PAGE }, (_, i) => ready[i] ?? others[i - ready.length]);
}

/** The first page of five that holds more than claimed ones, else the last. */
export function getShowArr(rows: readonly Milestone[]): Milestone[] {
  const pages = Array.from({ length: Math.ceil(rows.length / PAGE) }, (_, i) =>
    rows.slice(i * PAGE, (i + 1) * PAGE),
  );
  const isOpen = (row: Milestone) => gd.milestones.getRewardState(row) !== STATES.claimed;
  const page = pages.find((each) => each.some(isOpen)) ?? pages.at(-1) ?? [];
  return [...page].sort((a, b) => gd.milestones.getRewardState(a) - gd.milestones.getRewardState(b));
}

/** Rows whose id ends in more than 5 come first and backwards. */
function ruleSort(rows: readonly Milestone[]): Milestone[] {
  const isLate = ({ id }: Milestone) => id % 10 > 5;
  return [...rows.filter(isLate).reverse(), ...rows.filter((row) => !isLate(row))];
}
