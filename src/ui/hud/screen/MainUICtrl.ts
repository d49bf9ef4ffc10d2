import { listenToKeys } from '../desktop/DesktopKeys';
import { MainUICtrlBase } from './MainUICtrlBase';

/** The main screen with mouse and keyboard. */
export class MainUICtrl extends MainUICtrlBase {
  protected override readonly windows = [216, 226, 217, 213, 203, 206, 204];

  protected override myCreated(): void {
    super.myCreated();
    this.own(listenToKeys());
  }
}
