import { ActiveButtonUtil } from '#logic/activities/ActiveButtonUtil';
import { listed } from '#logic/activities/listed';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { tellMissing } from '#ui/framework/missing';
import { ActivityBoard, shownIn } from '../ActivityBoard';
import { titleOf } from './titles';

/** The hub of a group of activities. It closes when nothing is left in it. */
export class ActivityPop extends skinned(PopCommon, 'ActivityPopSkin') {
  private readonly board = this.group_page.addChild(new ActivityBoard());
  protected override subjects = () => [gd.activity, gd.serv];

  private get group(): number {
    return Number(this.opd.args[0]) || 1;
  }

  // Its arguments are those of the board.
  protected override askedPage(): undefined {}

  override refr(): void {
    super.refr();
    this.board.show(this.opd);
    this.setLabelTitle(titleOf(this.group));
    const button = ActiveButtonUtil.getActiveId(this.group);
    const { grouptimes } = gd.activity;
    if (button) grouptimes[button] = (grouptimes[button] ?? 0) + 1;
  }

  protected override closed(): void {
    super.closed();
    this.board.hide();
  }

  protected override draw(): void {
    super.draw();
    const { group } = this;
    if (shownIn(group).length > 0) return;
    if (listed(group).length > 0) tellMissing(`The activities of group ${group} have no pages`);
    this.closeUI();
    gd.angler.checkActivityAngler(true, group);
  }
}
