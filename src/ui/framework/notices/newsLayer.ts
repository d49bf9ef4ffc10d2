import type { Group } from '#platform/ui/Group';
import { uim } from '#registry';
import { UIBase } from '../UIBase';

/** The open windows, the one in front last. The arrow of a guide lies among them and is none. */
export const openWindows = (): UIBase[] =>
  uim.layers.popLayer.children.filter((view) => view instanceof UIBase);

/**
 * Where news of the hero show: over the windows that are open, in the layer of an id. Windows that open later cover them,
 * and so do those that show the same.
 */
export function newsLayer(id: number): Group {
  const windows = openWindows();
  const isTold = windows.some((window) => 'showsGains' in window && window.showsGains === true);
  return windows.length > 0 && !isTold ? uim.layer(id) : uim.layers.hudLayer;
}

/** Where mistakes show: also over a question that stays open when its answer is refused. */
export const mistakesLayer = (): Group =>
  uim.layers.alertLayer.children.length > 0 ? uim.layers.topLayer : uim.layers.noticeLayer;
