/// <reference types="vite/types/importMeta.d.ts" />
import { joinWindows, type WindowTable } from './framework/windowLines';

const lists = import.meta.glob('./**/windows.ts', { eager: true, import: 'windows' });

/**
 * Every window by its id, from the `windows.ts` of each folder. Windows that no table or message names are counted from
 * 3101 on. Only the start-up code imports this.
 */
export const windowTable: WindowTable = joinWindows(lists as Record<string, WindowTable>);
