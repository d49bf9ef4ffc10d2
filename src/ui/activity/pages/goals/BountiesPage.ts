/*
 * Lists the claims that bountyClaims picks for the activity, worked out anew on each draw, and
 * shows a notice in their place when there are none.
 */
import { bountyClaims } from '#data/activity/bountyClaims';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** Bounties, of each type the one that the player works on. */
export class BountiesPage extends skinned(ActivityPage, 'BountiesPageSkin') {
  static readonly showTypes = [160, 164, 91_164];
  protected override subjects = () => [gd.trials, gd.serv];

  protected override draw(): void {
    const claims = bountyClaims(this.row);
    this.list.show(claims);
    this.txt_none.visible = claims.length === 0;
  }
}
