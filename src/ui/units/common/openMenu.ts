/*
 * Puts a menu and, below it, an unseen ground over the whole layer that catches taps beside it.
 * Every way out, be it an act, the ground, the escape key or the end of the view, runs the one
 * `close` of the module, so at most one menu is open.
 */
import type { PointData } from 'pixi.js';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/Button';
import { Rect } from '#platform/ui/Rect';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { View } from '#platform/ui/View';
import { uim } from '#registry';
import { closesFirst } from '#ui/framework/manager/escapeKey';
import { type Act, dressButton, perform } from './Act';

const GAP = 6;

let close: (() => void) | undefined;

class ActMenu extends skinned(Component, 'ActMenuSkin') {}

/**
 * Opens a small menu of acts beside a view or a point of the stage. A tap on an act or anywhere else closes it, and so
 * does the view's end.
 */
export function openMenu(acts: readonly Act[], beside: View | PointData): void {
  // Comes before the check, so an empty list still closes the menu that is open.
  close?.();
  if (acts.length === 0) return;
  const layer = uim.layers.tipLayer;
  const ground = layer.addChild(new Rect({ fill: 0, fillAlpha: 0 }));
  ground.left = ground.right = ground.top = ground.bottom = 0;
  const menu = layer.addChild(new ActMenu());
  menu.includeInLayout = false;
  const untie = beside instanceof View ? beside.own(() => close?.()) : () => {};
  close = () => {
    // Cleared first, so that nothing the disposals set off can close a second time.
    close = undefined;
    untie();
    ground.dispose();
    menu.dispose();
  };
  ground.own(closesFirst(() => close?.()));
  onTap(ground, () => close?.());
  for (const act of acts) {
    const button = menu.acts.addChild(new Button('MenuButton'));
    dressButton(button, act);
    onTap(button, () => {
      // Closes before it acts: a menu opened by the act itself would otherwise be closed again.
      close?.();
      perform(act);
    });
  }
  const corners =
    beside instanceof View
      ? [beside.toGlobal({ x: 0, y: 0 }), beside.toGlobal({ x: beside.width, y: beside.height })]
      : [beside, beside];
  const [near, far] = corners.map((corner) => layer.toLocal(corner)) as [PointData, PointData];
  // With a stage 1000 wide, a view from 800 to 900 and a menu of 150, 900 + 6 + 150 is too much,
  // so it goes left, to 644.
  const isRoom = far.x + GAP + menu.width <= uim.stageWidth;
  menu.x = isRoom ? far.x + GAP : Math.max(0, near.x - GAP - menu.width);
  menu.y = Math.max(0, Math.min(near.y, uim.stageHeight - menu.height));
}
