/*
 * Lists the guild's members with sorting, an online filter and a menu of acts for each, and lets
 * the leader set who may call the members. draw() derives all rows from gd.union together with
 * sortBy, isRising and the online box, so a change to one of these needs just another draw. What a
 * player may do depends on his position: mayLead() opens the applicants and expulsion, while leads
 * opens appointments, the calling setting and dissolving the guild.
 */
import { UnionData } from '#data/guild/UnionData';
import { mayLead } from '#logic/guild/camp';
import { GuildPost } from '#logic/guild/guildPosts';
import { Lang } from '#logic/Lang';
import { Html } from '#logic/Html';
import { secondsLeft } from '#logic/time/server';
import { UnionModel } from '#net/models/UnionModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import type { Act } from '#ui/units/common/Act';
import { ask } from '#ui/units/common/ask';
import { actsWith } from '#ui/units/people/actsWith';
import { lastSeen, type PersonLine, PersonRow } from '#ui/units/people/PersonRow';

type Member = UnionData['unionMemberList'][number];

const [GUILD, POSITIONS, APPLICANTS] = [506, 706, 3475];
const HOLDS_CASTLE = 2620;
/** The setting of who may call the members, and its values. */
const CALLERS = 2;
/**
 * The index of a caption is the value stored under the setting CALLERS, so reordering these would
 * change what a saved setting means.
 */
const callers = ['会长', '会长和副会长', '所有成员'];
const columns = { level: 'memberLevel', post: 'position' } as const;

/** The money tree stands in the guild: who has paid for its card can't shake it elsewhere. */
const treeStands = (): string =>
  secondsLeft(gd.yaoqianshu.yaoqianshuInfo?.endTime ?? 0) > 0
    ? '摇钱树的月卡还没到期，没有行会就摇不了树。<br>'
    : '';

/** The members of the guild, and what the player may do with them. */
export class UnionPopMember extends skinned(UIBase, 'UnionPopMemberSkin') {
  /**
   * The page opens with the highest positions on top.
   */
  private sortBy: keyof typeof columns = 'post';
  private isRising = false;

  protected override myCreated(): void {
    this.list.itemRenderer = PersonRow;
    this.addAutoEventListener(() => this.sort('level'), this.btn_level);
    this.addAutoEventListener(() => this.sort('post'), this.btn_post);
    this.own(this.cb_online.onChange(() => this.redraw()));
    this.addAutoEventListener(() => uim.show(APPLICANTS), this.btn_apply);
    this.addAutoEventListener(() => this.exit(), this.btn_exit);
    // A returned text is the reason for refusing the choice; undefined leaves the tabs free.
    this.tabs_call.locked = () => (this.leads ? undefined : '只有会长可以修改召集权限');
    this.own(this.tabs_call.onChoose((value) => UnionModel.ins().send23(CALLERS, value, 0)));
  }

  protected override subjects = () => [gd.union, gd.angler, gd.friend];

  override refr(): void {
    UnionModel.ins().send10();
    if (mayLead()) UnionModel.ins().send11();
  }

  private get leads(): boolean {
    return gd.union.getUnionPosition() === GuildPost.leader;
  }

  private sort(by: keyof typeof columns): void {
    // A second tap on the same heading turns the order round, and another heading starts falling.
    // From the opening state, "post" gives rising, then "level" gives falling. This has to be
    // worked out before sortBy is overwritten, or both cases would look the same.
    this.isRising = this.sortBy === by && !this.isRising;
    this.sortBy = by;
    this.draw();
  }

  protected override draw(): void {
    const { unionMemberList, unionSettingDic, onlineNum, applyList } = gd.union;
    const column = columns[this.sortBy];
    const way = this.isRising ? 1 : -1;
    // An offlineTime of zero marks a member who is online. The sort works on a copy, so the shared
    // list keeps its order. Falling, levels 50 and 30 compare as -1 * (50 - 30) = -20, which puts
    // 50 first.
    const members = unionMemberList
      .filter(({ offlineTime }) => !this.cb_online.selected || offlineTime.isZero())
      .toSorted((a, b) => way * (a[column] - b[column]));
    this.list.show(members.map((member) => this.lineOf(member)));
    const arrow = this.isRising ? ' ▲' : ' ▼';
    this.btn_level.label = `等级${this.sortBy === 'level' ? arrow : ''}`;
    this.btn_post.label = `职位${this.sortBy === 'post' ? arrow : ''}`;
    this.txt_online.text = `在线 ${onlineNum}/${unionMemberList.length}`;
    this.btn_apply.visible = mayLead();
    this.updateHint(this.btn_apply, applyList.length > 0);
    this.tabs_call.show(callers.map((name, key) => ({ key, name })));
    // Until the setting has arrived, the choice shown is 1, leader and deputies.
    this.tabs_call.chosen = unionSettingDic[CALLERS]?.value ?? 1;
    this.btn_exit.label = this.leads ? '解散行会' : '退出行会';
  }

  private lineOf(member: Member): PersonLine {
    const { id, memberName, memberLevel, position, offlineTime, contribution } = member;
    // Turns milliseconds into seconds for lastSeen(); an online member comes out as 0 and so is
    // not marked away.
    const seconds = offlineTime.toNumber() / 1000;
    return {
      uid: id,
      name: memberName,
      level: memberLevel,
      post: UnionData.getUnionPositionLang(position),
      note: `贡献${Html.numToWan(contribution.toNumber())}`,
      state: lastSeen(seconds),
      isAway: seconds > 0,
      menu: this.actsOf(member),
    };
  }

  private actsOf(member: Member): Act[] {
    const { id, memberName, position } = member;
    const acts = actsWith({ uid: id, name: memberName }, '查看信息', '私聊', '添加好友', '邀请组队');
    // Where the common acts come back empty, the guild's own acts are held back too, and the
    // member has no menu.
    if (acts.length === 0) return acts;
    const appoint = { caption: '调整职位', run: () => void uim.show(POSITIONS, new UIData(member)) };
    const expel = {
      caption: '请出行会',
      // The name is escaped because the question is read as markup.
      run: () => ask(`确定把${Html.escape(memberName)}请出行会吗？`, () => UnionModel.ins().send19(id)),
    };
    // The comparison is strict: an officer can expel members of a lower position, but neither his
    // equals, nor the leader, nor himself.
    const isBelow = mayLead() && position < gd.union.getUnionPosition();
    return [...acts, ...(this.leads ? [appoint] : []), ...(isBelow ? [expel] : [])];
  }

  /** A leader dissolves the guild, unless it holds the castle; others leave it. */
  private exit(): void {
    // Leaving ends here after the question. Dissolving goes on below, where the castle's holder is
    // compared with this guild by name before anything is asked, so a guild in possession gets a
    // notice and no question.
    if (!this.leads) return ask(`${treeStands()}确定退出行会吗？`, () => UnionModel.ins().send14());
    const { sbkLeaderBean } = gd.siege;
    const { unionName } = gd.union;
    if (unionName && sbkLeaderBean?.unionName === unionName) return ncm.err(Lang.getId(HOLDS_CASTLE));
    ask(`${treeStands()}行会解散后无法恢复，确定解散吗？`, () => {
      UnionModel.ins().send59();
      uim.hide(GUILD);
    });
  }
}
