/*
 * This table tells the right side of the HUD which controller stands first for two map kinds.
 */
import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';
import type { PanelTable } from '#ui/hud/right/sidePanels';
import { H5YaBiaoCtrl } from './H5YaBiaoCtrl';
import { HomeYaBiaoCtrl } from './HomeYaBiaoCtrl';

export const panels: PanelTable = {
  [Kind.yabiao]: { first: H5YaBiaoCtrl },
  [Kind.ysValley]: { first: HomeYaBiaoCtrl },
};
