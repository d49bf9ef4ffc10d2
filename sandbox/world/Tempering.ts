import { type Rows, lastReached, withLevel } from '#logic/rows';
import { addAttributes, atRate, writeAttributes } from '#logic/text/attributes';
import { numbers } from '#logic/text/joined';
import type { Long } from '#platform/Long';
import { attributesFor, boon } from './boons';
import { missing } from './conditions';
import { fillLevels } from './fillLevels';
import type { Hero } from './Hero';
import { type ItemRow, itemRow } from './items';
import { ofHero } from './ofHero';
import { salvage } from './insets';

interface Level {
  id: number;
  level: number;
  /** Experience that completes it. */
  exp: number;
  next: number;
  condition: string;
  /** The attributes that it raises, by how much in ten-thousandths, and what it adds. */
  attribute: string;
  attributeUp: number;
  extraAttribute: string;
}

interface Rules {
  levels: (type: number) => Rows<Level> | undefined;
  /** What a piece of gear is worth. */
  worth: (item: ItemRow) => number;
  /** The attributes of what is tempered; nothing while the hero doesn't have it. */
  own: (hero: Hero, type: number) => readonly string[];
  /** Whether what a level adds rises by its rate, too. */
  extraRises?: boolean;
  /** What all levels together give. */
  tiers: () => Rows<{ totalLevel: number; attribute: string }>;
}

const untouched = { level: 0, exp: 0 };

/** Things that gear from the bag tempers: they give more of what they have, and some besides. */
export class Tempering {
  private readonly states = ofHero(() => new Map<number, typeof untouched>());

  constructor(private readonly rules: Rules) {
    boon((hero) => this.gifts(hero));
  }

  stateOf(hero: Hero, type: number): Readonly<typeof untouched> {
    return this.states(hero).get(type) ?? untouched;
  }

  rowOf(hero: Hero, type: number): Level | undefined {
    return this.rowAt(type, this.stateOf(hero, type).level);
  }

  /** Uses up gear. Says whether it was worth anything. */
  feed(hero: Hero, type: number, materials: readonly Long[]): boolean {
    const pieces = [...new Set(materials.flatMap((lid) => hero.bag.find(lid) ?? []))];
    const worth = pieces.map(({ itemId }) => this.rules.worth(itemRow(itemId)!));
    const isUseful = pieces.length > 0 && worth.every((exp) => exp > 0);
    const refusal = missing(hero, this.rowOf(hero, type)?.condition ?? '');
    if (refusal || !isUseful) {
      hero.warn(refusal ?? '这些派不上用场');
      return false;
    }
    const state = { ...this.stateOf(hero, type) };
    const needed = (level: number): number | undefined => {
      const row = this.rowAt(type, level);
      return row?.next ? row.exp : undefined;
    };
    // What the last level doesn't need stays in the bag.
    for (const [i, piece] of pieces.entries()) {
      if (!needed(state.level)) break;
      hero.bag.remove(piece);
      salvage(hero, piece);
      state.exp += worth[i]!;
      fillLevels(state, needed);
    }
    this.states(hero).set(type, state);
    hero.refresh();
    return true;
  }

  private rowAt(type: number, level: number): Level | undefined {
    return withLevel(this.rules.levels(type), level);
  }

  private gifts(hero: Hero): (string | undefined)[] {
    const all = [...this.states(hero)];
    const total = all.reduce((sum, [, { level }]) => sum + level, 0);
    const tier = lastReached(this.rules.tiers(), ({ totalLevel }) => totalLevel <= total);
    const each = all.flatMap(([type]) => {
      const row = this.rowOf(hero, type);
      const own = addAttributes(...this.rules.own(hero, type).map((text) => attributesFor(hero, text)));
      if (!row) return [];
      const more = numbers(row.attribute).map(
        (id) => [id, atRate(own.get(id) ?? 0, row.attributeUp)] as const,
      );
      const extra = [...attributesFor(hero, row.extraAttribute)].map(
        ([id, value]) => [id, value + (this.rules.extraRises ? atRate(value, row.attributeUp) : 0)] as const,
      );
      return [writeAttributes(new Map(more)), writeAttributes(new Map(extra))];
    });
    return [...each, tier?.attribute];
  }
}
