/*
 * Lists the guilds that ask for an alliance, each with a button to agree and one to refuse. draw
 * turns every entry of gd.guilds into a line for PersonRow, a row made for people, with the
 * guild's id standing as uid. An answer only sends a request: the line stays until the list in
 * gd.guilds changes and is drawn again.
 */
import { UnionModel } from '#net/models/UnionModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { type PersonLine, PersonRow } from '#ui/units/people/PersonRow';
import { shownLevel } from './altar';

const [REFUSE, AGREE] = [1, 2];

/** The guilds that want an alliance. */
export class UnionAffairPop extends skinned(PopUpBase, 'UnionAffairPopSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = PersonRow;
  }

  protected override subjects = () => [gd.guilds];

  protected override draw(): void {
    const { unionAffairApply } = gd.guilds;
    this.list.show(
      unionAffairApply.map(({ unionId, unionName, unionLevel, leaderName, unionNum }): PersonLine => {
        // Returns a function for the button, so nothing is sent while the list is being built.
        const answer = (kind: number) => () => UnionModel.ins().send121(unionId, kind);
        const acts = [
          { caption: '同意', run: answer(AGREE) },
          { caption: '拒绝', run: answer(REFUSE) },
        ];
        return {
          uid: unionId,
          name: unionName,
          level: shownLevel(unionLevel),
          note: `会长 ${leaderName}　${unionNum}人`,
          acts,
        };
      }),
    );
    // The notice for an empty list and the rule text take turns: one of them is always shown.
    this.txt_none.visible = unionAffairApply.length === 0;
    this.txt_rule.visible = !this.txt_none.visible;
  }
}
