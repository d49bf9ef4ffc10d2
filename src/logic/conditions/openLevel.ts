import { cm, ncm } from '#registry';
import { checkCondition } from './check';
import { isCurrentPlatform } from '../host/platform';

/** The gate of a window's page; sub-pages have a window id of their own, 100 times the window's plus the page. */
export function getOpenLevelConfig(windowId: number, page = 0, subPage = 0) {
  return subPage > 0 ? cm.open_level[windowId * 100 + page]?.[subPage] : cm.open_level[windowId]?.[page];
}

/** Whether a window's page is open to the player: it is without a gate. */
export function checkOpenLevel(windowId: number, page = 0, showNotice = false): boolean {
  const gate = getOpenLevelConfig(windowId, page);
  if (!gate) return true;
  if (isCurrentPlatform(gate.platform)) return false;
  const open = checkCondition(gate.openCondition);
  if (!open && showNotice && gate.tips) ncm.err(gate.tips);
  return open;
}

const pages = (windowId: number): number[] => Object.keys(cm.open_level[windowId] ?? {}).map(Number);

/** Whether some page of a window is open. */
export function checkOpenLevelBtn(windowId: number): boolean {
  const gated = pages(windowId);
  return gated.length === 0 || gated.some((page) => checkOpenLevel(windowId, page));
}

/** The first open page of a window. */
export function getOpenLevelBtnPage(windowId: number): number {
  return pages(windowId).find((page) => checkOpenLevel(windowId, page)) ?? 0;
}

/** Whether the button of a page shows at all. */
export function checkShowPageBtn(windowId: number, page = 0): boolean {
  const gate = getOpenLevelConfig(windowId, page);
  if (!gate?.conceal) return true;
  return !isCurrentPlatform(gate.platform) && checkCondition(gate.conceal) && checkOpenLevel(windowId, page);
}
