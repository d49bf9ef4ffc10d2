/** The whole game from a seed. `npm run chance` plays on for as long as one likes. */
import { readFileSync, writeFileSync } from 'node:fs';
import { expect, it, test } from 'vitest';
import { type Find, playSeed, type Step } from './playSeed';

const seeds = (process.env.SEEDS ?? '1,2').split(',').map(Number);
const minutes = Number(process.env.MINUTES ?? 1);
/** Says which steps to play, and takes what was found. */
const file = process.env.CHANCE;
const LAST = 15;

const tell =
  (seed: number) =>
  ({ what, where, steps }: Find): void => {
    const last = steps.slice(-LAST).map(({ text }) => text);
    process.stdout.write(
      `seed ${seed}, step ${steps.length}: ${what}\n${where}\n    ${last.join('\n    ')}\n`,
    );
  };

test.each(seeds)(
  'whatever players do from seed %i on, the game holds',
  async (seed) => {
    const wish = (file ? JSON.parse(readFileSync(file, 'utf8')) : {}) as { only?: Step[]; until?: string };
    const { finds } = await playSeed(seed, { minutes, ...wish, told: tell(seed) });
    if (file) writeFileSync(file, JSON.stringify({ finds }));
    expect(finds.map(({ what }) => what)).toEqual([]);
  },
  3_600_000,
);

it('plays the same game from the same seed, to the last message', async () => {
  const [one, other] = [await playSeed(4, { minutes: 0.5 }), await playSeed(4, { minutes: 0.5 })];
  expect(one.messages.length).toBeGreaterThan(100);
  expect(other.messages).toEqual(one.messages);
});
