/*
 * Drives claim lists, groups and a track inside a started game, taps their views and compares what
 * came of it. Claims made by the helper write their key to a shared log when taken, so the log
 * shows which requests went out and in what order. Time moves by stepping the stage, which lets
 * the tests stand before or after the waits that taking.ts keeps. The sorting and the bar
 * arithmetic are checked as plain functions on claim data.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { type Claim, readyFirst } from '#data/shapes/claims';
import { ClaimGroups } from './ClaimGroups';
import { ClaimList } from './ClaimList';
import { ClaimTrack, partReached } from './ClaimTrack';
import type { ClaimView } from './ClaimView';

const tables = { item: { 61: { 0: 61, 1: 3, 19: 'stone' } } };
const asked: string[] = [];
const claim = (key: string, state: Claim['state'], more: Partial<Claim> = {}): Claim => ({
  key,
  reward: '61#2',
  title: key,
  state,
  claim: () => void asked.push(key),
  ...more,
});

let game: Game;
beforeEach(async () => {
  // Emptied in place, since the closures of the claims push into this same array; without it the
  // keys of one test would show up in the next.
  asked.length = 0;
  game = await startGame({ tables });
});
afterEach(() => game.end());

const wordsOf = (view: ClaimView): string[] => textsOf(view.btn!);

it.each([
  ['ready', {}, ['领取奖励']],
  ['ahead', {}, ['未达成']],
  ['ahead', { go: () => asked.push('there') }, ['前往']],
  ['closed', { word: '已领完' }, ['已领完']],
  ['claimed', {}, ['stamp_claimed']],
] as const)('says with its button how a %s claim stands', (state, more, words) => {
  const list = game.stage.add(new ClaimList());
  list.show([claim('a', state, more)]);
  const view = list.rowOf(0) as ClaimView;
  expect(wordsOf(view)).toEqual(words);
  game.tap(view.btn!);
  // Only the captions for taking and going have an entry. Other words fall back to an empty list,
  // so a tap there must ask for nothing.
  expect(asked).toEqual({ 领取奖励: ['a'], 前往: ['there'] }[words[0] as '领取奖励'] ?? []);
});

it('tells at a tap on its grey button why a claim waits', () => {
  const list = game.stage.add(new ClaimList());
  list.show([claim('a', 'ahead', { refusal: '明天再来' })]);
  const { btn } = list.rowOf(0) as ClaimView;
  expect(btn!.btn_go.currentState).toBe('disabled');
  game.tap(btn!);
  expect([asked, game.data.notices]).toEqual([[], ['明天再来']]);
});

it('asks once for a claim until the server has answered, whichever row shows it', () => {
  const list = game.stage.add(new ClaimList());
  const [a, b] = [claim('a', 'ahead'), claim('b', 'ready')];
  list.show([a, b]);
  const tap = (place: number) => game.tap((list.rowOf(place) as ClaimView).btn!);
  tap(1);
  list.show(readyFirst([a, b]));
  // Row 0 shows b by now. The request is remembered by the claim's key and not by its row, so this
  // tap sends nothing.
  tap(0);
  expect(asked).toEqual(['b']);
  // Once the delay has passed the key no longer waits, and b, still ready, can be asked for again.
  game.stage.step(game.delay + 100);
  tap(0);
  expect(asked).toEqual(['b', 'b']);
});

it('does not lead away with the second half of a double tap', () => {
  const list = game.stage.add(new ClaimList());
  const tap = () => game.tap((list.rowOf(0) as ClaimView).btn!);
  list.show([claim('a', 'ready')]);
  tap();
  // The same row now holds another claim. The tap that follows comes from the view that was just
  // tapped, so it counts as a second half and `go` stays uncalled.
  list.show([claim('b', 'ahead', { go: () => asked.push('away') })]);
  tap();
  game.stage.step(500);
  expect(asked).toEqual(['a']);
  tap();
  expect(asked).toEqual(['a', 'away']);
});

it('leaves what was taken in its place while the player reaches for the next reward', () => {
  const list = game.stage.add(new ClaimList());
  const tap = (place: number) => game.tap((list.rowOf(place) as ClaimView).btn!);
  const away = claim('c', 'ahead', { go: () => asked.push('away') });
  const taken = [claim('a', 'claimed'), claim('b', 'ready'), away];
  list.show([claim('a', 'ready'), claim('b', 'ready'), away]);
  tap(0);
  list.show(readyFirst(taken));
  // Still within the 1500 ms of RESTS: a keeps place 0 although it is claimed, and place 1 is
  // still b.
  game.stage.step(800);
  tap(1);
  expect(asked).toEqual(['a', 'b']);
  // The tap on b began the rest anew; 2000 ms outlast it, and a moves behind the others.
  game.stage.step(2000);
  expect(list.dataProvider!.source.map(({ key }) => key)).toEqual(['b', 'c', 'a']);
  tap(1);
  expect(asked).toEqual(['a', 'b', 'away']);
});

it('sorts what can be taken to the front, and leaves the rest in its order', () => {
  const states = ['claimed', 'closed', 'ahead', 'ready', 'ahead'] as const;
  const claims = states.map((state, i) => claim(`${i}`, state));
  // Ready comes first, then what is ahead; claimed and closed share the end. Inside each part the
  // old order holds, so 2 stays before 4 and 0 before 1.
  expect(readyFirst(claims).map(({ key }) => key)).toEqual(['3', '2', '4', '0', '1']);
});

it('opens groups on what can be taken, and keeps the player there', () => {
  const groups = game.stage.add(new ClaimGroups());
  const show = (first: Claim['state'], second: Claim['state']) =>
    groups.show([
      { key: 1, name: '甲', claims: [claim('a', first)] },
      { key: 2, name: '乙', claims: [claim('b', second)] },
    ]);
  const titles = () => (groups.list.rowOf(0) as ClaimView).txt_title?.text;
  show('ahead', 'ready');
  expect([groups.chosen, titles()]).toEqual([2, 'b']);
  show('ready', 'claimed');
  // The first group has become ready, yet the choice stays with key 2 because that group still
  // exists.
  expect([groups.chosen, titles()]).toEqual([2, 'b']);
  game.tap(groups.tabs.rowOf(0)!);
  expect(titles()).toBe('a');
});

it('fills the bar of a track target by target, and leaves it full', () => {
  const bar = (now: number) =>
    partReached([10, 30, 60].map((target) => claim('a', 'ahead', { now, target })));
  // Each target fills a third. For 20, one target is passed and half of the way from 10 to 30 is
  // done: (1 + 10 / 20) / 3 = 1/2.
  expect([0, 5, 10, 20, 60, 999].map(bar)).toEqual([0, 1 / 6, 1 / 3, 1 / 2, 1, 1]);
});

it('takes a cell over the bar at a tap on it', () => {
  const track = game.stage.add(new ClaimTrack());
  track.show([claim('a', 'claimed'), claim('b', 'ready', { target: 9 })]);
  // This one is claimed already, so the tap adds nothing to the log.
  game.tap(track.list.rowOf(0)!);
  game.tap(track.list.rowOf(1)!);
  expect(asked).toEqual(['b']);
});
