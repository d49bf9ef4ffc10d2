import { MainUICtrlBase } from './MainUICtrlBase';

/** The main screen on phones. */
export class MainUICtrlB extends MainUICtrlBase {
  protected override readonly windows = [213, 231, 217, 212, 216, 220];
}
