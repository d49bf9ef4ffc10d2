/** How often something may still be done. */
export interface Allowance {
  total: number;
  used: number;
  left: number;
}

/** The free times and those added (bought, from a privilege), less the used ones; never below 0. */
export function allowance(free: number, added: number, used: number): Allowance {
  const total = free + added;
  return { total, used, left: Math.max(0, total - used) };
}
