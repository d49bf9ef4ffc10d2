import { expect } from 'vitest';
import type { StoreBuyItemAlert } from '#ui/framework/windows/StoreBuyItemAlert';
import { gd, uim } from '#registry';
import { GuideView } from '#shell/guide/GuideView';
import { NpcDialogManager } from '#ui/features/npc/NpcDialogManager';
import { type Layout, PlayedGame } from '../../harness/played';

const SHOP = 711;
/** The last task of the first day. */
const LAST_TASK = 31;
const HOUR = 3_600_000;
/** What a player presses as soon as he reads it. */
const OFFERS = ['使用', '完成任务', '接受任务', '穿戴', '木剑', '桃木杖', '《回风斩》', '《引雷诀》', '退出'];
/** A full bag has no room for what a task gives. */
const [FULL, RECYCLE] = ['背包快满了，回收一些装备吧', '自动回收'];
/** The task itself leads on. */
const TRACKER = '[主线]';

/** Goes through the story as a new player does, with touches on what the screen offers him and where guides point. */
export async function playStory(layout: Layout, career: number): Promise<void> {
  const game = await PlayedGame.start(layout, { career });
  const isOver = (): boolean => (gd.task.currentMainTask?.id ?? 0) > LAST_TASK;
  for (let turn = 0; !isOver() && game.world.clock.now < HOUR; turn++) {
    // Who wants to go on closes what lies over the talk, and then the talk.
    if (turn % 15 === 14 && !uim.closeTopmost()) {
      const { btn_close } = NpcDialogManager.Instance._curTip ?? {};
      if (btn_close) await game.touch(btn_close);
    }
    const guide = turn % 3 === 2 ? game.find((view) => view instanceof GuideView) : undefined;
    const buy = (uim.getUI(SHOP) as StoreBuyItemAlert | null)?.btn_buy;
    const recycle = game.reading(FULL) && game.reading(RECYCLE);
    const offer = buy ?? recycle ?? game.firstReading(turn % 10 === 0 ? [...OFFERS, TRACKER] : OFFERS);
    if (guide) game.stage.tap((guide as GuideView).middle);
    else if (offer) await game.touch(offer);
    await game.pass(1000);
  }
  expect(isOver()).toBe(true);
}
