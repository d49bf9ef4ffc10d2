import { keyOf } from '#logic/keys';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { GroupModel } from '#net/models/GroupModel';
import type { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { tellNewcomer } from './askers';

type Group<N extends keyof (typeof GroupModel)['replies']> = Reply<typeof GroupModel, N>;
type Member = NonNullable<Group<2>['playerBeans'][number]>;
type Team = NonNullable<Group<2>['groupBean']>;
type Place = NonNullable<Group<16>[number]>;

/** An invitation can be answered this long. */
const INVITATION_SECONDS = 30;

/** The player's team, who wants to join it, and who wants him in theirs. */
export class GroupData extends DataBase {
  myTeam?: Team | undefined;
  /** The captain first. */
  teamMember: Member[] = [];
  capTain?: Member | undefined;
  /** Who wants to join. */
  applyInfor: NonNullable<Group<5>[number]>[] = [];
  nearTeam: Team[] = [];
  /** Oldest first. */
  invitations: NonNullable<Group<11>[number]>[] = [];
  /** When they are over, by the engine's clock. */
  invitedUntil = 0;
  /** Who is to be invited as soon as the player has the team that he founds for it. */
  fromId?: Long | undefined;
  /** Where players of the team were last seen, by role id. */
  private readonly places = new Map<string, Place>();
  private endWait?: () => void;

  override sendLoginReq(): void {
    GroupModel.ins().send1();
  }

  myTeamUpdate({ groupBean, playerBeans }: Group<2>): void {
    const members = groupBean ? present(playerBeans) : [];
    this.myTeam = groupBean;
    this.capTain = members.find(
      ({ basicPlayerBean }) => basicPlayerBean.playerName === groupBean?.captainName,
    );
    const others = members.filter((member) => member !== this.capTain);
    this.teamMember = this.capTain ? [this.capTain, ...others] : others;
    if (groupBean && this.fromId) {
      GroupModel.ins().send14(this.fromId);
      this.fromId = undefined;
    }
    this.sendNotif(Notif.TEAM);
    // Who has a team can't join another one.
    if (groupBean && this.invitations.length > 0) this.invitationUpdate([]);
    // Only the captain hears of applicants, and nobody tells him that they are another one's now.
    const leads = this.capTain?.basicPlayerBean.rid.equals(gd.player.uid);
    if (!leads && this.applyInfor.length > 0) this.applyUpdate([]);
  }

  isTeamMenber(uid: string): boolean {
    return this.teamMember.some(({ basicPlayerBean }) => keyOf(basicPlayerBean.rid) === uid);
  }

  isMateOn(mapId: number): boolean {
    return this.teamMember.some(({ basicPlayerBean }) => basicPlayerBean.mapId === mapId);
  }

  applyUpdate(applicants: Group<5>): void {
    const all = present(applicants);
    tellNewcomer(this.applyInfor, all, '申请加入队伍', ({ playerName }) => playerName);
    this.applyInfor = all;
    this.sendNotif(348);
    this.sendNotif(352, this.applyInfor.length > 0);
  }

  invitationUpdate(invitations: Group<11>): void {
    const all = present(invitations);
    tellNewcomer(this.invitations, all, '邀请你加入队伍', ({ playerName }) => playerName);
    this.invitations = all;
    this.endWait?.();
    const isInvited = this.invitations.length > 0;
    if (isInvited) {
      this.invitedUntil = clock.now + INVITATION_SECONDS * 1000;
      this.endWait = clock.after(INVITATION_SECONDS * 1000, () => this.invitationUpdate([]), this);
    }
    this.sendNotif(347, isInvited ? INVITATION_SECONDS : 0);
  }

  nearTeamUpdate(teams: Group<13>): void {
    this.nearTeam = present(teams);
    this.sendNotif(Notif.TEAM);
  }

  placeUpdate(places: Group<16>): void {
    for (const place of present(places)) this.places.set(keyOf(place.rid), place);
    this.sendNotif(Notif.TEAM_PLACES);
  }

  placeOf = (rid: Long): Place | undefined => this.places.get(keyOf(rid));

  /** Where the other members are, as far as they are on the hero's map. */
  placesHere(): Place[] {
    return [...this.places.values()].filter(
      ({ rid, mapId }) =>
        mapId === gd.map.curMapId && !rid.equals(gd.player.uid) && this.isTeamMenber(keyOf(rid)),
    );
  }
}
