/*
 * Shows a short text at the pointer: it is put on the tip layer, held inside the stage and handed
 * to a tween, which lifts it, fades it and then disposes it.
 */
import { Html } from '#logic/Html';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { Stage } from '#platform/ui/Stage';
import { uim } from '#registry';
import { rootOf } from '../stage';

const STAY = 1400;
/** Above the tip of the pointer. */
const LIFT = 30;
const RISE = 20;

class Band extends skinned(Component, 'NoticeSkin') {}

/** A line of text where the mouse is, which rises a little and fades. */
export function showAtPointer(text: string, colour: number): void {
  const layer = uim.layers.tipLayer;
  const root = rootOf(layer);
  if (!(root instanceof Stage)) return;
  const { x, y } = root.renderer.events.pointer.global;
  const line = layer.addChild(new Band());
  line.eventMode = 'none';
  line.txt_notice.textFlow = Html.toEle(Html.str(text, colour));
  root.settleAll();
  // On a stage 1280 wide, a line of 200 at x 1250 gets min(1150, 1080) = 1080.
  const left = Math.min(Math.max(0, x - line.width / 2), uim.stageWidth - line.width);
  // Starting no higher than RISE lets the tween end at 0 at worst.
  line.position.set(Math.round(left), Math.max(RISE, Math.round(y - LIFT)));
  Tween.get<Component>(line)
    .to({ y: line.y - RISE }, STAY)
    .to({ alpha: 0 }, 300)
    .call(() => line.dispose());
}
