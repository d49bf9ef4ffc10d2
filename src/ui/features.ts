/// <reference types="vite/types/importMeta.d.ts" />
import { featureElements } from '#generated/featureElements';
import { dialogs } from './features/npc/dialogs';
import { joinWindows, type WindowTable } from './framework/windowLines';
import { tips } from './framework/tips/kinds';
import type { PanelTable } from './hud/right/sidePanels';

const rooms = import.meta.glob(
  ['./framework/dialogs/windows.ts', './activity/**/windows.ts', './features/**/windows.ts'],
  {
    eager: true,
    import: 'windows',
  },
);
const panels = import.meta.glob(['./activity/**/panels.ts', './features/**/panels.ts'], {
  eager: true,
  import: 'panels',
});

/**
 * What comes behind the game's start, in a file of its own, while the player already plays: the features with their
 * windows, their panels beside the map, the talks of their NPCs, the tooltips of items, and the elements that only their skins have.
 */
export const features = {
  windows: joinWindows(rooms as Record<string, WindowTable>),
  panels: Object.assign({}, ...Object.values(panels)) as PanelTable,
  dialogs,
  tips,
  elements: featureElements,
};
