import { HomeRightActiveType as Kind } from '#ui/hud/right/HomeRightActiveType';
import type { PanelTable } from '#ui/hud/right/sidePanels';
import { YuanBaoTianTangCtrl } from './YuanBaoTianTangCtrl';

/** The heaven of ingots. */
export const panels: PanelTable = {
  [Kind.YuanBaoTianTang]: { first: YuanBaoTianTangCtrl },
};
