/*
 * Shows what a siege has brought, in two windows fed by the same list. SpoilsPop is the leader's:
 * opening it requests the siege state and the guild members, a tab then selects one spoil, and
 * that spoil goes out either as a packet for many or to a single member after a question.
 * SpoilsView only displays the list and leads the leader on to SpoilsPop. The selection is kept as
 * a key in the tab list and looked up again when needed, so an answer that marks a spoil as given
 * takes effect at the next draw.
 */
import { nameOf } from '#logic/items';
import { CallBack3 } from '#logic/CallBack';
import { GridFactory } from '#logic/items/GridFactory';
import { GuildPost } from '#logic/guild/guildPosts';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { secondsLeft } from '#logic/time/server';
import { ShobakModel, Siege } from '#net/models/ShobakModel';
import { UnionModel } from '#net/models/UnionModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, gd, ncm, uim } from '#registry';
import { UnionData } from '#data/guild/UnionData';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';
import { type Choice, ChoiceTab } from '#ui/units/common/ChoiceTabs';
import { PersonRow } from '#ui/units/people/PersonRow';
import { type Spoil, spoilsOf, spoilsUntil } from './spoils';

/** Money goes out as a red packet for everybody. */
const MONEY = [2, 6];
/**
 * Goes first in the packet request, ahead of the sum, the greeting and the number of shares.
 */
const CASTLE_PACKET = 0;

/**
 * Needs rows made by `tabOf`: the cast below relies on the spoil being carried along beside the
 * key and name.
 */
class SpoilTab extends skinned(ChoiceTab, 'SpoilTabSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    const { itemId, count, isGiven } = (this.data as Choice & { spoil: Spoil }).spoil;
    this.item.data = GridFactory.createItemGridVo(itemId, null, count);
    this.txt_state.text = isGiven ? '已分配' : '暂未分配';
    this.txt_state.textStyle = isGiven ? 'good' : 'bad';
  }
}

const LONGEST = 6;

/**
 * A name of seven characters becomes five and an ellipsis, so the label stays within six; a name
 * of exactly six is left whole.
 */
function tabOf(spoil: Spoil): Choice & { spoil: Spoil } {
  const name = nameOf(spoil.itemId);
  return { key: spoil.key, name: name.length > LONGEST ? `${name.slice(0, LONGEST - 1)}…` : name, spoil };
}

/** The leader gives what a siege has brought to members. It is opened with the siege. */
export class SpoilsPop extends skinned(PopUpBase<number>, 'SpoilsPopSkin') {
  protected override subjects = () => [gd.union, gd.siege, gd.serv];
  /** How many members the number of packets was last set for. */
  private sharers = -1;
  /** Until when there is something to share out. */
  private until = 0;

  private get siege(): number {
    return this.opd.data ?? Siege.JOINED;
  }

  /**
   * Undefined while no tab is chosen, or when the chosen key has dropped out of the list.
   */
  private get spoil(): Spoil | undefined {
    return spoilsOf(this.siege).find(({ key }) => key === this.spoils.chosen);
  }

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.spoils.itemRenderer = SpoilTab;
    this.members.itemRenderer = PersonRow;
    this.spoils.onChoose(() => this.draw());
    onTap(this.btn_send, () => this.sendPacket());
  }

  /**
   * -1 equals no list length, so the next draw sets the packet range afresh. Clearing `until`
   * keeps the deadline of an earlier opening from closing this one at its first draw.
   */
  override refr(): void {
    super.refr();
    this.sharers = -1;
    this.until = 0;
    ShobakModel.ins().send3();
    UnionModel.ins().send10();
  }

  private sendPacket(): void {
    const { spoil } = this;
    if (!spoil) return;
    if (spoil.isGiven) ncm.err('红包已发放');
    else UnionModel.ins().send36(CASTLE_PACKET, spoil.count, this.blessing.text, this.count.value);
  }

  /**
   * The member's name is escaped because the question is built as markup; a name such as "<b>乙"
   * must not bring its own tags in.
   */
  private give(spoil: Spoil, member: (typeof gd.union.unionMemberList)[number]): void {
    if (spoil.isGiven) return ncm.err('道具已分配');
    const { unionInfo } = gd.union;
    const name = Html.str1(Html.escape(member.memberName), 4013);
    const answered = (answer: number): void => {
      if (answer !== AlertDialog.AGREE || !unionInfo) return;
      ShobakModel.ins().send17(member.id, unionInfo.unionId, spoil.key, this.siege);
    };
    AlertDialog.showAlert(
      `是否确定将${Html.str1(nameOf(spoil.itemId), 4013)}分配给${name}?`,
      '提示',
      ['取 消', '确 认'],
      new CallBack3(answered),
    );
  }

  protected override draw(): void {
    const { siege } = this;
    const until = spoilsUntil(siege);
    // Must be read before `until` is overwritten. Only a window that has already drawn with a
    // deadline closes itself; one that starts at 0 stays open and just shows the list.
    const wasOpen = this.until > 0;
    this.until = until;
    // Its time is over, or the castle has fallen to others.
    if (wasOpen && secondsLeft(until) <= 0) {
      ncm.err('战利品分配结束了，没分出去的寄到了邮箱');
      return this.closeUI();
    }
    this.txt_title.text = siege === Siege.OWN ? '王城奖励分配' : '神兵城奖励分配';
    this.txt_time.until(until);
    this.txt_leader.text = `会长：${gd.player.roleName}`;
    this.spoils.show(spoilsOf(siege).map(tabOf));
    const { length } = gd.union.unionMemberList;
    // Set only when the member count changes, so that a number the leader has entered survives
    // other redraws. An empty list gives the range 1 to 1; when two members arrive it becomes 1 to
    // 2 with 2 preset.
    if (length !== this.sharers) this.count.setRange(1, Math.max(1, length), Math.max(1, length));
    this.sharers = length;
    const { spoil } = this;
    const isMoney = !!spoil && MONEY.includes(spoil.itemId);
    this.grp_packet.visible = isMoney;
    this.grp_members.visible = !!spoil && !isMoney;
    if (!spoil) return;
    this.txt_money.text = `${spoil.count}${nameOf(spoil.itemId)}`;
    // Each button holds the spoil of this draw, so the rows have to be rebuilt when another tab is
    // chosen.
    this.members.show(
      gd.union.unionMemberList.map((member) => ({
        uid: member.id,
        name: member.memberName,
        level: member.memberLevel,
        post: UnionData.getUnionPositionLang(member.position),
        note: `击杀${member.crossSBKKillCount}`,
        acts: [{ caption: '分配', run: () => this.give(spoil, member) }],
      })),
    );
  }
}

const PROMISE = 2767;
const SHARE = 760;

/** What the castle between servers has brought, as all members see it. */
export class SpoilsView extends skinned(PopUpBase, 'SpoilsViewSkin') {
  protected override subjects = () => [gd.union, gd.siege];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.spoils.itemRenderer = SpoilTab;
    onTap(this.btn_share, () => uim.showOrHide(SHARE, new UIData(Siege.JOINED)));
  }

  protected override draw(): void {
    const info = gd.siege.sbkFPInfo;
    this.txt_desc.textFlow = Html.toEle(Lang.getId(PROMISE));
    this.txt_time.until(info?.deadTime.toNumber() ?? 0);
    // `spoilsOf` lists the configured rows even without server info and would show them all as not
    // given, so the list stays empty until the info is there.
    this.spoils.show(info ? spoilsOf(Siege.JOINED).map(tabOf) : []);
    this.btn_share.visible = gd.union.getUnionPosition() === GuildPost.leader;
  }
}
