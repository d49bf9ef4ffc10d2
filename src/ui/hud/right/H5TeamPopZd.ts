/*
 * Lists the team from `gd.group`, with buttons to create or find one when there is none. Name,
 * level and place of a row come from the team's data, but health is read from the entity on the
 * map. That is why a row draws its health on a timer as well as when it gets its data.
 */
import type { Reply } from '#net/defineModel';
import { GroupModel } from '#net/models/GroupModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, emIns, gd, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { UIBase } from '#ui/framework/UIBase';
import { openMenu } from '#ui/units/common/openMenu';
import { memberActs } from '#ui/units/people/memberActs';

/**
 * Derived from the reply itself, so a change to the message's definition shows up here as a type
 * error.
 */
type TeamMate = NonNullable<Reply<typeof GroupModel, 2>['playerBeans'][number]>;

const FRIENDS = 526;
const TEAM_PAGE = 2;
/** What it lists: the teams that can be joined. */
const TEAMS_NEAR = 2;
const HEALTH_BEAT = 300;

/** A member of the team with his health, while he is in sight: a tap offers what can be done with him. */
class H5TeamPopZdItem extends skinned(ItemRendererBase<TeamMate>, 'TeamMemberRowSkin') {
  protected override toInitUIInfo(): void {
    // The data is read at the tap, not when the row is set up, as a row can be given another
    // member later.
    onTap(this.rect, () => this.data && openMenu(memberActs(this.data.basicPlayerBean), this));
    clock.every(HEALTH_BEAT, () => this.drawHealth(), this);
  }

  protected override toInitDataBase(): void {
    if (!this.data) return;
    const { playerName, career, sex, level, mapId, online } = this.data.basicPlayerBean;
    this.img_head.source = `head_${career}_${sex}`;
    this.txt_name.text = playerName;
    this.txt_place.text = online ? `${level}级　${cm.map[mapId]?.name ?? ''}` : `${level}级　离线`;
    // Compares the objects themselves, so the captain has to be the very entry that stands in the
    // list.
    this.img_captain.visible = this.data === gd.group.capTain;
    this.alpha = online ? 1 : 0.55;
    this.drawHealth();
  }

  /**
   * Without data, or without an entity for the member, the bar is hidden instead of showing an old
   * value.
   */
  private drawHealth(): void {
    const uid = this.data?.basicPlayerBean.rid.toString();
    const player = uid ? emIns.getEntity(uid)?.playerObject : undefined;
    this.grp_health.visible = !!player;
    if (!player) return;
    // A maximum of 0 counts as empty, which avoids a division by zero, and the share stops at 1.
    // With 150 of 200 health, a bar 80 wide is drawn 60 wide.
    const share = player.maxHp > 0 ? Math.min(1, player.truehp / player.maxHp) : 0;
    this.img_health.width = Math.round(this.grp_health.width * share);
  }
}

/** The player's team in the right column; without one, the ways to get one. */
export class H5TeamPopZd extends skinned(UIBase, 'TeamPageSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = H5TeamPopZdItem;
    this.addAutoEventListener(() => GroupModel.ins().send4(), this.btn_create);
    const find = { data: null, args: [TEAM_PAGE, TEAMS_NEAR] };
    this.addAutoEventListener(() => void uim.show(FRIENDS, find), this.btn_find);
  }

  protected override subjects = () => [gd.group];

  protected override draw(): void {
    this.list.show(gd.group.teamMember);
    this.grp_none.visible = !gd.group.myTeam;
  }
}
