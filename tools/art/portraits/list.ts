/** The portraits to draw: each career for men and women, and each head that the table of monsters names. */
import { readTable } from '../../content/tables';
import type { CreatureInput } from '../creatures/draw';
import type { Dress } from '../figures/outfits';
import type { Gear } from '../figures/gear';
import type { Job } from '../jobs';
import { readList } from '../source';

/**
 * Builds the jobs for portraits from the lists of figures and creatures and the table of monsters.
 * Six combinations of career and sex each give a round head and a whole role figure. Monster heads
 * are gathered by the name of the head, so that one shared by several monsters is drawn once. Two
 * bearers in four cover colours complete the list.
 */
export function portraitJobs(): Job[] {
  const figures = Object.fromEntries(readList<{ dress: Dress; layer?: Gear }>('figures'));
  const creatures = Object.fromEntries(readList<Omit<CreatureInput, 'id'>>('creatures'));
  const players = [1, 2, 3].flatMap((career) =>
    ([1, 2] as const).map((sex): Job => {
      // Names the pair in files: career 2 and sex 1 give `2_1`, and its dress is the figure
      // `1221`.
      const who = `${career}_${sex}`;
      const colors = { main: '#15110f', trim: '#b99144' };
      // One drawing saved under several names. The last two carry no sex, so only sex 1 makes
      // them; otherwise two jobs would write the same file.
      const names = [
        `head_${who}`,
        `bg_head_portrait_${who}`,
        `img_carrer${who}`,
        // Some lists know only the career.
        ...(sex === 1 ? [`player_icon${career}`, `killR_wjtx${career}`] : []),
      ];
      const path = (name: string): string => `resource/assets/portrait/${name}`;
      return {
        painter: 'portraits',
        input: {
          make: 'player',
          names,
          person: { dress: figures[`1${career}2${sex}`]!.dress, gear: [{ kind: 'hair', sex, colors }] },
        },
        makes: names.map(path),
        resources: names.map((name) => ({ name, type: 'image', url: `${path(name)}.png` })),
      };
    }),
  );
  const roles = [1, 2, 3].flatMap((career) =>
    ([1, 2] as const).map((sex): Job => {
      const hair = { kind: 'hair', sex, colors: { main: '#15110f', trim: '#b99144' } };
      // The layer depends on the career alone: both sexes of career 3 take it from figure `2321`.
      const { layer } = figures[`2${career}21`]!;
      const person = { dress: figures[`1${career}2${sex}`]!.dress, gear: [hair, layer] };
      const path = `qufu_resource1/assets/carrer${career}_${sex}`;
      return { painter: 'portraits', input: { make: 'role', path, person }, makes: [path] };
    }),
  );
  const heads = new Map<string, Job>();
  const monsters = readTable('monster') as Record<string, { head?: string; model?: number }>;
  for (const [id, { head, model }] of Object.entries(monsters)) {
    // A lord has a model of his own number, whatever the table shows meanwhile.
    const creature = creatures[id] ?? creatures[`${model}`];
    // The first monster with a known creature decides how a shared head looks. Whole-number ids
    // are walked in ascending order, so that is the lowest one.
    if (!head || !creature || heads.has(head)) continue;
    const path = `resource/assets/icon/head/${head}`;
    const input = { make: 'monster', path: `${path}.png`, creature };
    heads.set(head, { painter: 'portraits', input, makes: [path] });
  }
  // What an escort leads: plain, solid, rich and princely.
  const led = { cart: creatures['6501']!, kun: creatures['6503']! };
  const carts = Object.entries(led).flatMap(([kind, bearer]) =>
    ['#8a7a58', '#4a6a7a', '#7a2c3a', '#c89a3a'].map((cover, i): Job => {
      const name = `${kind}_${i + 1}`;
      const url = `resource/assets/ui/whole/${name}.webp`;
      // Copies the colours before setting the cover, since all four variants start from the same
      // entry of the list.
      const creature = { ...bearer, colors: { ...bearer.colors, cover } };
      return {
        painter: 'portraits',
        input: { make: 'whole', path: url, creature },
        makes: [`resource/assets/ui/whole/${name}`],
        resources: [{ name, type: 'image', url }],
      };
    }),
  );
  return [...players, ...roles, ...heads.values(), ...carts];
}
