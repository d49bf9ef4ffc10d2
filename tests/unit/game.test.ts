/*
 * Shows the harness on the smallest case: a window class is registered under a number, opened,
 * tapped and closed. The tap must leave as exactly one message, and closing must take the window
 * out of the manager.
 */
import { expect, it } from 'vitest';
import { BagModel } from '#net/models/BagModel';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { startGame } from '../harness/game';

class TidyPop extends skinned(PopUpBase, 'SmallFrame') {
  protected override myCreated(): void {
    this.txt_title.text = '整理';
    onTap(this.img_frame, () => BagModel.ins().send28(3));
  }
}

it('opens a window, taps it, and reads what goes out', async () => {
  const game = await startGame({ windows: { 9001: TidyPop } });
  const window = game.open<TidyPop>(9001);
  expect(window).toBeInstanceOf(Component);
  game.tap(window.img_frame);
  // The tap calls send28(3), which goes out as 10028 with 3 as its content.
  expect(game.sent()).toEqual([[10028, 3]]);
  game.tap(window.closeBtn);
  expect(game.uim.getUI(9001)).toBeNull();
});
