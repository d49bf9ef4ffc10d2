import { expect } from 'vitest';
import type { Container } from 'pixi.js';
import type { StoreBuyItemAlert } from '#ui/framework/windows/StoreBuyItemAlert';
import { TaskState } from '#logic/states';
import { CheckBox } from '#platform/ui/CheckBox';
import { gd, uim } from '#registry';
import { GuideView } from '#shell/guide/GuideView';
import { NpcDialogManager } from '#ui/features/npc/NpcDialogManager';
import type { RecyclingPop } from '#ui/units/picks/RecyclingPop';
import { type Layout, PlayedGame } from '../../harness/played';

const [SHOP, RECYCLING] = [711, 670];
/** The last task of the first day. */
const LAST_TASK = 31;
const HOUR = 3_600_000;
/** What each career buys for the story. */
const ARMS = ['木剑', '桃木杖', '竹剑'];
const BOOKS = ['《回风斩》', '《引雷诀》', '《回春术》'];
/** What a player presses as soon as he reads it. */
const OFFERS = ['使用', '完成任务', '接受任务', '穿戴', ...ARMS, ...BOOKS, '退出'];
/** A full bag has no room for what a task gives. */
const [FULL, RECYCLE] = ['背包快满了，回收一些装备吧', '自动回收'];
/** The task itself leads on. */
const TRACKER = '[主线]';
/** Who is too weak for it reads there where he grows, and hunts until he is strong enough. */
const GROW = '刷怪升级';

/** Ticks all kinds of gear and recycles them. */
async function recycle(game: PlayedGame, { list, btn_oneKey }: RecyclingPop): Promise<void> {
  const unticked = (view: Container): boolean => view instanceof CheckBox && !view.selected;
  for (let tick = game.find(unticked, list); tick; tick = game.find(unticked, list)) await game.touch(tick);
  await game.touch(btn_oneKey);
  uim.hide(RECYCLING);
}

async function endTalk(game: PlayedGame): Promise<void> {
  const { btn_close } = NpcDialogManager.Instance._curTip ?? {};
  if (btn_close) await game.touch(btn_close);
}

/** Goes through the story as a new player does, with touches on what the screen offers him and where guides point. */
export async function playStory(layout: Layout, career: number): Promise<void> {
  const game = await PlayedGame.start(layout, { career });
  const isOver = (): boolean => (gd.task.currentMainTask?.id ?? 0) > LAST_TASK;
  await playUntil(game, () => isOver() || game.world.clock.now > HOUR);
  expect(isOver()).toBe(true);
}

export async function playUntil(game: PlayedGame, isEnough: () => boolean): Promise<void> {
  for (let turn = 0; !isEnough(); turn++) {
    // Who wants to go on closes what lies over the talk, and then the talk.
    if (turn % 15 === 14 && !uim.closeTopmost()) await endTalk(game);
    const guide = turn % 3 === 2 ? game.find((view) => view instanceof GuideView) : undefined;
    const buy = (uim.getUI(SHOP) as StoreBuyItemAlert | null)?.btn_buy;
    // The tower would go on for ever.
    const isDone = gd.task.currentMainTask?.state === TaskState.Finish;
    const leave = isDone ? game.reading('离开') : undefined;
    const makeRoom = game.reading(FULL) && game.reading(RECYCLE);
    const offer =
      buy ??
      leave ??
      makeRoom ??
      game.firstReading(turn % 10 === 0 && !gd.questing.waitsForLevel ? [...OFFERS, GROW, TRACKER] : OFFERS);
    const recycling = uim.getUI(RECYCLING) as RecyclingPop | null;
    if (recycling) await recycle(game, recycling);
    else if (guide) game.stage.tap((guide as GuideView).middle);
    else if (offer) await game.touch(offer);
    await game.pass(1000);
    // What was bought is offered to be worn when the merchant has been left.
    if (buy) await endTalk(game);
  }
}
