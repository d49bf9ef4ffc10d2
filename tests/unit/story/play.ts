import { expect } from 'vitest';
import type { StoreBuyItemAlert } from '#ui/framework/windows/StoreBuyItemAlert';
import { gd, uim } from '#registry';
import { type Layout, PlayedGame } from '../../harness/played';

const SHOP = 711;
const LAST = 5;
/** What a player presses as soon as he reads it; at last the task itself, which leads on. */
const OFFERS = ['使用', '完成任务', '接受任务', '穿戴', '木剑'];
const TRACKER = ['[主线]'];

/** Goes through the story as a new player does, with touches on what the screen offers him. */
export async function playStory(layout: Layout): Promise<void> {
  const game = await PlayedGame.start(layout);
  const task = (): number => gd.task.currentMainTask?.id ?? 0;
  for (let turn = 0; turn < 300 && task() < LAST; turn++) {
    // Who wants to go on closes what lies over the talk.
    if (turn % 15 === 14) uim.closeTopmost();
    const buy = (uim.getUI(SHOP) as StoreBuyItemAlert | null)?.btn_buy;
    const offer = buy ?? game.firstReading(turn % 10 === 0 ? [...OFFERS, ...TRACKER] : OFFERS);
    if (offer) await game.touch(offer);
    await game.pass(1000);
  }
  expect(task()).toBe(LAST);
  expect(game.hero.level).toBeGreaterThan(3);
}
