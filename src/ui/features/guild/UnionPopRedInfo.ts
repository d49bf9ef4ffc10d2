/*
 * Shows the guild's red packets, lets the player grab one and lists who sent and who took them.
 * The list lives in gd.guildPackets: refr() and the notifications in update() ask for it again,
 * and draw() works from whatever has arrived. A grab starts in grab(), waits in asking for the
 * server's word, and is finished by update(), which shows the winnings.
 */
import { Html } from '#logic/Html';
import { dayText } from '#logic/time/dateText';
import { UnionModel } from '#net/models/UnionModel';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { Asking } from '#ui/units/common/Asking';
import { celebrate } from '#ui/units/common/celebrate';
import { flyToBag } from '#ui/units/common/flyToBag';

const MONEY = 2;
const [SEND, RAIN] = [3101, 844];
/** Somebody has sent one, the hero has grabbed one. */
const [SENT, GRABBED] = [48, 53];
const TURN = 1000;
/** Characters of a blessing that fit below the packet. */
const WISH = 16;

/** The red packets of the members. */
export class UnionPopRedInfo extends skinned(UIBase, 'UnionPopRedInfoSkin') {
  private readonly asking = new Asking();

  protected override myCreated(): void {
    this.held.show(MONEY);
    // The origin moves to the middle so that the glow turns about its own centre and not about a
    // corner.
    this.img_glow.origin.set(this.img_glow.width / 2, this.img_glow.height / 2);
    Tween.get<{ angle: number }>(this.img_glow, { loop: true }).to({ angle: 360 }, TURN);
    this.addAutoEventListener(() => this.grab(), this.btn_grab);
    this.addAutoEventListener(() => this.grab(), this.img_packet);
    this.addAutoEventListener(() => uim.show(SEND), this.btn_send);
  }

  protected override subjects = () => [gd.guildPackets];

  override refr(): void {
    UnionModel.ins().send39();
  }

  override update(id: number, data?: unknown): void {
    if (id === SENT) UnionModel.ins().send39();
    // From here on data must carry the money won. The answer is reported to asking first, closing
    // the request that grab() opened; then the winnings are shown and the list is asked for once
    // more, since the packet has changed.
    if (id !== GRABBED) return;
    const { money } = data as { money: number };
    this.asking.answered();
    this.txt_won.text = `${money}灵符`;
    celebrate(this.img_packet, 'celebrate/coins');
    // The reward is written as item and amount: 50 won gives "2#50".
    flyToBag(`${MONEY}#${money}`, this.img_packet);
    UnionModel.ins().send39();
  }

  /** Neither grabbed by the player nor empty; the newest last. */
  private get open(): typeof gd.guildPackets.unionRedPackList {
    return gd.guildPackets.unionRedPackList.filter(({ isGet, isNull }) => !isGet && !isNull);
  }

  private grab(): void {
    // The last open packet is the newest, the same one whose blessing draw() shows.
    const packet = this.open.at(-1);
    if (!packet) return ncm.err('现在没有可抢的红包');
    this.asking.ask('grab', () => {
      UnionModel.ins().send37(packet.id);
      uim.show(RAIN);
    });
  }

  protected override draw(): void {
    const { open } = this;
    const last = gd.guildPackets.unionRedPackList.at(-1);
    // The number is what remains in the newest packet, even one the player has already grabbed;
    // with no packets at all it is 0.
    this.txt_left.text = `${last ? last.surplusRedPack : open.length}个`;
    // Line breaks and runs of spaces become single spaces, so the blessing stays on one line. It
    // is escaped before being shortened, because players write it.
    const wish = (open.at(-1)?.content ?? '').replace(/\s+/g, ' ');
    this.txt_wish.textFlow = Html.short(Html.escape(wish), WISH);
    this.grp_count.visible = this.img_glow.visible = open.length > 0;
    this.txt_count.text = open.length;
    this.txt_none.visible = open.length === 0;
    // Nothing is open to this player, yet the newest packet may still hold shares: that tells "you
    // had yours" from "there are none".
    this.txt_none.text = last?.surplusRedPack ? '你抢过了，剩下的留给同门' : '没有能抢的红包了，发一个吧';
    this.btn_grab.currentState = open.length > 0 ? 'up' : 'disabled';
    this.drawHistory();
  }

  private drawHistory(): void {
    const { unionRedPackList, unionRedPackRecordList } = gd.guildPackets;
    const sent = unionRedPackList.map(({ name, money, sendTime }) => ({
      time: sendTime,
      text: `${Html.str(Html.escape(name), Html.New126)}发放了${money}灵符红包`,
    }));
    // Empty records are dropped here, since a missing one has no time to sort by.
    const taken = unionRedPackRecordList.flatMap((record) =>
      record
        ? {
            time: record.robTime,
            text: `${Html.str(Html.escape(record.robber), Html.New101)}抢到了${record.money}灵符`,
          }
        : [],
    );
    // Oldest first, with sendings and grabs mixed by time; the scroll to the end below then brings
    // the newest into view.
    const lines = [...sent, ...taken].toSorted((a, b) => a.time - b.time);
    const text = lines.map((line) => `${dayText(line.time * 1000)} ${line.text}`).join('<br>');
    this.txt_history.textFlow = Html.toEle(text || '还没有人发过红包');
    this.scroller.scrollTo({ v: Infinity });
  }
}
