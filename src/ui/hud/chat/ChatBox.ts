import type { ChatLine } from '#data/social/ChatData';
import { Capability } from '#logic/Capability';
import { Channel } from '#logic/chat/channels';
import type { GridData } from '#logic/items/GridData';
import { nameOf } from '#logic/items';
import type { List } from '#platform/controls/List';
import type { Scroller } from '#platform/controls/Scroller';
import type { TextInput } from '#platform/controls/TextInput';
import { clock } from '#platform/services/Clock';
import { Long } from '#platform/Long';
import type { Button } from '#platform/ui/Button';
import { onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import type { Act } from '#ui/units/common/Act';
import { openMenu } from '#ui/units/common/openMenu';
import { ChatMsgBaseRender } from '#ui/units/people/ChatMsgBaseRender';
import type { ChatPagePanel } from './ChatPagePanel';
import type { ChatSession } from './ChatSession';
import { PartnerPanel } from './PartnerPanel';

/** The pages of the drawer with what can be put into a line. */
export const DrawerPage = { mention: 0, emoji: 1, bag: 2 } as const;
const DRAWER = 669;
/** An emoji needs room for its code. */
const MOST_BEFORE_EMOJI = 32;
/** What the window was opened for: its first argument. */
const Mode = { TEXT: 1, PARTNER: 2, CHANNEL: 3 } as const;
const CHANNELS_CHANGED = [95, 607];

/** What was typed and not sent, whichever window it was typed in, and the item that it shows. */
let unsent: { text: string; item?: GridData } = { text: '' };

/** What the chats of both layouts have in common: the lines of a channel, and what the player says to it. */
export abstract class ChatBox extends UIBase<GridData> {
  declare readonly scroller: Scroller;
  declare readonly listObj: List<ChatLine>;
  declare readonly grp_newTips: View;
  declare readonly txt_input: TextInput;
  declare readonly btn_send: Button;
  declare readonly btn_pos: Button;
  declare readonly btn_bag: Button;
  declare readonly btn_emoji: Button;
  declare readonly btn_at: Button;
  declare readonly btn_history: Button;
  declare readonly btn_sendChannel: Button;
  declare readonly txt_private: Button;
  abstract readonly session: ChatSession;
  /** The player reads older lines: new ones don't move the list. */
  private isLookingMsg = false;
  private readonly partners = new PartnerPanel();
  /** A private line on its way: its partner may be offline. */
  private whispered = '';
  /** The words that the last line has left unsaid. */
  private unsaid = '';

  private readonly heard: Readonly<Record<number, (data?: unknown) => void>> = {
    105: (line) => this.arrived(line as ChatLine),
    106: () => this.drawPartner(),
    111: () => this.heardMyself(),
    113: () => this.updateMsg(),
  };

  protected override myCreated(): void {
    this.listObj.itemRenderer = ChatMsgBaseRender;
    this.partners.includeInLayout = false;
    this.own(this.scroller.onScroll(() => this.scrolled()));
    // With nothing to say, the key gives the keyboard back to the game.
    this.own(this.txt_input.onEnter(() => (this.txt_input.text ? this.say() : this.txt_input.blur())));
    this.addAutoEventListener(() => this.say(), this.btn_send);
    this.addAutoEventListener(() => this.session.postPosition() && this.drawRest(), this.btn_pos);
    this.addAutoEventListener(() => this.toNewest(), this.grp_newTips);
    this.addAutoEventListener(() => this.recall(), this.btn_history);
    this.addAutoEventListener(() => openMenu(this.channelActs(), this.btn_sendChannel), this.btn_sendChannel);
    this.addAutoEventListener(() => this.partners.toggle(this, this.txt_private), this.txt_private);
    const drawers = [
      [this.btn_at, DrawerPage.mention],
      [this.btn_emoji, DrawerPage.emoji],
      [this.btn_bag, DrawerPage.bag],
    ] as const;
    for (const [button, page] of drawers) this.own(onTap(button, () => toggleDrawer(page)));
    clock.every(250, () => this.drawRest(), this);
  }

  override refr(): void {
    this.bindSubject(gd.chat, gd.player, gd.zhuansheng, gd.map);
    this.txt_input.text ||= unsent.text;
    this.session.item ??= unsent.item;
    unsent = { text: '' };
    this.select(this.session.channels().includes(gd.chat.lastEnterChannel) ? gd.chat.lastEnterChannel : 0);
    this.open();
    this.drawRest();
  }

  /** Does what it was opened for. */
  private open(): void {
    const { data, args } = this.opd;
    const [mode, first, second] = args;
    if (mode === Mode.TEXT) {
      this.select(Number(first));
      const texts = String(second ?? '').split('|');
      this.txt_input.text = texts[Math.floor(Math.random() * texts.length)] ?? '';
    } else if (mode === Mode.CHANNEL) this.select(Number(first));
    else if (mode === Mode.PARTNER) {
      gd.chat.talkToId = first instanceof Long ? first : Long.Zero;
      gd.chat.talkToName = String(second ?? '');
      this.select(Channel.PRIVATE);
      // Phones show their keyboard only for a touch of the field.
      if (!Capability.mobileUI) this.txt_input.focus();
    }
    if (data?.itemId) this.take(data);
    this._openData = null;
  }

  /** An item that is to be shown goes out with the next line, which has its name; it takes the place of an earlier one. */
  private take(item: GridData): void {
    const words = this.wordsRound(this.txt_input.text) ?? this.txt_input.text;
    this.session.item = item;
    this.txt_input.text = words + nameOf(item.itemId);
  }

  /** The rest of a line that shows an item. Others see only the item: these words wait for the next line. */
  private wordsRound(text: string): string | undefined {
    const name = this.session.item && nameOf(this.session.item.itemId);
    return name && text.includes(name) ? text.replace(name, '') : undefined;
  }

  override update(id: number, data?: unknown): void {
    this.heard[id]?.(data);
    if (!CHANNELS_CHANGED.includes(id)) return;
    const { listed } = this.session;
    this.session.check();
    if (listed !== this.session.listed) this.updateMsg();
    this.drawChannels();
  }

  private arrived(line: ChatLine): void {
    const { listed } = this.session;
    if (listed !== Channel.ALL && line.type !== listed) return;
    if (this.isLookingMsg) this.grp_newTips.visible = true;
    else this.updateMsg();
  }

  /** Lists a channel, and speaks on it where players may. */
  select(channel: number): void {
    this.session.choose(channel);
    this.isLookingMsg = false;
    this.updateMsg();
    this.drawChannels();
  }

  /** Lists the channel's lines, with the newest in sight. */
  protected updateMsg(): void {
    this.grp_newTips.visible = false;
    this.listObj.show(gd.chat.chatMsgDic[this.session.listed] ?? []);
    this.scroller.scrollTo({ v: Infinity });
  }

  private toNewest(): void {
    this.isLookingMsg = false;
    this.updateMsg();
  }

  private scrolled(): void {
    const { scrollV, maxScrollV } = this.scroller;
    this.isLookingMsg = scrollV < maxScrollV - 4;
    if (!this.isLookingMsg) this.grp_newTips.visible = false;
  }

  /** The channels and the partner as they stand now. */
  protected drawChannels(): void {
    this.drawPartner();
  }

  private drawPartner(): void {
    this.txt_private.visible = this.session.speaksOn === Channel.PRIVATE;
    this.txt_private.label = gd.chat.talkToName ? `对${gd.chat.talkToName}` : '选择对象';
    this.partners.close();
  }

  /** What the button of the channel offers. */
  protected abstract channelActs(): Act[];

  private drawRest(): void {
    const { rest } = this.session;
    this.btn_send.label = rest > 0 ? String(rest) : '发送';
    for (const button of [this.btn_send, this.btn_pos, this.btn_bag]) button.enabled = rest === 0;
    this.btn_history.enabled = gd.chat.sendMsgHistory.length > 0;
  }

  private say(): void {
    const { text } = this.txt_input;
    const unsaid = this.wordsRound(text) ?? '';
    this.session.send(text, (isPrivate) => {
      this.unsaid = unsaid;
      if (isPrivate) this.whispered = text;
      else this.forget(text);
      this.drawRest();
    });
  }

  /** The server sends the player his own lines, too: those that it has passed on. */
  private heardMyself(): void {
    this.isLookingMsg = false;
    if (this.whispered) this.forget(this.whispered);
    this.whispered = '';
  }

  /** Empties the field, and gives the keys back to the game. What was typed meanwhile stays. */
  private forget(said: string): void {
    if (this.txt_input.text !== said) return;
    this.txt_input.text = this.unsaid;
    if (!Capability.mobileUI && !this.unsaid) this.txt_input.blur();
  }

  private recall(): void {
    const line = this.session.recall(-1);
    if (line) this.txt_input.text = line;
  }

  // ---- for the drawer

  /** An emoji by its three digits. */
  setInputTxt(code: string): void {
    if (this.txt_input.text.length <= MOST_BEFORE_EMOJI) this.txt_input.text += `#${code}`;
  }

  mention(name: string): void {
    this.txt_input.text += `@${name} `;
  }

  /** Shares an item at once. */
  doSend(item: GridData): void {
    if (this.session.post(nameOf(item.itemId), [item])) this.drawRest();
  }

  protected override closed(): void {
    const { text } = this.txt_input;
    // What is on its way has been said; should nobody hear it, it can be recalled.
    unsent = text === this.whispered ? { text: text && this.unsaid } : { text, item: this.session.item };
    this.whispered = this.txt_input.text = '';
    this.partners.close();
    uim.hide(DRAWER);
  }

  override dispose(): void {
    this.partners.dispose();
    super.dispose();
  }
}

/** Opens the drawer at a page, turns the open one to it, or closes it there. */
function toggleDrawer(page: number): void {
  const drawer = uim.getUI(DRAWER) as ChatPagePanel | null;
  if (drawer && drawer.tabs.chosen !== page) drawer.showPage(page);
  else uim.showOrHide(DRAWER, new UIData(null, page));
}

/** The chat that is open. */
export function openChat(): ChatBox | null {
  const open = [302, 204].map((id) => uim.getUI(id)).find((window) => window instanceof ChatBox);
  return (open as ChatBox | undefined) ?? null;
}
