/*
 * Each reminder here works out from the models in `gd` whether it shows, and its `tap` opens a
 * window or asks a question. Team invitations form a queue that is answered from the front, one
 * for each tap, and the strip is shown anew for those that remain. Times handed to the strip are
 * server seconds.
 */
import { Notif } from '#data/Notif';
import { calls } from '#data/social/mails';
import { Html } from '#logic/Html';
import { serverNow } from '#logic/time/server';
import { GroupModel } from '#net/models/GroupModel';
import { clock } from '#platform/services/Clock';
import { AlertDialog, gd, uim } from '#registry';
import { answerFriend } from '#ui/units/people/answerFriend';
import type { Reminder, ReminderStrip } from '../units/ReminderStrip';
import { FULL_BOX, OVERFULL_BOX } from './fullMailBox';
import { answers, open, toggle, toggles } from './opening';

const mailWaits = (): boolean => [gd.email.emails, gd.email.baodians].some((box) => box.some(calls));

/** The box fills up: its picture warns before mails are lost. */
function mailPicture(): string {
  const { length } = gd.email.emails;
  // The higher limit is tested first, as a full box passes both: 97 mails give `icon_ceiling`, 100
  // give `icon_ceiling_prompt`.
  if (length >= OVERFULL_BOX) return 'icon_ceiling_prompt';
  return length >= FULL_BOX ? 'icon_ceiling' : '1900012564_1';
}

/**
 * `gd.group.invitedUntil` is counted on the local `clock` in milliseconds, so what is left of it
 * is added to the server's time. With 20000 left at server time 1000000 the result is second 1020.
 */
const invitedUntil = (): number => (serverNow() + gd.group.invitedUntil - clock.now) / 1000;

function answerInvitation(strip: ReminderStrip): void {
  // Taken out before the question is asked, so the strip already counts without it. An empty queue
  // gives undefined, and then nothing is asked.
  const invitation = gd.group.invitations.shift();
  strip.show('invite', gd.group.invitations.length > 0, invitedUntil());
  if (!invitation) return;
  const answer = (kind: number) => () => GroupModel.ins().send15(kind, invitation.groupId);
  const text = `玩家${Html.escape(invitation.playerName)}邀请你加入队伍，是否同意？`;
  const question = AlertDialog.showAlert(text, '', ['拒绝', '同意'], answers(answer(1), answer(2)));
  // The dialog gets the end as the `clock` counts it, not in server seconds.
  question.endAt(gd.group.invitedUntil);
}

/** Other players want something, or have written. */
export const ofPeople = {
  email: {
    name: 'email',
    tip: '邮件',
    icon: mailPicture,
    on: [Notif.MAILS, Notif.MAIL, 124],
    shown: mailWaits,
    tap: () => mailWaits() && open(526, null, 0),
  },
  invite: {
    name: 'invite',
    tip: '组队邀请',
    icon: 'menu_team',
    on: [347],
    shown: () => gd.group.invitations.length > 0,
    until: invitedUntil,
    counts: true,
    tap: answerInvitation,
  },
  apply: {
    name: 'apply',
    tip: '入队申请',
    icon: 'menu_team',
    on: [352],
    // Whoever has looked at them needs no reminder.
    shown: (waits) => waits !== false && gd.group.applyInfor.length > 0,
    tap: toggles(655),
  },
  deal: {
    name: 'deal',
    tip: '交易邀请',
    icon: 'menu_trade',
    on: [355, 357],
    event: true,
    shown: () => !!gd.trade.invitator,
    until: () => gd.trade.invitator?.endTime ?? 0,
    counts: true,
    tap(strip) {
      strip.hide('deal');
      toggle(663);
    },
  },
  friend: {
    name: 'friend',
    tip: '好友申请',
    icon: 'menu_friend',
    on: [345],
    // Works as a clean-up too: when the last application is gone, an open window 660 closes.
    shown() {
      const waits = gd.friend.applyList.length > 0;
      if (!waits && uim.getUI(660)) uim.hide(660);
      return waits;
    },
    tap: answerFriend,
  },
} satisfies Record<string, Reminder>;
