import { Capability } from '#logic/Capability';
import { uim } from '#registry';
import { MainUICtrl } from './MainUICtrl';
import { MainUICtrlB } from './MainUICtrlB';
import type { MainUICtrlBase } from './MainUICtrlBase';

/** A window of the main screen: the container lies below them all. */
const BOTTOM_BAR = 203;
let screen: MainUICtrlBase | undefined;

/** Opens the main screen of the layout, once; later calls bring it up to date. */
export function showMainScreen(): void {
  if (!screen || screen.disposed) screen = Capability.mobileUI ? new MainUICtrlB() : new MainUICtrl();
  uim.layer(BOTTOM_BAR).addChildAt(screen, 0);
  screen.show();
}

/** Closes it with all windows: the next one shows another hero. */
export function endMainScreen(): void {
  uim.closeAll();
  screen?.dispose();
}
