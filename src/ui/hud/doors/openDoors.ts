import { ActiveButtonUtil } from '#logic/activities/ActiveButtonUtil';
import type { ButtonRow } from '#logic/activities/buttonRules';
import { Component } from '#platform/ui/Component';
import { Rect } from '#platform/ui/Rect';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { uim } from '#registry';
import { closesFirst } from '#ui/framework/manager/escapeKey';
import { ActiveButton } from './ActiveButton';

class DoorPanel extends skinned(Component, 'DoorPanelSkin') {}

/**
 * Shows the buttons that have no room in the column. A tap on one, or beside them, closes the panel. Returns the way to show
 * others in it.
 */
export function openDoors(rows: readonly ButtonRow[]): (rows: readonly ButtonRow[]) => void {
  const ground = uim.layers.tipLayer.addChild(new Rect({ fill: 0, fillAlpha: 0.4 }));
  ground.includeInLayout = false;
  ground.interactiveChildren = true;
  ground.setSize(uim.stageWidth, uim.stageHeight);
  const panel = ground.addChild(new DoorPanel());
  const close = (): void => ground.dispose();
  ground.own(closesFirst(close));
  onTap(ground, close);
  const fill = (doors: readonly ButtonRow[]): void => {
    if (ground.disposed) return;
    if (doors.length === 0) return close();
    for (const old of panel.grp_doors.children.slice()) old.destroy({ children: true });
    for (const row of doors) panel.grp_doors.addChild(doorOf(row, close));
    panel.position.set((uim.stageWidth - panel.width) / 2, (uim.stageHeight - panel.height) / 2);
  };
  fill(rows);
  return fill;
}

function doorOf(row: ButtonRow, close: () => void): ActiveButton {
  const button = new ActiveButton(row);
  ActiveButtonUtil.specialOper(row, button);
  button.updateText();
  onTap(button, () => {
    close();
    button.press();
  });
  return button;
}
