import { Notif } from '#data/Notif';
import { getType } from '#logic/text/texts';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm, uim } from '#registry';
import { normalTips } from '#ui/framework/tipOn';
import type { Act } from '#ui/units/common/Act';
import { ChatBox } from './ChatBox';
import { ChatSession } from './ChatSession';

const BOTTOM_BAR = 203;
/** Of the bottom bar: the orbs end and the windows begin there. */
const [ORBS, ORBS_OUT, WINDOWS, BAR] = [296, 22, 530, 150];
const GAP = 9;
/** Low it has room for two lines, or for one with an item. */
const HEIGHT = { low: 110, tall: 550 };
/** Above it remain the activities, and what waits for the player: gifts, too, where it reaches below them. */
const TOP = 211;
const GIFTS = { right: 392, bottom: 352 };
/** From the middle of the stage: there the hero's feet end, whom it must not cover. */
const FEET = 40;
/** With less room it stands above the bar. */
const [NARROWEST, WIDTH] = [280, 348];

/** The chat of the desktop, between the orbs and the windows. Its button in the bottom bar makes it tall. */
export class ChatMaxCtrl extends skinned(ChatBox, 'ChatMaxCtrlSkin') {
  override readonly session = new ChatSession(true);

  protected override myCreated(): void {
    super.myCreated();
    const tips = [
      [this.btn_emoji, '表情'],
      [this.btn_at, '提及'],
      [this.btn_bag, '展示物品'],
      [this.btn_pos, '发送位置'],
      [this.btn_history, '上一条'],
    ] as const;
    for (const [button, tip] of tips) normalTips(button, tip);
  }

  /** One choice for both: whose lines show, and who hears the player. */
  protected override channelActs(): Act[] {
    return this.session.channels().map((channel) => ({
      caption: getType(channel) || '全部',
      run: () => this.select(channel),
    }));
  }

  protected override drawChannels(): void {
    super.drawChannels();
    this.btn_sendChannel.label = getType(this.session.listed) || '全部';
  }

  changeHeight(): void {
    gd.chat.chatHeighterBool = !gd.chat.chatHeighterBool;
    this.onResize(uim.stageWidth, uim.stageHeight);
    this.updateMsg();
    gd.chat.sendNotif(Notif.CHAT_TURNED);
  }

  override onResize(width: number, height: number): void {
    const bar = uim.getUI(BOTTOM_BAR);
    const barWidth = bar?.width ?? width;
    const barLeft = bar?.x ?? 0;
    const beside = Math.max(barLeft - ORBS_OUT, 0) + ORBS;
    const room = barLeft + barWidth - WINDOWS - beside;
    const isNarrow = room < NARROWEST;
    const left = isNarrow ? GIFTS.right : beside;
    const top = isNarrow ? TOP : Math.max(GIFTS.bottom, Math.round(height / 2) + FEET);
    const bottom = isNarrow ? BAR + GAP : GAP;
    this.width = isNarrow ? WIDTH : room;
    this.height = gd.chat.chatHeighterBool ? Math.min(HEIGHT.tall, height - bottom - top) : HEIGHT.low;
    this.position.set(left, height - this.height - bottom);
    ncm.placeLines();
  }
}
