/*
 * Passes chat replies to the chat data and shows the details of another player when they arrive.
 * The chat data remembers where the details were asked for, and that decides between a window and
 * the ranking's view.
 */
import { E_LookOtherPlayer_From } from '#data/social/ChatData';
import { withAll } from '#net/backlog';
import { ChatModel } from '#net/models/ChatModel';
import { Group43Model } from '#net/models/Group43Model';
import { gd, uim } from '#registry';
import { Control } from './Control';

/** Where the player asked for another one's details, and the window that shows them. */
const viewFrom: Record<number, number> = { 1: 609, 3: 894 };

/** The chat, and the details of players. */
export class ChatControl extends Control {
  constructor() {
    super();
    this.pass(ChatModel, 'chat', {
      8: 'onRecivedAnnouce',
      10: 'onPulledMsgs',
      13: 'removeMsg',
      16: 'storageFindPrivateChatRoleInfo',
      18: 'updatePrivateChatHistoryData',
    });
    this.pass(Group43Model, 'chat', { 23: 'onRecivedAnnouce2' });
    this.on(ChatModel, {
      4: (line) => {
        // A line for which checkMesg returns true goes no further.
        if (!gd.chat.checkMesg(line)) gd.chat.onRecivedMsg(line);
      },
      7: (player) => {
        const { from, LookUnion } = gd.chat;
        const window = viewFrom[from];
        const isPreview = from === E_LookOtherPlayer_From.rank_look;
        // Details are dropped if their origin has neither a window nor the ranking behind it, or
        // if LookUnion is set.
        if ((!window && !isPreview) || LookUnion) return;
        // The window is chosen before this wait, so a later change of the origin does not alter
        // it; origin 1 still opens 609.
        withAll(({ viewed, shengqiOther, rank }) => {
          viewed.otherPlayer = player;
          viewed.setOtherPlayerEquip(player.equipItemBeanList);
          shengqiOther.saveInfo(player.hallowsList);
          // Comes after the data has been filled in, since the window is opened without any of its
          // own.
          if (window) uim.show(window);
          else rank.view(player.uid);
        });
      },
      19: ({ senderUid }) => gd.chat.removeMsgById(senderUid),
    });
  }
}
