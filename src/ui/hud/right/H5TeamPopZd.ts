import type { Reply } from '#net/defineModel';
import { GroupModel } from '#net/models/GroupModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { UIBase } from '#ui/framework/UIBase';

type Member = NonNullable<Reply<typeof GroupModel, 2>['playerBeans'][number]>;

const FRIENDS = 526;
const TEAM_PAGE = 2;
const TRACKER = 1;

/** A member of the team: a tap tells more of him. */
export class H5TeamPopZdItem extends skinned(ItemRendererBase<Member>, 'TeamMemberRowSkin') {
  protected override toInitUIInfo(): void {
    onTap(this.rect, () => {
      const member = this.data?.basicPlayerBean;
      if (member && !member.rid.equals(gd.player.uid)) gd.chat.sendGetPlayerInfo(member.rid, TRACKER);
    });
  }

  protected override toInitDataBase(): void {
    if (!this.data) return;
    const { playerName, career, sex, level, mapId, online } = this.data.basicPlayerBean;
    this.img_head.source = `head_${career}_${sex}`;
    this.txt_name.text = playerName;
    this.txt_place.text = online ? `${level}级　${cm.map[mapId]?.name ?? ''}` : `${level}级　离线`;
    this.img_captain.visible = this.data === gd.group.capTain;
    this.alpha = online ? 1 : 0.55;
  }
}

/** The player's team in the right column; without one, the ways to get one. */
export class H5TeamPopZd extends skinned(UIBase, 'TeamPageSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = H5TeamPopZdItem;
    this.addAutoEventListener(() => GroupModel.ins().send4(), this.btn_create);
    this.addAutoEventListener(() => void uim.show(FRIENDS, { data: null, args: [TEAM_PAGE] }), this.btn_find);
  }

  protected override subjects = () => [gd.group];

  protected override draw(): void {
    this.list.show(gd.group.teamMember);
    this.grp_none.visible = !gd.group.myTeam;
  }
}
