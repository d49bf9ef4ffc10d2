import { buttonOf } from '#logic/activities/buttonRules';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { ActivityBoard, groupOf } from '../ActivityBoard';
import { endHub } from './endHub';
import { titleOf } from './titles';

/** The hub of a group of activities. It closes when nothing is left in it. */
export class ActivityPop extends skinned(PopCommon, 'ActivityPopSkin') {
  readonly board = this.group_page.addChild(new ActivityBoard());

  private get group(): number {
    return groupOf(this.opd.args);
  }

  // Its arguments are those of the board.
  protected override askedPage(): undefined {}

  protected override myCreated(): void {
    super.myCreated();
    this.board.emptied = () => endHub(this, this.group);
  }

  override refr(): void {
    super.refr();
    this.setLabelTitle(titleOf(this.group));
    this.board.show(this.opd);
    const button = buttonOf(this.group);
    const { grouptimes } = gd.hubs;
    if (button) grouptimes[button] = (grouptimes[button] ?? 0) + 1;
  }

  protected override closed(): void {
    super.closed();
    this.board.hide();
  }
}
