/*
 * Drives the letter page through a started game: mails arrive as message 14002, taps go to the
 * buttons, and what the client sends is compared by number and arguments. `open` delivers the
 * mails and fills `page`, on which the rest of a test acts. Reading `game.sent()` also empties it,
 * so an expectation covers only what was sent since the last reading.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { EmailModel } from '#net/models/EmailModel';
import { Long } from '#platform/Long';
import { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { blankReply } from '../../../../sandbox/server/blank';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import type { FriendPop } from '../people/FriendPop';
import { attachments, type Email } from './Email';

const id = (n: number): Long => Long.fromNumber(n);
/**
 * A lower number means a later time: mail 1 gets 999, mail 2 gets 998.
 */
const mail = (n: number, state: number, items = '') => ({
  ...blankReply(EmailModel, 4),
  id: id(n),
  title: `信${n}`,
  state,
  items,
  time: 1000 - n,
});

let game: Game;
let page: Email;
function open(...emails: ReturnType<typeof mail>[]): void {
  game.receive(14002, { emails, baodians: [] });
  page = game.open<FriendPop>(526, { data: null, args: [0] }).page as Email;
}
const question = (): AlertDialog =>
  game.uim.layer(2001).children.find((view) => view instanceof AlertDialog) as AlertDialog;

beforeEach(async () => {
  game = await startGame({ tables: { item: { 101: { 1: 3 }, 499: { 1: 1 } } } });
});
afterEach(() => game.end());

it('sums up money with its bound twin, and leaves the rest as items', () => {
  // Items 20 and 41 add up to 150 in the first sum, item 6 lands in the third, and 101 stays as
  // text.
  expect(attachments('20#100&41#50&101#2&6#1')).toEqual({ sums: [150, 0, 1], others: '101#2' });
});

it('never deletes what a mail still holds unless the player says so', () => {
  // Only mail 1 still holds something: mail 2 has state 2, and mail 3 came without items.
  open(mail(1, 1, '101#2'), mail(2, 2, '101#1'), mail(3, 1));
  game.tap(page.btn_deleteAll);
  game.tap(question().btn_agree);
  expect(game.sent()).toEqual([[14007, [id(2), id(3)]]]);
  game.tap(page.btn_delete);
  expect(game.sent()).toEqual([]);
  game.tap(question().btn_agree);
  expect(game.sent()).toEqual([[14007, [id(1)]]]);
});

it('says how many of those that go together are unread', () => {
  open(mail(1, 1), mail(2, 0), mail(3, 0));
  game.tap(page.btn_deleteAll);
  // None of the three holds an item, so all go together; state 0 marks 2 and 3 as unread.
  expect(textsOf(question()).join('')).toContain('3封邮件吗？其中2封还没读');
});

it('opens where something new waits, be it in the treasure book', () => {
  game.receive(14002, { emails: [mail(1, 1)], baodians: [mail(2, 0, '101#2')] });
  page = game.open<FriendPop>(526, { data: null, args: [0] }).page as Email;
  expect([page.tabs.chosen, page.txt_title.text]).toEqual([1, '主题: 信2']);
});

it('reads a new mail once, keeps it chosen while others come, and claims once', () => {
  open(mail(2, 0, '101#2'), mail(3, 1));
  expect(game.sent()).toEqual([[14003, [id(2)]]]);
  game.receive(14004, mail(2, 1, '101#2'));
  game.tap(page.list.rowOf(0)!);
  game.receive(14004, mail(1, 0));
  expect([page.txt_title.text, game.sent()]).toEqual(['主题: 信2', []]);
  game.tap(page.btn_claim);
  // The first claim is still unanswered here, and must not go out twice.
  game.tap(page.btn_claimAll);
  expect(game.sent()).toEqual([[14005, [id(2)]]]);
  game.receive(14004, mail(2, 2, '101#2'));
  expect([page.btn_claim.visible, page.img_claimed.visible]).toEqual([false, true]);
});
