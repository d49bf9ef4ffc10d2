/// <reference types="vite/types/importMeta.d.ts" />
import type { Openings } from './opening';

const lists = import.meta.glob('../../src/ui/**/openings.ts', { eager: true, import: 'openings' });

/** What the windows are opened with when all of them are looked at. */
export const openings: Openings = Object.assign({}, ...Object.values(lists as Record<string, Openings>));
