/*
 * Lists the guilds of the server, sorted by their number of members. The list is asked for on
 * opening, when the kind is switched and on a timer, and update draws it when it arrives. An
 * opening or a switch sets sortsAnew, which makes update clear the remembered places first; a
 * timed request does not. Turning the sort order clears them at once and draws without asking
 * again.
 */
import { checkCondition } from '#logic/conditions/check';
import { getConditionShow } from '#logic/conditions/show';
import { keyOf } from '#logic/keys';
import { numbers } from '#logic/text/joined';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { Places } from '#ui/units/common/Places';
import { askForGuilds, type ListedGuild } from './applyToGuild';
import { GuildRow } from './GuildRow';

const FOUND = 705;
const LIST_CAME = 44;
/** Nobody tells of guilds that are founded meanwhile. */
export const AGAIN = 10_000;
const [MET, MISSING] = [4013, 4012];

/** The guilds of the server: for those who look for one, and for officers who look for friends and foes. */
export class UnionListInfo extends skinned(UIBase, 'UnionListInfoSkin') {
  /** The kind of list that was asked for. */
  private showType = 0;
  /**
   * False puts the largest guilds first.
   */
  private numRaise = false;
  private readonly places = new Places<ListedGuild>(({ unionId }) => keyOf(unionId));
  private sortsAnew = false;

  protected override myCreated(): void {
    this.list.itemRenderer = GuildRow;
    this.addAutoEventListener(() => this.found(), this.btn_create);
    this.addAutoEventListener(() => this.sort(), this.btn_num);
    // The kind is either 0 or 1, so subtracting it from 1 switches between them.
    this.own(this.cb_type.onChange(() => this.askSorted(1 - this.showType)));
    // The timer asks only while the window is in view, and for the kind shown last.
    clock.every(AGAIN, () => this.inView && this.ask(this.showType), this);
  }

  protected override subjects = () => [gd.guilds, gd.union, gd.player];

  override refr(): void {
    this.askSorted(this.showType);
  }

  private askSorted(type: number): void {
    this.sortsAnew = true;
    this.ask(type);
  }

  private ask(type: number): void {
    this.showType = type;
    askForGuilds(type);
  }

  private sort(): void {
    this.numRaise = !this.numRaise;
    this.places.clear();
    this.draw();
  }

  override update(id: number): void {
    if (id !== LIST_CAME) return;
    if (this.sortsAnew) this.places.clear();
    // The flag serves one answer only; left on, it would clear the places at every timed renewal.
    this.sortsAnew = false;
    this.redraw();
  }

  protected override draw(): void {
    const { haveUnion } = gd.union;
    const { unionList } = gd.guilds;
    const condition = gd.union.GetCreateCondition();
    this.btn_create.visible = this.txt_create.visible = !haveUnion;
    // A missing condition counts as met, and its text then reads 无.
    this.txt_create.textStyle = !condition || checkCondition(condition) ? MET : MISSING;
    this.txt_create.text = `创建条件：${numbers(condition, '&').map(getConditionShow).join('，') || '无'}`;
    this.cb_type.selected = this.showType === 1;
    this.img_num.source = this.numRaise ? 'arrow_up' : 'arrow_down';
    const way = this.numRaise ? 1 : -1;
    // The sign turns the order round: for 10 and 30 members the difference is -20, which puts 10
    // first when raising, while the factor -1 makes it 20 and puts 30 first.
    const guilds = this.places.sorted(unionList, (a, b) => way * (a.unionNum - b.unionNum));
    this.list.show(guilds);
    this.txt_none.visible = guilds.length === 0;
  }

  private found(): void {
    const condition = gd.union.GetCreateCondition();
    // The button shows to everybody without a guild, even if the condition is not met, so the tap
    // has to check it before the founding window opens.
    if (!condition || checkCondition(condition, true)) uim.showOrHide(FOUND);
  }
}
