/** Opens panels of maps as windows, to look at them without the column: `startGame({ windows: panelWindows(panels) })`. */
import type { WindowTable } from '#ui/framework/windowLines';
import type { PanelTable } from '#ui/hud/right/sidePanels';

const FIRST = 900_000;
const SECOND = 910_000;

/** The window id of a kind's panel, and of that under its second tab. */
export const panelOf = (kind: number): number => FIRST + kind;
export const secondPanelOf = (kind: number): number => SECOND + kind;

export function panelWindows(panels: PanelTable): WindowTable {
  const table: Record<number, WindowTable[number]> = {};
  for (const [kind, tabs] of Object.entries(panels)) {
    if (tabs?.first) table[panelOf(Number(kind))] = tabs.first;
    if (tabs?.second) table[secondPanelOf(Number(kind))] = tabs.second;
  }
  return table;
}
