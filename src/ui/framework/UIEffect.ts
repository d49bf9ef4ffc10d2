import { Tween } from '#platform/services/Tween';
import { Picture } from '#platform/ui/Picture';
import type { View } from '#platform/ui/View';

/** The lights round a view's buttons that ask to be tapped. */
export class UIEffect {
  /** Red: there is something to gain. */
  static readonly BUTTON_EFF_RED = 'btn_eff_red';
  private readonly lights = new Map<View, Picture>();

  /** One light a button; no kind takes it off. */
  setEff(button: View, kind?: string | null, x = 0, y = 0): void {
    const old = this.lights.get(button);
    if (old && (!kind || old.disposed || old.source !== kind)) {
      old.dispose();
      this.lights.delete(button);
    }
    if (!kind) return;
    const light = this.lights.get(button) ?? this.light(button, kind);
    const { width, height } = button;
    light.setSize(width + 2 * OVER, height + 2 * OVER);
    light.position.set(x - OVER, y - OVER);
  }

  private light(button: View, kind: string): Picture {
    const light = button.addChild(new Picture(kind));
    light.includeInLayout = false;
    light.eventMode = 'none';
    light.blendMode = 'add';
    Tween.get(light, { loop: true }).to({ alpha: 0.35 }, 600).to({ alpha: 1 }, 600);
    this.lights.set(button, light);
    return light;
  }

  dispose(): void {
    for (const light of this.lights.values()) light.dispose();
    this.lights.clear();
  }
}

/** How far the light reaches beyond the button. */
const OVER = 10;
