import { launchSettings } from '#platform/Vars';
import { gd, NpcDialogManager, uim, type WindowArgs } from '#registry';
import { Capability } from './Capability';

const RELIVE = 992;
const BOTTOM_BAR = 216;
const TASK_LINK = 224;
/** The window of the chat, which each layout has its own of. */
export const chatWindow = (): number => (Capability.mobileUI ? 302 : 204);

/** Tabbed windows that leave the scene in sight on the mobile layout. */
const SPECIAL = [501, 511, 540, 541, 542, 543, 609, 636, 670, 789, 797];

export const specialUI = (windowId: number): boolean => SPECIAL.includes(windowId);

/** Some window, question or shop lies over the world: the player reads or does something there. */
export const isInWindow = (): boolean =>
  uim.layers.popLayer.children.length > 0 ||
  uim.layers.alertLayer.children.length > 0 ||
  !!NpcDialogManager?.Instance.isShop;

/** The player has something else before him than the world: a window, a question or a talk. */
export const isOccupied = (): boolean => isInWindow() || !!NpcDialogManager?.Instance.isOpen;

/** The question how to come back to life stands in place of the main screen's bottom bar. */
export function showReliveDialog(record: WindowArgs | null): void {
  uim.show(RELIVE, record);
  uim.hide(BOTTOM_BAR);
  if (uim.getUI(TASK_LINK)) uim.hide(TASK_LINK);
  gd.player.sendNotif(559, false);
}

export function hideReliveDialog(): void {
  uim.hide(RELIVE);
  uim.show(BOTTOM_BAR);
  gd.player.sendNotif(58);
}

/** Whether the client runs in the messaging app's mini-game runtime, and the notch that its screen has there. */
export const isMiniGame = (): boolean => !!launchSettings().isWX;
export const getMiniGameSafeAreaTop = (): number => Number(launchSettings().adaptationBang) || 0;
