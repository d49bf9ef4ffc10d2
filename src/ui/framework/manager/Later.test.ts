/*
 * Drives windows whose code arrives late through a real game, whose window manager is swapped for
 * one that starts without windows. The tests settle each download by hand through `arrive`, step
 * the game's clock for its delays, and await `settled` so that promise callbacks run before the
 * checks.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { install, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';
import { UIManager } from '#ui/framework/UIManager';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Later } from './Later';

class Plain extends skinned(PopUpBase, 'SmallFrame') {}
/**
 * The download never brings `UNKNOWN`.
 */
const [FIRST, SECOND, UNKNOWN] = [9001, 9002, 9003];

let game: Game;
let arrive: (error?: Error) => void;
const settled = () => new Promise((done) => setTimeout(done, 0));

/** A game whose features are still on their way: `arrive` brings them, or an error in their place. */
async function start(): Promise<void> {
  game = await startGame();
  const download = () =>
    new Promise<void>((done, failed) => {
      // Each attempt puts its own `arrive` here, so a retry must have begun before it can be
      // settled.
      arrive = (error) => (error ? failed(error) : done(uim.add({ [FIRST]: Plain, [SECOND]: Plain })));
    });
  install({ uim: new UIManager(game.uim.layers, {}, new Later(download)) });
}
afterEach(() => game.end());

test('windows that are asked for before they have come open then, unless they were closed again', async () => {
  await start();
  expect([FIRST, SECOND, UNKNOWN].map((id) => uim.show(id, new UIData(id)))).toEqual([null, null, null]);
  uim.hide(SECOND);
  clock.advance(1000);
  // 1000 ms exceed the patience of 500; `FIRST` and `UNKNOWN` both still wait, and the set merges
  // equal notices.
  expect(new Set(game.data.notices)).toEqual(new Set(['界面加载中，请稍候...']));
  arrive();
  await settled();
  expect([uim.getUI(FIRST)?.opd.data, uim.getUI(SECOND)]).toEqual([FIRST, null]);
  expect(game.data.notices.at(-1)).toBe('该功能尚未开放');
  expect(uim.show(SECOND)).toBe(uim.getUI(SECOND));
});

test('a failed download is told and tried again', async () => {
  await start();
  const told = vi.spyOn(console, 'warn').mockImplementation(() => {});
  uim.show(FIRST);
  arrive(new Error('offline'));
  await settled();
  expect([told.mock.calls.length, game.data.notices.at(-1)]).toEqual([1, '界面加载失败，正在重试...']);
  // The retry comes 3000 ms after the failure; without this step `arrive` would still belong to
  // the rejected promise.
  clock.advance(3100);
  arrive();
  await settled();
  expect(uim.getUI(FIRST)).toBeInstanceOf(Plain);
});
