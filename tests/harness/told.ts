import { expect } from 'vitest';
import type { ModelClass } from '#net/defineModel';
import * as models from '#net/models/index';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { blankReply } from '../../sandbox/server/blank';
import { notifications } from './gameData';
import { TestHero } from './hero';

type Model = ModelClass<Record<number, []>, Record<number, never>>;
const byName = new Map<string, unknown>(Object.entries(models));

/**
 * What data objects tell their windows after blank messages, by object and message group: "5:43+465" are two
 * notifications after message 5.
 */
export type Told = Partial<Record<keyof typeof gd, Partial<Record<keyof typeof models, string>>>>;

/** Brings every message of a table to a new hero and looks at what its data object tells. */
export function expectTold(told: Told): void {
  for (const [name, groups] of Object.entries(told)) {
    for (const [group, messages] of Object.entries(groups)) {
      const model = byName.get(group) as Model;
      const expected = messages.trim().split(/\s+/);
      const heard = expected.map((entry) => {
        const n = Number.parseInt(entry, 10);
        const hero = new TestHero({ global: {} });
        const ids = notifications(gd[name as 'player'], () => hero.receive(model, n, blankReply(model, n)));
        return `${n}:${ids.join('+')}`;
      });
      expect(heard, group).toEqual(expected);
    }
  }
  clock.clear();
}
