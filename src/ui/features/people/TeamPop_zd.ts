/*
 * Shows the player's team as five places, or the teams nearby, and lets him found, leave, fill or
 * summon a team. Turning to a tab asks the server for its data and draws at once what is already
 * known; group, player, setting and bag are the data it watches. The choice of a member, the teams
 * applied to and whether there was a team are kept between draws. Two checkboxes store whom the
 * captain takes unasked.
 */
import { keyOf } from '#logic/keys';
import { getCareerName } from '#logic/text/texts';
import { isOn, sendSetting, Setting } from '#logic/settings';
import { GroupModel } from '#net/models/GroupModel';
import { clock } from '#platform/services/Clock';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { ask } from '#ui/units/common/ask';
import { openMenu } from '#ui/units/common/openMenu';
import { leadsTeam, type Member, memberActs } from '#ui/units/people/memberActs';
import { type PersonLine, PersonRow } from '#ui/units/people/PersonRow';

const [APPLICANTS, INVITE, WAYS] = [655, 657, 808];
const HORN = 8276;
const MOST = 5;
const APPROVED = 1;
/** Nobody tells of teams that are founded meanwhile. */
const AGAIN = 10_000;
/** Radio values. */
const UITYPE = { MY_TEAN: 1, OTHER_TEAM: 2 } as const;

/** A place in the team: a member, or room for one. */
class MemberCard extends skinned(ItemRenderer<Member | null>, 'TeamCardSkin') {
  protected override dataChanged(): void {
    const member = this.data;
    this.grp_member.visible = !!member;
    this.grp_free.visible = !member;
    if (!member) return;
    const { playerName, career, sex, level, unionName, mapId, online } = member;
    this.img_head.source = `head_${career}_${sex}`;
    this.txt_name.text = playerName;
    this.txt_level.text = `${level}级　${getCareerName(career)}`;
    this.txt_guild.text = unionName;
    this.txt_place.text = online ? cm.map[mapId]?.name : '离线';
    // Compares the objects themselves, so the list must be given the group's own beans; a copy
    // would never show the captain's mark.
    this.img_captain.visible = gd.group.capTain?.basicPlayerBean === member;
    this.grp_member.alpha = online ? 1 : 0.55;
  }
}

/** The page of the team: its members, or the teams nearby. */
export class TeamPop_zd extends skinned(UIBase, 'TeamPop_zdSkin') {
  /**
   * The place tapped last, or -1 for none; it outlives the redraw of the list.
   */
  private chosen = -1;
  /** The teams near here that the player has applied to. */
  private readonly applied = new Set<string>();
  /**
   * Whether the last draw found a team, which tells a new team from one that was there before.
   */
  private hadTeam = false;

  protected override myCreated(): void {
    this.list.itemRenderer = MemberCard;
    this.list_near.itemRenderer = PersonRow;
    this.tabs.show([
      { key: UITYPE.MY_TEAN, name: '我的队伍' },
      { key: UITYPE.OTHER_TEAM, name: '附近队伍' },
    ]);
    this.own(this.tabs.onChoose(() => this.turn()));
    // The timer is set once, at creation, so it must look at each turn whether the page is in view
    // and on the nearby teams.
    clock.every(AGAIN, () => this.inView && this.looksAround && GroupModel.ins().send12(), this);
    // A free place holds null, and a tap on it invites somebody instead of opening a menu.
    this.list.onItemTap(({ item, itemIndex, row }) => {
      this.chosen = itemIndex;
      if (item) openMenu(memberActs(item as Member), row);
      else this.invite();
    });
    this.addAutoEventListener(() => uim.show(APPLICANTS), this.btn_apply);
    this.addAutoEventListener(() => this.found(), this.btn_set);
    this.addAutoEventListener(() => this.invite(), this.btn_invite);
    this.addAutoEventListener(() => summon(), this.btn_summon);
    this.own(this.cb_anybody.onChange((on) => this.take(Setting.TEAM_TAKES_ANYBODY, on)));
    this.own(this.cb_guild.onChange((on) => this.take(Setting.TEAM_TAKES_GUILD, on)));
  }

  protected override subjects = () => [gd.group, gd.player, gd.setting, gd.bag];

  /**
   * The second argument picks the tab, 2 being the teams nearby; without it the tab stays as it
   * was.
   */
  override refr(): void {
    const [, asked] = this.opd.args;
    if (asked) this.tabs.chosen = Number(asked);
    this.turn();
  }

  private get looksAround(): boolean {
    return this.tabs.chosen === UITYPE.OTHER_TEAM;
  }

  /**
   * Forgetting the applications lets the player apply again to the same teams after a change of
   * tab.
   */
  private turn(): void {
    this.applied.clear();
    if (this.looksAround) GroupModel.ins().send12();
    else GroupModel.ins().send1();
    this.draw();
  }

  protected override draw(): void {
    const { teamMember, myTeam, nearTeam, applyInfor } = gd.group;
    // Whoever has found a team sees whom he goes with.
    if (myTeam && !this.hadTeam) this.tabs.chosen = UITYPE.MY_TEAN;
    // Must come after the check above. Since only the step from no team to a team turns the tab, a
    // player with a team can still look at the others.
    this.hadTeam = !!myTeam;
    const isOwn = this.tabs.chosen === UITYPE.MY_TEAN;
    this.grp_own.visible = isOwn;
    this.grp_near.visible = !isOwn;
    const members = teamMember.map(({ basicPlayerBean }) => basicPlayerBean);
    // Three members are followed by two nulls. The lower bound of zero matters because an array
    // can't have a negative length.
    this.list.show([...members, ...Array<null>(Math.max(0, MOST - members.length)).fill(null)]);
    // If the chosen place no longer holds a member, nothing is selected.
    this.list.selectedIndex = members[this.chosen] ? this.chosen : -1;
    // Without a team of his own the comparison gives undefined, and all the teams stay.
    const near = nearTeam.filter(({ groupId }) => !myTeam?.groupId.equals(groupId));
    this.list_near.show(near.map((team) => this.lineOf(team)));
    this.txt_none.visible = !isOwn && near.length === 0;
    this.btn_set.label = !myTeam ? '创建队伍' : leadsTeam() ? '解散队伍' : '离开队伍';
    this.btn_apply.visible = leadsTeam();
    this.updateHint(this.btn_apply, applyInfor.length > 0);
    this.cb_anybody.selected = isOn(Setting.TEAM_TAKES_ANYBODY);
    this.cb_guild.selected = isOn(Setting.TEAM_TAKES_GUILD);
  }

  private lineOf({ groupId, captainName, number }: (typeof gd.group.nearTeam)[number]): PersonLine {
    const apply = (): void => {
      GroupModel.ins().send10(groupId);
      this.applied.add(keyOf(groupId));
      this.redraw();
    };
    const isApplied = this.applied.has(keyOf(groupId));
    const join = isApplied ? { caption: '已申请' } : { caption: '申请', run: apply };
    // Being full goes before having applied: 5 of 5 shows the caption for a full team either way.
    const acts = [number < MOST ? join : { caption: '已满' }];
    return { uid: groupId, name: captainName, state: `${number}/${MOST}人`, acts };
  }

  /**
   * Follows the same cases as the button's label in the drawing, so the two must change together.
   * Founding asks nothing; disbanding and leaving are confirmed first.
   */
  private found(): void {
    const { myTeam } = gd.group;
    if (!myTeam) GroupModel.ins().send4();
    else if (leadsTeam()) ask('确定解散队伍吗？', () => GroupModel.ins().send6(myTeam.groupId));
    else ask('确定离开队伍吗？', () => GroupModel.ins().send8());
  }

  private invite(): void {
    uim.show(INVITE, new UIData());
  }

  /** Stores whom the captain takes without a question, and takes those who wait already. */
  private take(setting: number, on: boolean): void {
    sendSetting(setting, { state: on, value: Number(on) });
    if (!on) return;
    const { haveUnion, unionName } = gd.union;
    for (const applicant of gd.group.applyInfor) {
      // Equal names aren't enough: two players without a guild could match, so the player must
      // have one.
      const isMate = haveUnion && applicant.unionName === unionName;
      if (setting === Setting.TEAM_TAKES_ANYBODY || isMate) GroupModel.ins().send7(APPROVED, applicant.rid);
    }
  }
}

/** Blows the horn that calls the team here. */
function summon(): void {
  // The checks run in order: no team gives an error, no horn opens another window for the item,
  // and only then is the player asked whether to use one.
  if (!gd.group.myTeam) return ncm.err('你还没有队伍');
  const held = gd.bag.getCount(HORN, true);
  if (held === 0) return void uim.show(WAYS, new UIData(null, HORN));
  const question = `是否使用队伍召集令(拥有${held})召集所有成员至当前位置？`;
  ask(question, () => gd.using.sendReqUseItem(1, HORN));
}
