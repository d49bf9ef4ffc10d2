import type { Group } from '#platform/ui/Group';
import { uim } from '#registry';

/** Where news of the hero show: over the windows that are open, in the layer of an id. Windows that open later cover them. */
export const newsLayer = (id: number): Group =>
  uim.layers.popLayer.children.length > 0 ? uim.layer(id) : uim.layers.hudLayer;

/** Where mistakes show: also over a question that stays open when its answer is refused. */
export const mistakesLayer = (): Group =>
  uim.layers.alertLayer.children.length > 0 ? uim.layers.topLayer : uim.layers.noticeLayer;
