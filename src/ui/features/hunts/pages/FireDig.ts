import { gd } from '#registry';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { follow } from '#logic/links';
import type { Deal } from '#ui/units/common/Act';
import { DigPage } from '../DigPage';

/** Where strange fires are made into better ones. */
const COMPOUNDING = '518#3#299';

/** Digs for strange fires. */
export class FireDig extends skinned(DigPage, 'FireDigSkin') {
  static readonly showTypes = [280024];
  protected override subjects = () => [gd.digs, gd.bag, gd.huntStorage];

  protected override dealOf(times: number): Deal | undefined {
    const deal = super.dealOf(times);
    // The single dig asks for a look only while it is free.
    return deal && times === 1 ? { ...deal, dot: !deal.price } : deal;
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_jinjie, () => follow(COMPOUNDING));
  }
}
