/// <reference types="vite/types/importMeta.d.ts" />
import { joinWindows, type WindowTable } from './framework/windowLines';

const lists = import.meta.glob(['./framework/windows.ts', './hud/windows.ts'], {
  eager: true,
  import: 'windows',
});

/**
 * The windows that are there from the start; those of the features follow (`features.ts`). Windows that no table or message
 * names are counted from 3101 on. Only the start-up code imports this.
 */
export const windowTable: WindowTable = joinWindows(lists as Record<string, WindowTable>);
