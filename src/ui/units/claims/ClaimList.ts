import { type Claim, isReady } from '#data/shapes/claims';
import type { ItemRenderer } from '#platform/controls/ItemRenderer';
import { List } from '#platform/controls/List';
import { Scroller } from '#platform/controls/Scroller';
import { clock } from '#platform/services/Clock';
import type { Layout } from '#platform/ui/layout/Layout';
import { asTheyStood } from '../common/asTheyStood';
import { ClaimView } from './ClaimView';
import { claimsMoved, stillTaking } from './taking';

/** Claims below each other, in the order in which they are given: `<ClaimList name="list" itemRendererSkinName="DayCardSkin"/>`. */
export class ClaimList extends List<Claim> {
  private hasSought = false;
  private cancel = (): void => {};

  constructor(layout?: Layout) {
    super(layout);
    this.itemRenderer = ClaimView;
  }

  protected override createRow(): ItemRenderer<Claim> {
    const row = super.createRow();
    row.skinName ??= 'ClaimRowSkin';
    return row;
  }

  /**
   * What was taken moves to its new place only when the player has stopped taking: he reaches for the next reward where he
   * has seen it.
   */
  override show(claims: readonly Claim[]): void {
    this.cancel();
    const held = asTheyStood(claims, this.dataProvider?.source ?? []);
    const wait = held ? stillTaking() : 0;
    if (held && wait > 0) {
      this.cancel = clock.after(wait, () => this.show(claims), this);
      return super.show(held);
    }
    if (held) claimsMoved();
    super.show(claims);
  }

  /** Scrolls to the first claim that can be taken, for lists that keep their order: once each time that they open. */
  seekReady(): void {
    const claims = this.dataProvider?.source ?? [];
    const at = claims.findIndex(isReady);
    if (at < 0 || this.hasSought) return;
    this.hasSought = true;
    const { scroller } = this;
    // The rows have their places with the next frame.
    clock.after(1, () => scroller?.scrollTo({ v: (at * this.height) / claims.length }), this);
  }

  /** It opens anew. */
  opened(): void {
    this.hasSought = false;
  }

  /** Other claims are shown from now on: from the first one. */
  turned(): void {
    this.opened();
    this.scroller?.scrollTo({ v: 0 });
  }

  private get scroller(): Scroller | undefined {
    let view = this.parent;
    while (view && !(view instanceof Scroller)) view = view.parent;
    return view ?? undefined;
  }
}
