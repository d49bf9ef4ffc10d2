/*
 * Drives the siege windows through a started game: a test puts server state into `gd`, opens a
 * window by id, taps, and compares the requests sent and the notices shown. `game.sent()` also
 * empties the record, so a bare call discards what opening a window has requested. After a notice
 * or a new state, `game.stage.settle()` has to run before the redrawn window is examined.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { GuildPost } from '#logic/guild/guildPosts';
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { AlertDialog, gd, uim } from '#registry';
import type { PersonRow } from '#ui/units/people/PersonRow';
import type { DonationPage } from './DonationPage';
import type { DonationPop } from './DonationPop';
import type { SpoilsPop } from './SpoilsPop';
import type { TreasuryPage } from './TreasuryPage';

const id = (n: number): Long => Long.fromNumber(n);
/**
 * Only the rows these tests touch. A spoil is written as item#count, a box as item-count pairs
 * joined by "#", and the global value lists one box per siege.
 */
const tables = {
  item: { 2: { 0: 2, 1: 1, 2: '灵符' } },
  sbkkfFenpei: {
    1: { id: 1, itemid: '2#800' },
    2: { id: 2, itemid: '306#2' },
    3: { id: 3, itemid: '305#1' },
  },
  shachengbaoku: { 0: { 1: { id: 1, showGroup: 1, itemId: '' }, 2: { id: 2, showGroup: 2, itemId: '' } } },
  global: { 41713: { value: '71#72' } },
  box: { 71: { items: '81-1' }, 72: { items: '82-5#83-1' } },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  gd.player.uid = id(1);
  // Both members share these fields. The second one's name contains markup so that escaping can be
  // checked.
  const member = { memberLevel: 9, offlineTime: Long.Zero, contribution: Long.Zero, crossSBKKillCount: 0 };
  gd.union.unionMemberList = [
    { ...member, id: id(1), memberName: '甲', position: GuildPost.leader },
    { ...member, id: id(2), memberName: '<b>乙', position: GuildPost.member },
  ];
  Object.assign(gd.union, { unionInfo: { unionId: id(5) } });
});
afterEach(() => game.end());

/**
 * `itemId` here holds the key of a spoil, which for the castle between servers is the row id.
 */
const given = (...keys: number[]) => keys.map((itemId) => ({ itemId, state: 1 }));

it('shares out what the castle between servers has brought: money as a packet, things to members', () => {
  // Row 3 is already given, which sets up the refusal at the end. The deadline of zero doesn't
  // close the window, since it had none before.
  gd.siege.sbkFPInfo = { type: 0, roleId: id(5), rewardState: given(3), deadTime: Long.Zero };
  const window = game.open<SpoilsPop>(760, of(0));
  game.sent();
  // No tab has been tapped yet: the first spoil, item 2, is selected on opening and is money.
  game.tap(window.btn_send);
  const questions: string[] = [];
  // Agrees at once in place of the player and keeps the text of the question.
  const agree: typeof AlertDialog.showAlert = (text, _title, _words, answered) => {
    questions.push(String(text));
    return answered?.run?.(AlertDialog.AGREE) as never;
  };
  AlertDialog.showAlert = agree;
  const giveTo = (place: number): void => {
    const row = window.members.rowOf(place) as PersonRow;
    game.tap(row.grp_acts.children[0]!);
  };
  game.tap(window.spoils.rowOf(1)!);
  giveTo(1);
  game.tap(window.spoils.rowOf(2)!);
  giveTo(1);
  // The packet carries 800 from "2#800" and 2 shares for two members. The gift names member 2,
  // guild 5, row 2 and siege 0.
  expect(game.sent()).toEqual([
    [23036, 0, 800, '恭喜发财，大吉大利', 2],
    [40017, id(2), id(5), 2, 0],
  ]);
  // Just one question for two attempts: the spoil already given is refused before anything is
  // asked.
  expect([questions.length, questions[0]!.includes('<b>'), game.data.notices]).toEqual([
    1,
    false,
    ['道具已分配'],
  ]);
});

it('goes when the castle has fallen to others, and says where the rest is', () => {
  // The deadline lies a minute ahead so that the first draw records an open window; only then can
  // moving it to now close it.
  gd.siege.sbkFPInfo = { type: 0, roleId: id(5), rewardState: [], deadTime: id(serverNow() / 1000 + 60) };
  game.open<SpoilsPop>(760, of(0));
  gd.siege.sbkFPInfo.deadTime = id(serverNow() / 1000);
  gd.siege.sendNotif(169);
  game.stage.settle();
  expect(uim.getUI(760)).toBeNull();
  expect(game.data.notices.join()).toContain('邮箱');
});

it('asks for the members, and makes a packet for each when they have come', () => {
  const { unionMemberList } = gd.union;
  gd.union.unionMemberList = [];
  const window = game.open<SpoilsPop>(760, of(0));
  expect(game.sent()).toContainEqual([23010]);
  gd.union.unionMemberList = unionMemberList;
  gd.union.sendNotif(43);
  game.stage.settle();
  // With the empty list the range was 1 to 1, so 2 shows that the arrival of members set it anew.
  expect(window.count.value).toBe(2);
});

it('brings at later sieges what the last of the list did', () => {
  // Seven sieges but two boxes: min(7, 2) picks the second, box 72, which holds items 82 and 83.
  gd.siege.sbkOpenCount = 7;
  const window = game.open<SpoilsPop>(760, of(1));
  expect(window.spoils.dataProvider!.source.map(({ key }) => key)).toEqual([82, 83]);
});

it('takes whole donations, and opens the treasury once for each ten thousand', () => {
  const tell = (count: number, baoKuReward: number[]) => {
    const donors = { shaChengJuanXianBean: [], mergeCount: 0 };
    gd.kuafusbk.updateShaChengJuanXian({ count, oldcount: count, ...donors, baoKuReward });
    game.stage.settle();
  };
  const window = game.open<DonationPop>(374);
  const donations = window.page as DonationPage;
  game.sent();
  gd.bag.coins[2] = 300;
  const lack = vi.spyOn(gd.using, 'showLack').mockReturnValue();
  // Only "300" is sent. 301 is more than the 300 coins held and brings up the lack, and the other
  // texts send nothing.
  for (const text of ['', '0', '1.5', '301', '300']) {
    donations.text_num.text = text;
    game.tap(donations.btn_juanZeng);
  }
  expect(game.sent()).toEqual([[234001, 86, 300]]);
  expect(lack.mock.calls).toEqual([[2, 301, true]]);
  game.data.notices.length = 0;
  tell(10_000, []);
  // Animation has to be on, as the next steps check what is visible while the light still jumps.
  gd.kuafusbk.shachengbaoku_ani = true;
  window.onRadioSelected(1);
  const treasury = window.page as TreasuryPage;
  game.stage.settle();
  game.tap(treasury.btn_cj.btn);
  tell(10_000, [2]);
  const taken = () => treasury.line2.dataProvider!.source.map((prize) => prize.taken);
  // Tapped in the middle of the play: no second request may go out, and the prize must still look
  // untaken.
  game.tap(treasury.btn_cj.btn);
  expect([game.sent(), taken()]).toEqual([[[234004, 86]], [false]]);
  // Longer than the forty jumps of 50 ms, so the play is over. One draw earned and one used leave
  // none, and the tap brings only the notice.
  game.stage.step(3000);
  game.tap(treasury.btn_cj.btn);
  expect([taken(), game.sent(), game.data.notices]).toEqual([[true], [], ['没有可用的抽奖次数！']]);
});
