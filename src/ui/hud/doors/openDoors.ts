import type { ButtonRow } from '#logic/activities/buttonRules';
import { clock } from '#platform/services/Clock';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Rect } from '#platform/ui/Rect';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { uim } from '#registry';
import { closesFirst } from '#ui/framework/manager/escapeKey';
import { waitsBehind } from '../advice';
import { SETTLING } from '../units/Standing';
import { ActiveButton } from './ActiveButton';

/** Keeps a view as large as what it lies in, whatever becomes of the stage. */
function overAll<T extends View>(view: T): T {
  view.left = view.right = view.top = view.bottom = 0;
  return view;
}

class DoorPanel extends skinned(Component, 'DoorPanelSkin') {}

/**
 * Shows the buttons that have no room in the column. A tap on one, or beside them, closes the panel. Returns the way to show
 * others in it.
 */
export function openDoors(rows: readonly ButtonRow[]): (rows: readonly ButtonRow[]) => void {
  const ground = overAll(uim.layers.tipLayer.addChild(new Group()));
  const shade = overAll(ground.addChild(new Rect({ fill: 0, fillAlpha: 0.4 })));
  const panel = ground.addChild(new DoorPanel());
  panel.horizontalCenter = panel.verticalCenter = 0;
  const close = (): void => ground.dispose();
  ground.own(closesFirst(close));
  onTap(shade, close);
  // A press may still be meant for the one that stood there before.
  let settled = clock.now;
  const press = (button: ActiveButton): void => {
    if (clock.now < settled) return;
    close();
    button.press();
  };
  const fill = (doors: readonly ButtonRow[]): void => {
    if (ground.disposed) return;
    if (doors.length === 0) return close();
    if (panel.grp_doors.children.length > 0) settled = clock.now + SETTLING;
    for (const old of panel.grp_doors.children.slice()) old.destroy({ children: true });
    for (const row of doors) panel.grp_doors.addChild(doorOf(row, press));
    panel.height = undefined;
    // Where they are too many for the screen they scroll.
    if (panel.height > uim.stageHeight) panel.height = uim.stageHeight;
  };
  fill(rows);
  return fill;
}

function doorOf(row: ButtonRow, press: (button: ActiveButton) => void): ActiveButton {
  const button = new ActiveButton(row);
  waitsBehind(row, button);
  button.updateText();
  onTap(button, () => press(button));
  return button;
}
