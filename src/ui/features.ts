/// <reference types="vite/types/importMeta.d.ts" />
import { laterControls } from '#control/laterControls';
import { laterTable } from '#data/laterTable';
import { ArrowsFactory } from '#shell/guide/ArrowsFactory';
import { GuideManager, MobileGuideManager } from '#shell/guide/GuideManager';
import { featureElements } from '#generated/featureElements';
import { ActiveButtonUtil } from '#logic/activities/ActiveButtonUtil';
import { laterTests } from '#logic/conditions/laterTests';
import { dialogs } from './features/npc/dialogs';
import { joinWindows, type WindowTable } from './framework/windowLines';
import { tips } from './framework/tips/kinds';
import type { advice } from './hud/advice';
import { systemHints as desktopHints } from './hud/desktop/systemHints';
import { tellOfRevivedBosses } from './hud/doors/BossReviveRemindCtrl';
import { systemHints as phoneHints } from './hud/mobile/systemHints';
import { reminders } from './hud/reminders/reminders';
import { isOwnRewardWaiting } from './hud/right/ownRewards';
import type { PanelTable } from './hud/right/sidePanels';
import { waysToGrow } from './hud/units/waysToGrow';

const rooms = import.meta.glob(
  [
    './framework/dialogs/windows.ts',
    './hud/later/windows.ts',
    './activity/**/windows.ts',
    './features/**/windows.ts',
  ],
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
 * windows, their panels beside the map, the talks of their NPCs, the tooltips of items, the elements that only their skins have,
 * their data with its controls and conditions, what the main screen says of them, and the guides for new players.
 */
export const features = {
  windows: joinWindows(rooms as Record<string, WindowTable>),
  panels: Object.assign({}, ...Object.values(panels)) as PanelTable,
  dialogs,
  tips,
  elements: featureElements,
  data: laterTable,
  guides: { GuideManager, MobileGuideManager, ArrowsFactory },
  controls: laterControls,
  conditions: laterTests,
  advice: {
    reminders,
    waysToGrow,
    desktopHints,
    phoneHints,
    doors: ActiveButtonUtil,
    tellOfRevivedBosses,
    isOwnRewardWaiting,
  } satisfies typeof advice,
};
