import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';
import type { PanelTable } from '#ui/hud/right/sidePanels';
import { H5BiQiCtrlFight } from './H5BiQiCtrlFight';
import { H5BiQiCtrlFight1 } from './H5BiQiCtrlFight1';
import { H5DiyuzhiluCtrl } from './H5DiyuzhiluCtrl';
import { H5DiyuzhiluCtrl2 } from './H5DiyuzhiluCtrl2';
import { H5HomeDuoQiCtrl1 } from './H5HomeDuoQiCtrl1';
import { H5HomeDuoQiCtrl2 } from './H5HomeDuoQiCtrl2';
import { H5HomeJiuTian } from './H5HomeJiuTian';
import { H5HomeJiuTianGeRen } from './H5HomeJiuTianGeRen';
import { H5HomeSBCCtrl1 } from './H5HomeSBCCtrl1';
import { H5HomeSBCCtrl2 } from './H5HomeSBCCtrl2';
import { H5HomeSbkCtrl } from './H5HomeSbkCtrl';
import { H5KuafuWzzbCtrl } from './H5KuafuWzzbCtrl';

/** Battles of many. */
export const panels: PanelTable = {
  [Kind.biqi]: { first: H5BiQiCtrlFight, second: H5BiQiCtrlFight1 },
  [Kind.sbk]: { first: H5HomeSbkCtrl },
  [Kind.diyuzhilu]: { first: H5DiyuzhiluCtrl, second: H5DiyuzhiluCtrl2 },
  [Kind.kuafuduoqi]: { first: H5HomeDuoQiCtrl1, second: H5HomeDuoQiCtrl2 },
  [Kind.shenbingcheng]: { first: H5HomeSBCCtrl1, second: H5HomeSBCCtrl2 },
  [Kind.jiutian]: { first: H5HomeJiuTian, second: H5HomeJiuTianGeRen },
  [Kind.kuafuwzzb]: { first: H5KuafuWzzbCtrl },
};
