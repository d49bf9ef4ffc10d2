/*
 * Draws one guild of a list and lets the player apply to it, declare war on it or ally with it.
 * toInitUIInfo wires the buttons once, and toInitDataBase fills the row for a guild and hands over
 * to drawApply and drawRelation. Those two decide from gd which buttons show. When the countdown
 * of a war or alliance runs out, drawRelation runs again on its own, so the row does not wait for
 * new list data.
 */
import { GuildPost } from '#logic/guild/guildPosts';
import { Html } from '#logic/Html';
import { keyOf } from '#logic/keys';
import { getCol } from '#logic/text/colour';
import { numberAt } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { UnionModel } from '#net/models/UnionModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { launchSettings } from '#platform/Vars';
import { cm, gd } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { BlueVipComponent } from '#ui/framework/widgets/BlueVipComponent';
import { ask } from '#ui/units/common/ask';
import { shownLevel } from './altar';
import { applyToGuild, type ListedGuild } from './applyToGuild';

const CAPACITY_STEP = 37701;
const APPLIED = 2;
const JOINS_AT_ONCE = 1;
const CASTLE = 0xf07241;
const HOLDER_STYLE = 46;
/** The channel whose members have a record of their own. */
const OTHER_MEMBERS = '177';

/** How many members a guild of a level may have, with the places that it has bought. */
export const capacityOf = (level: number, bought: number): number =>
  (cm.union[level]?.member ?? 0) + bought * numberAt(cm.global[CAPACITY_STEP]?.value, 0);

/** Its name, and the castle that it holds. */
export function guildName(name: string): string {
  // The name is escaped because it ends up in markup that Html.toEle parses. The comparison with
  // the castle holder below uses the raw name, as the escaped one could differ.
  const own = Html.escape(name);
  if (!name || gd.siege.sbkLeaderBean?.unionName !== name) return own;
  return Html.str(own, getCol(HOLDER_STYLE)) + Html.str('【王城】', CASTLE);
}

/** A guild in a list: who has none may join it, and officers of another one can make war or peace. */
export class GuildRow extends skinned(ItemRendererBase<ListedGuild>, 'GuildRowSkin') {
  private readonly badge = new BlueVipComponent();

  protected override toInitUIInfo(): void {
    this.grp_name.addChild(this.badge);
    // The guild is read at the tap, not when the handler is set, so a row that has since been
    // given another guild applies to the one it shows.
    onTap(this.btn_apply, () => this.data && applyToGuild(this.data));
    const declare = () => this.relate('向', '宣战', '一小时内停不了战', (id) => UnionModel.ins().send118(id));
    const befriend = () =>
      this.relate('与', '结盟', '一天之内解除不了', (id) => UnionModel.ins().send120(id));
    onTap(this.btn_war, declare);
    onTap(this.btn_ally, befriend);
    // At the end of the countdown the relation has lapsed, so the time disappears and officers get
    // the two buttons back.
    this.txt_time.over = () => this.data && this.drawRelation(this.data);
  }

  private relate(to: string, how: string, bond: string, run: (id: ListedGuild['unionId']) => void): void {
    // The guild is held from before the question. If the row gets other data while the dialog is
    // open, the request still goes to the guild that was named in it.
    const { data } = this;
    if (data) ask(`确定${to}“${Html.escape(data.unionName)}”${how}吗？${bond}。`, () => run(data.unionId));
  }

  protected override toInitDataBase(guild: ListedGuild): void {
    const { unionName, unionLevel, leaderName, unionNum, augmentCount, enterLevel, zhenYing } = guild;
    this.txt_name.textFlow = Html.toEle(guildName(unionName));
    // The pictures are numbered two above the camp: camp 1 shows word_prompt_3. A camp of 0 shows
    // no picture.
    this.img_camp.source = zhenYing ? `word_prompt_${zhenYing + 2}` : null;
    this.img_camp.visible = !!zhenYing;
    this.txt_level.text = shownLevel(unionLevel);
    this.txt_leader.text = leaderName;
    this.txt_num.text = `${unionNum}/${capacityOf(unionLevel, augmentCount)}`;
    // A level of 1 or less shuts nobody out, so it reads as no limit.
    this.txt_limit.text = enterLevel > 1 ? `${Html.numToWan(enterLevel)}级` : '不限';
    const member = String(launchSettings().channel) === OTHER_MEMBERS ? guild.extraBean : guild.bean;
    // The badge is hidden rather than removed when there is no membership, because the same row
    // may later show a member.
    this.badge.visible = !!member?.isMember;
    if (member?.isMember) this.badge.setdata(true, member.level, member.yearPay, member.luxury);
    this.drawApply(guild);
    this.drawRelation(guild);
  }

  private drawApply({ autoEnter, applyState }: ListedGuild): void {
    const { haveUnion } = gd.union;
    const isApplied = applyState === APPLIED;
    // A player with a guild sees neither button nor mark. Without one, the button gives way to the
    // mark once applyState says that the application is in.
    this.btn_apply.visible = !haveUnion && !isApplied;
    this.img_applied.visible = !haveUnion && isApplied;
    this.btn_apply.label = autoEnter === JOINS_AT_ONCE ? '加入' : '申请';
    this.txt_need.visible = !haveUnion && !isApplied && autoEnter !== JOINS_AT_ONCE;
  }

  /** A war or an alliance runs for a while; without one officers may begin it. */
  private drawRelation({ unionId }: ListedGuild): void {
    const { haveUnion, unionInfo } = gd.union;
    const { unionWarList, unionAllianceList } = gd.guilds;
    const key = keyOf(unionId);
    // The stored times are in milliseconds and are brought to seconds here; a guild without an
    // entry gets 0, which counts as long over.
    const ends = (time: { toNumber(): number } | undefined): number => (time?.toNumber() ?? 0) / 1000;
    const [war, alliance] = [ends(unionWarList[key]?.time), ends(unionAllianceList[key]?.time)];
    const now = serverNow() / 1000;
    // War comes before alliance, and an end that has passed counts as none. With now at 1000, a
    // war until 900 and an alliance until 1500, the end is 1500 and the row shows the alliance.
    const end = war > now ? war : alliance > now ? alliance : 0;
    const isOther = haveUnion && !unionInfo?.unionId.equals(unionId);
    this.txt_time.visible = isOther && end > 0;
    if (this.txt_time.visible) {
      this.txt_time.before = war > now ? '交战中 ' : '同盟 ';
      this.txt_time.textStyle = war > now ? 'bad' : 'good';
      this.txt_time.until(end);
    }
    // War and peace are open only towards another guild, only while neither runs, and only from
    // the post of deputy upwards.
    const mayDecide = isOther && end === 0 && gd.union.getUnionPosition() >= GuildPost.deputy;
    this.btn_war.visible = this.btn_ally.visible = mayDecide;
  }
}
