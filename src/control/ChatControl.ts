import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { ChatModel } from '#net/models/ChatModel';
import { Group43Model } from '#net/models/Group43Model';
import { clock } from '#platform/services/Clock';
import { gd, uim } from '#registry';
import { Control } from './Control';

type Line = NonNullable<Reply<typeof ChatModel, 10>['pulledMsgs'][number]>;

/** Where the player asked for another one's details, and the window that shows them. */
const viewFrom: Record<number, number> = { 1: 609, 3: 894 };
const LINES_A_SECOND = 4;

/** The chat, and the details of players. */
export class ChatControl extends Control {
  /** Earlier lines that are still to be shown, a few a second. */
  private delayDeal: Line[] = [];
  private endReplay?: (() => void) | undefined;

  constructor() {
    super();
    this.pass(ChatModel, 'chat', {
      8: 'onRecivedAnnouce',
      13: 'removeMsg',
      16: 'storageFindPrivateChatRoleInfo',
      18: 'updatePrivateChatHistoryData',
    });
    this.pass(Group43Model, 'chat', { 23: 'onRecivedAnnouce2' });
    this.on(ChatModel, {
      4: (line) => {
        if (!gd.chat.checkMesg(line)) gd.chat.onRecivedMsg(line);
      },
      7: (player) => {
        const window = viewFrom[gd.chat.from];
        if (!window || gd.chat.LookUnion) return;
        gd.player.otherPlayer = player;
        gd.player.setOtherPlayerEquip(player.equipItemBeanList);
        uim.show(window);
      },
      10: ({ pulledMsgs }) => {
        this.delayDeal.push(...present(pulledMsgs).reverse());
        this.endReplay ??= clock.every(1000, () => this.replay());
      },
      19: ({ senderUid }) => gd.chat.removeMsgById(senderUid),
    });
  }

  private replay(): void {
    const lines = this.delayDeal.splice(0, LINES_A_SECOND);
    for (const line of lines) gd.chat.onRecivedMsg(line, false, false);
    if (lines.length === LINES_A_SECOND) return;
    this.endReplay?.();
    this.endReplay = undefined;
  }
}
