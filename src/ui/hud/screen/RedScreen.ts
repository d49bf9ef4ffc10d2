import { FillGradient, Graphics } from 'pixi.js';
import { constants } from '#logic/constants';
import { Tween } from '#platform/services/Tween';
import { View } from '#platform/ui/View';
import { emIns } from '#registry';

const CLEAR = 'rgba(120,0,0,0)';
const RED = 'rgba(150,8,0,0.55)';

/** The edges of the screen redden while the hero is close to death. */
export class RedScreen extends View {
  private readonly shade = this.addChild(new Graphics());

  constructor() {
    super();
    this.eventMode = 'none';
    this.visible = false;
  }

  showRedEff(): void {
    const hero = emIns.firstPlayer?.fighterObject;
    const [least = 0] = constants.HpTipsSet;
    const weak = !!hero && hero.delayhp > 0 && hero.delayhp / hero.maxHp < least / 100;
    if (weak === this.visible) return;
    this.visible = weak;
    const pulse = Tween.get<RedScreen>(this, { replace: true, loop: true, yoyo: true });
    if (weak) pulse.set({ alpha: 0.5 }).to({ alpha: 1 }, 800);
    else pulse.stop();
  }

  protected override arrange(width: number, height: number): void {
    const gradient = new FillGradient({
      type: 'radial',
      center: { x: 0.5, y: 0.5 },
      outerCenter: { x: 0.5, y: 0.5 },
      innerRadius: 0.3,
      outerRadius: 0.72,
      colorStops: [
        { offset: 0, color: CLEAR },
        { offset: 1, color: RED },
      ],
    });
    this.shade.clear().rect(0, 0, width, height).fill(gradient);
  }
}
