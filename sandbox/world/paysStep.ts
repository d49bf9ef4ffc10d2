import type { Hero } from './Hero';

/** What a step up costs and asks for, as its row says. */
interface Step {
  cost?: string;
  condition?: string;
}

/** Pays for a step up, or hears why there is none. What it raises is the caller's: he calls `hero.refresh()`. */
export function paysStep(hero: Hero, next: unknown, { cost = '', condition = '' }: Step): boolean {
  if (next) return hero.pays(cost, condition);
  hero.warn('已满级');
  return false;
}
