/// <reference types="vite/types/importMeta.d.ts" />
import type { WindowTable } from './framework/windowLines';

const lists = import.meta.glob<WindowTable>('./**/windows.ts', { eager: true, import: 'windows' });

/** Joins what the folders list; an id that two of them claim is told with both. */
export function joinWindows(tables: Readonly<Record<string, WindowTable>>): WindowTable {
  const joined: Record<number, WindowTable[number]> = {};
  const owners: Record<string, string> = {};
  for (const [file, table] of Object.entries(tables)) {
    for (const [id, line] of Object.entries(table)) {
      if (owners[id]) throw new Error(`window ${id} stands in ${owners[id]} and in ${file}`);
      owners[id] = file;
      joined[Number(id)] = line!;
    }
  }
  return joined;
}

/**
 * Every window by its id, from the `windows.ts` of each folder. Windows that no table or message names are counted from
 * 3101 on. Only the start-up code imports this.
 */
export const windowTable: WindowTable = joinWindows(lists);
