/*
 * Sets the phone's top bar at the upper edge, as far in as leftEdge says.
 */
import { skinned } from '#platform/ui/skin/skinned';
import { leftEdge } from '../units/leftEdge';
import { TopBar } from './TopBar';

/** The top bar for phones. */
export class H5HomeUIUpCtrl extends skinned(TopBar, 'H5HomeUIUpSkin') {
  override onResize(): void {
    this.position.set(leftEdge(this), 0);
  }
}
