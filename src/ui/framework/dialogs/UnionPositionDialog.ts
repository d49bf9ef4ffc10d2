/*
 * Lets the player choose a new post for a guild member. `refr` sets the holders of each post
 * against the places that the guild's level allows, and `drawPost` turns both into a label and an
 * enabled or grey radio button. `confirm` sends the choice, with a further question first if it is
 * the leader's post.
 */
import { GuildPost } from '#logic/guild/guildPosts';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { UnionModel } from '#net/models/UnionModel';
import type { Long } from '#platform/Long';
import { FilterUtil } from '#platform/ui/FilterUtil';
import type { RadioButton } from '#platform/ui/RadioButton';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, cm, gd } from '#registry';
import { PopUpBase } from '../PopUpBase';

interface Member {
  id: Long;
  memberName: string;
  position: number;
}

/**
 * Matched against the `value` of the radio buttons, so those must be the same post numbers.
 */
const ALWAYS_FREE: readonly unknown[] = [GuildPost.leader, GuildPost.member];

/** Gives a member of the guild another post: `new UIData(member)`. */
export class UnionPositionDialog extends skinned(PopUpBase<Member>, 'UnionPositionDialogSkin') {
  protected override myCreated(): void {
    this.addAutoEventListener(this.closeUI, this.btn_cancel);
    this.addAutoEventListener(() => this.confirm(), this.btn_ok);
  }

  override refr(): void {
    const { data } = this.opd;
    if (!data) return;
    // The name becomes part of marked-up text; unescaped, a name with angle brackets would be read
    // as markup.
    const name = Html.str(Html.escape(data.memberName), Html.New101);
    this.txt_desc.textFlow = Html.toEle(`调整${name}的职位`);
    const level = cm.union[gd.union.unionLevel];
    const { master, master2, numberTree, numberFour } = gd.union.unionPosition;
    // Without a config row for the level these are all 0, which leaves the posts between leader
    // and member disabled.
    const { member = 0, numberTwo = 0, numberThree = 0, numberFour: four = 0 } = level ?? {};
    const officers = master + master2 + numberTree + numberFour;
    const members = gd.union.unionInfo?.unionNum ?? 0;
    this.drawPost(this.btn_bz, '会长', master, 1);
    this.drawPost(this.btn_fbz, '副会长', master2, numberTwo);
    this.drawPost(this.btn_zl, '左护法', numberTree, numberThree);
    this.drawPost(this.btn_hf, '右护法', numberFour, four);
    const plain = members - officers;
    // With 30 places, one leader and 2 places for each other post, 23 are left for plain members.
    // If 28 have joined and only 3 hold posts, 25 are plain, and the label shows 25/25 instead of
    // 25/23.
    const others = member - master - numberTwo - numberThree - four;
    // Posts that nobody has leave more places than that.
    this.drawPost(this.btn_cy, '成员', plain, Math.max(plain, others));
    this.posts.selectedValue = data.position;
  }

  /** A post that is full can't be given. That of the leader changes hands, and whoever has one can lose it. */
  private drawPost(button: RadioButton, name: string, taken: number, allowed: number): void {
    const free = taken < allowed || ALWAYS_FREE.includes(button.value);
    button.enabled = free;
    button.filters = free ? [] : [FilterUtil.FILTER_GRAY()];
    const count = Html.str(Lang.get('({0}/{1})', taken, allowed), Html.New101);
    if (button.labelDisplay) button.labelDisplay.textFlow = Html.toEle(name + count);
  }

  private confirm(): void {
    const { data } = this.opd;
    const post = this.posts.selectedValue;
    this.closeUI();
    // No choice, or the post the member already has, just closes the dialog without a request.
    if (!data || !post || post === data.position) return;
    const appoint = (): void => UnionModel.ins().send22(data.id, post);
    if (post !== GuildPost.leader) return appoint();
    // There is no way back.
    const run = (answer: number): void => {
      // Any other answer sends nothing, and the leader stays.
      if (answer === AlertDialog.AGREE) appoint();
    };
    const question = `确定把会长之位让给${Html.escape(data.memberName)}吗？`;
    AlertDialog.showAlert(question, '提示', ['取消', '确定'], { run });
  }
}
