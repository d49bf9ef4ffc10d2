/*
 * Lists the pieces whose finders are rewarded, each with its stock, and lets the player take the
 * ready rewards together. `draw` reads the claims afresh and gives them both to the queue and to
 * the list, so a started queue goes on from the newest states.
 */
import { gd } from '#registry';
import { type FindClaim, findClaims } from '#data/activity/findClaims';
import { isReady } from '#data/shapes/claims';
import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ClaimQueue } from '#ui/units/claims/ClaimQueue';
import { ClaimView } from '#ui/units/claims/ClaimView';
import { itemCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

class FindRow extends skinned(ClaimView, 'FindRowSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    // The cell shows a single piece as a picture of what is to be found; the stock is a text with
    // markup.
    const { itemId, stock } = this.data as FindClaim;
    this.piece.data = itemCells(`${itemId}#1`)[0] ?? null;
    this.txt_stock.textFlow = Html.toEle(stock);
  }
}

/** Pieces whose finders are rewarded, for as many as come first. */
export class FindsPage extends skinned(ActivityPage, 'FindsPageSkin') {
  static readonly showTypes = [40_801];
  protected override subjects = () => [gd.activity, gd.drops];
  private readonly queue = new ClaimQueue();

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = FindRow;
    // Claims are read at the tap, not kept from the last drawing.
    onTap(this.btn_all, () => this.queue.start(findClaims(this.row.id)));
  }

  protected override closed(): void {
    super.closed();
    // Closing the page ends the queue, with the claims as they stand then.
    this.queue.finish(findClaims(this.row.id));
  }

  protected override draw(): void {
    const claims = findClaims(this.row.id);
    this.queue.follow(claims);
    this.list.show(claims);
    // The button and its hint come and go together, as long as at least one claim is ready.
    this.btn_all.visible = claims.some(isReady);
    this.updateHint(this.btn_all, this.btn_all.visible);
  }
}
