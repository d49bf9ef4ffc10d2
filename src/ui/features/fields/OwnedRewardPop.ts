import { GridFactory } from '#logic/GridFactory';
import { present } from '#logic/lists';
import { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';

type Gain = { itemId: number; count: number } | null;

/** The hero has owned a welfare boss: what that gave him. */
export class OwnedRewardPop extends skinned(PopUpBase<readonly Gain[]>, 'OwnedRewardPopSkin') {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }

  override refr(): void {
    const cells = present(this.opd.data ?? []).map(({ itemId, count }) =>
      GridFactory.createItemGridVo(itemId, Long.Zero, count),
    );
    this.list.show(cells);
    celebrate(this, 'celebrate/stars');
  }
}

/** An instance is won: what it gave. */
export class InstanceRewardPop extends skinned(OwnedRewardPop, 'InstanceRewardPopSkin') {}
