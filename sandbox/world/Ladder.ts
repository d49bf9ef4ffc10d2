import { boon } from './boons';
import type { Hero } from './Hero';
import { ofHero } from './ofHero';
import { paysStep } from './paysStep';

/** What a step costs and asks for. */
interface Price {
  cost?: string;
  condition?: string;
  /** In hundredths of a percent; 0 for sure. */
  chance?: number;
}

/** What helps with a step: an extra price, and a better chance. */
interface Help {
  cost?: string;
  luck?: number;
}

interface Rules<Row> {
  /** The rows of a type in their order. Heroes stand on the first, or below it when the row to reach has the price. */
  rows: (type: number) => readonly Row[];
  price: (row: Row) => Price;
  fromBelow?: boolean;
  /** What a row gives. */
  gives?: (row: Row) => string | readonly string[];
}

/** Lines of rows that heroes climb, one a type: a step has its price, and sometimes needs luck. */
export class Ladder<Row> {
  private readonly places = ofHero(() => new Map<number, number>());

  constructor(private readonly rules: Rules<Row>) {
    boon((hero) => this.reached(hero).flatMap(([, row]) => rules.gives?.(row) ?? []));
  }

  /** Where a hero stands: the place of his row, -1 below the first. */
  placeOf(hero: Hero, type: number): number {
    return this.places(hero).get(type) ?? (this.rules.fromBelow ? -1 : 0);
  }

  rowOf(hero: Hero, type: number): Row | undefined {
    return this.rules.rows(type)[this.placeOf(hero, type)];
  }

  /** The types that a hero has begun with, and his rows. */
  reached(hero: Hero): [type: number, row: Row][] {
    return [...this.places(hero).keys()].flatMap((type) => {
      const row = this.rowOf(hero, type);
      return row ? [[type, row]] : [];
    });
  }

  /** Pays for the next step: says whether it worked, and nothing when it can't be taken. */
  climb(hero: Hero, type: number, { cost = '', luck = 0 }: Help = {}): boolean | undefined {
    const rows = this.rules.rows(type);
    const place = this.placeOf(hero, type);
    const next = rows[place + 1];
    const paying = this.rules.fromBelow ? next : rows[place];
    const price = paying ? this.rules.price(paying) : {};
    const costs = [price.cost, cost].filter(Boolean).join('&');
    if (!paysStep(hero, next, { ...price, cost: costs })) return undefined;
    const isDone = !price.chance || hero.world.chance((price.chance + luck) / 10_000);
    if (isDone) this.put(hero, type, place + 1);
    return isDone;
  }

  put(hero: Hero, type: number, place: number): void {
    this.places(hero).set(type, place);
    hero.refresh();
  }
}
