/*
 * Lists those who have applied to the team, with two buttons on a row that send the answer. The
 * rows are rebuilt from the group data, and an answer changes nothing here by itself.
 */
import { GroupModel } from '#net/models/GroupModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { type PersonLine, PersonRow } from '#ui/units/people/PersonRow';

const [APPROVE, REFUSE] = [1, 2];
const APPLICANTS_SEEN = 352;

/** Who wants to join the team. */
export class TeamApplyDialog extends skinned(PopUpBase, 'TeamApplyDialogSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.list.itemRenderer = PersonRow;
  }

  protected override subjects = () => [gd.group];

  override refr(): void {
    gd.group.sendNotif(APPLICANTS_SEEN, false);
  }

  protected override draw(): void {
    const { applyInfor } = gd.group;
    this.list.show(
      applyInfor.map((one): PersonLine => {
        // Takes the kind first and gives back the handler, so nothing is sent until a button runs
        // it.
        const answer = (kind: number) => () => GroupModel.ins().send7(kind, one.rid);
        const acts = [
          { caption: '同意', run: answer(APPROVE) },
          { caption: '拒绝', run: answer(REFUSE) },
        ];
        // The applicant's fields are renamed to those that a person's row reads.
        return { ...one, uid: one.rid, name: one.playerName, note: one.unionName, acts };
      }),
    );
    this.txt_none.visible = applyInfor.length === 0;
  }
}
