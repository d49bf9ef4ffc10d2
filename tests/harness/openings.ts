/// <reference types="vite/types/importMeta.d.ts" />
import type { WindowArgs } from '#registry';
import type { Openings } from './opening';

const lists = import.meta.glob('../../src/ui/**/openings.ts', { eager: true, import: 'openings' });

const openings = Object.assign({}, ...Object.values(lists as Record<string, Openings>)) as Openings;

/** What a window is opened with when all of them are looked at: one record for each look that it has. */
export const openingsOf = (id: number): (WindowArgs | null)[] => [openings[id]?.() ?? null].flat();
