import { Text } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { sharedStyle } from '#platform/ui/text/format';
import type { RowOf } from '#config/tables';
import { EffectLayer, SceneEffectManager } from '#scene/effect/SceneEffectManager';
import { cellX, cellY } from '#scene/entity/Walk';
import { Layer, sceneLayers } from '#scene/SceneLayers';

/** Milliseconds between one spot and the next that lights up. */
const APART = 100;

/** The party spots as they show on the ground: a light, and how fast one learns there. */
export class SpotMarks {
  private readonly ends: (() => void)[] = [];

  add({ id, pointX, pointY, effectid, number }: RowOf<'paodianCfg'>): void {
    const [x, y] = [cellX(pointX), cellY(pointY)];
    const style = sharedStyle({ size: 18, textColor: 0x7ecb5a, stroke: 2, strokeColor: 0x0b0d10 });
    const label = new Text({ text: `${number}倍泡点`, style, anchor: 0.5, position: { x, y } });
    sceneLayers.getLayer(Layer.LABELS).addChild(label);
    this.ends.push(() => label.destroy());
    if (!effectid) return;
    const light = () => {
      const effect = SceneEffectManager.Instance.addEffect(effectid, null, x, y, EffectLayer.BELOW, -1);
      this.ends.push(() => effect?.dispose());
    };
    this.ends.push(clock.after(id * APART, light));
  }

  clear(): void {
    for (const end of this.ends.splice(0)) end();
  }
}
