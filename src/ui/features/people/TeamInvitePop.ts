/*
 * Offers players from three sources, one to a tab, and invites them into the team. Drawing takes
 * the chosen source, leaves out whom it makes no sense to ask, and gives the others a button or a
 * plain caption. An invitation is remembered in the window, so the row changes at once without
 * word from the server.
 */
import { keyOf } from '#logic/keys';
import { skinned } from '#platform/ui/skin/skinned';
import { emIns, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { actsWith } from '#ui/units/people/actsWith';
import { type PersonLine, PersonRow } from '#ui/units/people/PersonRow';
import { peopleNear } from './peopleNear';

/** Where companions are found, in the order of the tabs. */
const sources: { name: string; people(): PersonLine[] }[] = [
  { name: '附近', people: peopleNear },
  {
    name: '好友',
    // An empty array drops the person from the result: offline 0 stays, offline 1 goes.
    people: () =>
      gd.friend.friendList.flatMap((one) => (one.offline > 0 ? [] : { ...one, note: one.unionName })),
  },
  {
    name: '行会',
    // Here the offline time is a long number, so it is asked for zero instead of compared.
    people: () =>
      gd.union.unionMemberList.flatMap((one) =>
        one.offlineTime.isZero() ? { uid: one.id, name: one.memberName, level: one.memberLevel } : [],
      ),
  },
];

/** Invites players into the team. */
export class TeamInvitePop extends skinned(PopUpBase, 'TeamInvitePopSkin') {
  /** Who has been asked since the window opened. */
  private readonly asked = new Set<string>();

  protected override myCreated(): void {
    this.list.itemRenderer = PersonRow;
    this.tabs.show(sources.map(({ name }, key) => ({ key, name })));
    this.own(this.tabs.onChoose(() => this.draw()));
  }

  protected override subjects = () => [gd.group, gd.friend, gd.union];

  protected override draw(): void {
    // The player himself and those already in his team are left out.
    const people = (sources[this.tabs.chosen ?? 0]?.people() ?? []).filter(
      ({ uid }) => !uid.equals(gd.player.uid) && !gd.group.isTeamMenber(keyOf(uid)),
    );
    this.list.show(people.map((person) => ({ ...person, acts: this.actsOf(person) })));
    this.txt_none.visible = people.length === 0;
  }

  private actsOf(person: PersonLine): PersonLine['acts'] {
    const [invite] = actsWith(person, '邀请组队');
    if (this.asked.has(keyOf(person.uid))) return [{ caption: '已邀请' }];
    // Somebody out of sight has no entity and so no known team; he can still be asked.
    const team = emIns.getEntity(keyOf(person.uid))?.gameObject.groupId;
    if (team && !team.isZero()) return [{ caption: '已有队伍' }];
    // The name must be noted before the redraw, or the button would come back.
    const run = (): void => {
      invite?.run?.();
      this.asked.add(keyOf(person.uid));
      this.draw();
    };
    return [{ caption: '邀请', run }];
  }
}
