/*
 * Keeps a button on the screen that leads back into the heaven which stands. Name and countdown
 * are drawn from gd.halls, and a tap goes through goToHeaven, which sends the request unless the
 * hero is already there. When the countdown ends, the button hides itself.
 */
import { ItemColumn } from '#config/rows/item';
import { Capability } from '#logic/Capability';
import { ActivityModel } from '#net/models/ActivityModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { insetsOf } from '#ui/framework/stage';
import { UIBase } from '#ui/framework/UIBase';
import { goToHeaven, heavenEnd, ticketOf } from './YuanBaoTianTang';

const ACTIVITY = 19858;
const PLACE = { x: 200, phone: 280, desktop: 356 };

/** The way back into the heaven, as long as it stands. */
export class YuanBaoTianTangEnter extends skinned(UIBase, 'YuanBaoTianTangEnterSkin') {
  protected override subjects = () => [gd.halls];

  protected override myCreated(): void {
    super.myCreated();
    this.txt_time.over = () => void (this.visible = false);
    onTap(this, () => goToHeaven(() => ActivityModel.ins().send220(ACTIVITY)));
  }

  protected override draw(): void {
    this.txt_name.text = cm.item[ticketOf(gd.halls.cid)]?.[ItemColumn.name2] ?? '';
    // heavenEnd gives a server second, not a duration.
    this.txt_time.until(heavenEnd());
  }

  override onResize(): void {
    this.x = insetsOf(this).left + PLACE.x;
    this.y = Capability.mobileUI ? PLACE.phone : PLACE.desktop;
  }
}
