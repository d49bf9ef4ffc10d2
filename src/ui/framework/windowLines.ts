import type { LayerName } from '#shell/MainLayer';
import type { UIBase } from './UIBase';

export type WindowClass = new () => UIBase;

/** How a window is opened. */
export interface WindowLine {
  create: WindowClass;
  /** `popLayer` unless told. */
  layer?: LayerName;
  /** It stays as it is when closed, and comes back with its next opening. */
  keep?: boolean;
  /** False: the escape key leaves it open. */
  esc?: boolean;
}

/** One line a window, by its id: the class, or a record when it is told more. */
export type WindowTable = Readonly<Record<number, WindowClass | WindowLine>>;

export const lineOf = (entry: WindowClass | WindowLine): WindowLine =>
  typeof entry === 'function' ? { create: entry } : entry;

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

/** Ids that name a layer and no window. */
export const layerOnly: Readonly<Record<number, LayerName>> = {
  800: 'tipLayer',
  803: 'tipLayer',
  818: 'storyLayer',
  859: 'noticeLayer',
  995: 'noticeLayer',
  2001: 'alertLayer',
};
