/** The effects of skills and events by name: each paints one moment of itself. */
import { blows } from './blows';
import { marks } from './marks';
import type { Effect } from './pieces';
import { spells } from './spells';

export const effects = { ...blows, ...spells, ...marks } satisfies Record<string, Effect>;
