import type { WindowTable } from '#ui/framework/windowLines';
import { AttrInfoUI } from './attributes/AttrInfoUI';
import { ChatMaxCtrl } from './chat/ChatMaxCtrl';
import { ChatStrip } from './chat/ChatStrip';
import { H5HomeUIUpCtrl } from './desktop/H5HomeUIUpCtrl';
import { HomeUiDownCtrl } from './desktop/HomeUiDownCtrl';
import { HomeUIRightCtrl } from './desktop/HomeUIRightCtrl';
import { HomeUIUpCtrl } from './desktop/HomeUIUpCtrl';
import { HomeUIVirtual } from './joystick/HomeUIVirtual';
import { ActiveButtonsUICtrl } from './doors/ActiveButtonsUICtrl';
import { HomeSmallMapCtrl } from './map/HomeSmallMapCtrl';
import { H5HomeUIDownCtrl } from './mobile/H5HomeUIDownCtrl';
import { H5QuickPropGuide } from './mobile/H5QuickPropGuide';
import { H5RightActiveCtrl } from './right/H5RightActiveCtrl';

/** The main screen. */
export const windows: WindowTable = {
  203: { create: HomeUiDownCtrl, layer: 'hudLayer', keep: true },
  204: { create: ChatMaxCtrl, layer: 'hudLayer', keep: true, esc: false },
  206: { create: HomeUIRightCtrl, layer: 'hudLayer', keep: true },
  211: { create: AttrInfoUI, layer: 'hudLayer', keep: true },
  212: { create: ChatStrip, layer: 'hudLayer', keep: true },
  213: { create: HomeSmallMapCtrl, layer: 'hudLayer', keep: true },
  216: { create: H5RightActiveCtrl, layer: 'hudLayer', keep: true, esc: false },
  217: { create: ActiveButtonsUICtrl, layer: 'hudLayer', keep: true },
  218: { create: H5QuickPropGuide, layer: 'hudLayer' },
  220: { create: H5HomeUIDownCtrl, layer: 'hudLayer', keep: true },
  226: { create: HomeUIUpCtrl, layer: 'hudLayer', keep: true },
  231: { create: HomeUIVirtual, layer: 'hudLayer', keep: true },
  3105: { create: H5HomeUIUpCtrl, layer: 'hudLayer', keep: true },
};
