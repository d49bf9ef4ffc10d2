import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { follow } from '#logic/links';
import { DigPage } from '../DigPage';

/** Where strange fires are made into better ones. */
const COMPOUNDING = '518#3#299';

/** Digs for strange fires. */
export class FireDig extends skinned(DigPage, 'FireDigSkin') {
  static readonly showTypes = [280024];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_jinjie, () => follow(COMPOUNDING));
  }
}
