/*
 * Adds a word to the given screen that rises, stays and fades within 1950 ms and then disposes of
 * itself, so the caller has nothing to keep.
 */
import type { Group } from '#platform/ui/Group';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';

class TaskComplete extends skinned(Component, 'TaskCompleteSkin') {}

/** A task is done: the word for it lights up for a moment. */
export function showTaskComplete(screen: Group): void {
  const word = screen.addChild(new TaskComplete());
  word.eventMode = 'none';
  word.horizontalCenter = 0;
  // Read before the tween sets the word 24 lower, so that it climbs back to exactly this place.
  const { y } = word;
  word.alpha = 0;
  Tween.get<Component>(word)
    .set({ y: y + 24 })
    .to({ alpha: 1, y }, 250, Ease.quadOut)
    .wait(1300)
    .to({ alpha: 0 }, 400)
    .call(() => word.dispose());
}
