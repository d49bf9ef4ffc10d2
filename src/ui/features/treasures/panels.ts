import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';
import type { PanelTable } from '#ui/hud/right/sidePanels';
import { H5CbtDugBookCtrl } from './H5CbtDugBookCtrl';
import { H5HuangLinMiJingCtrl } from './H5HuangLinMiJingCtrl';
import { H5IceTreasureCtrl } from './H5IceTreasureCtrl';

/** Where treasures are dug up, opened and looked for. */
export const panels: PanelTable = {
  [Kind.huanggongbaoku]: { first: H5CbtDugBookCtrl },
  [Kind.bingdongbaozang]: { first: H5IceTreasureCtrl },
  [Kind.bingdongbaozang2]: { first: H5IceTreasureCtrl },
  [Kind.HLMJ]: { first: H5HuangLinMiJingCtrl },
};
