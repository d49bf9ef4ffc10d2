import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';
import type { PanelTable } from '#ui/hud/right/sidePanels';
import { YuanBaoTianTangCtrl } from './YuanBaoTianTangCtrl';

/** The heaven of ingots. */
export const panels: PanelTable = {
  [Kind.YuanBaoTianTang]: { first: YuanBaoTianTangCtrl },
};
