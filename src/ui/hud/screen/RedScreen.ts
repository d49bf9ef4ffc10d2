/*
 * Paints a red glow along the four screen edges and pulses it while health is low. Drawing depends
 * on size alone, and the health check just switches visibility and pulse, so either may come
 * first. Nothing here watches health: showRedEff must be called when it changes.
 */
import { isOn, Setting } from '#logic/settings';
import { FillGradient, Graphics } from 'pixi.js';
import { constants } from '#logic/constants';
import { Tween } from '#platform/services/Tween';
import { View } from '#platform/ui/View';
import { emIns } from '#registry';

const CLEAR = 'rgba(150,8,0,0)';
const RED = 'rgba(150,8,0,0.5)';

const fromEdges = (end: { x: number; y: number }): FillGradient =>
  new FillGradient({
    type: 'linear',
    start: { x: 0, y: 0 },
    end,
    colorStops: [
      { offset: 0, color: RED },
      { offset: 0.25, color: CLEAR },
      { offset: 0.75, color: CLEAR },
      { offset: 1, color: RED },
    ],
  });

/** The edges of the screen redden while the hero is close to death. */
export class RedScreen extends View {
  private readonly shade = this.addChild(new Graphics());
  private readonly shades = [fromEdges({ x: 1, y: 0 }), fromEdges({ x: 0, y: 1 })];

  constructor() {
    super();
    this.eventMode = 'none';
    this.visible = false;
  }

  showRedEff(): void {
    const hero = emIns.firstPlayer?.fighterObject;
    const [least = 0] = constants.HpTipsSet;
    // Zero health does not count, and the bound is exclusive: with least at 30, 299 of 1000
    // reddens and 300 does not.
    const weak =
      isOn(Setting.LOW_HEALTH) && !!hero && hero.delayhp > 0 && hero.delayhp / hero.maxHp < least / 100;
    // Visibility doubles as the remembered state, so repeated calls don't restart the pulse.
    if (weak === this.visible) return;
    this.visible = weak;
    const pulse = Tween.get<RedScreen>(this, { replace: true, loop: true, yoyo: true });
    if (weak) pulse.set({ alpha: 0.5 }).to({ alpha: 1 }, 800);
    else pulse.stop();
  }

  protected override arrange(width: number, height: number): void {
    this.shade.clear();
    // The two fills overlap, so corners are redder than edges.
    for (const shade of this.shades) this.shade.rect(0, 0, width, height).fill(shade);
  }
}
