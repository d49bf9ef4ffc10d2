import { follow } from '#logic/links';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** Bosses of merged servers, of which there are more than one hears. */
const BOSSES = 51_101;

/** Tells of an event and leads there. */
export class EventGatePage extends skinned(ActivityPage, 'EventGatePageSkin') {
  static readonly showTypes = [999, BOSSES];
  protected override subjects = () => [];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_go, () => follow(this.row.link));
  }

  override refr(): void {
    super.refr();
    const isOfBosses = this.row.showType === BOSSES;
    this.txt_hint.visible = isOfBosses;
    this.scene.of = isOfBosses ? 'bosses' : 'events';
  }
}
