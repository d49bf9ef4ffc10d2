import { cm } from '#registry';
import { Group } from '#platform/ui/Group';
import { Picture } from '#platform/ui/Picture';
import { UIMonsterAnimation } from '#ui/framework/previews/UIMonsterAnimation';

/** Width and height of the light on the ground. */
const LIGHT = { width: 280, height: 90 };
/** How far its feet stand above the lower edge. */
const GROUND = 36;

/** A monster that stands in its box, on a light in the colour of bosses: `<BossPreview name="preview" zoom="2.5"/>`. */
export class BossPreview extends Group {
  /** How much larger it is than in the world, as far as there is room. */
  zoom = 2;
  private readonly light = this.addChild(new Picture());
  private readonly figure = new UIMonsterAnimation();
  private shown = 0;

  constructor() {
    super();
    this.light.source = 'light_round';
    this.light.includeInLayout = false;
    this.light.tint = 0xff6a4a;
    this.light.blendMode = 'add';
    Object.assign(this.light, LIGHT);
    this.interactiveChildren = false;
  }

  get monster(): number {
    return this.shown;
  }

  /** 0 clears it; the same one stands on. */
  set monster(monster: number) {
    if (monster === this.shown) return;
    this.shown = monster;
    const isKnown = !!cm.monster[monster];
    this.light.visible = isKnown;
    this.figure.dispose();
    if (!isKnown) return;
    this.figure.init(this, monster);
    const { animal } = this.figure;
    if (animal) animal.changed = () => this.place(this.width, this.height);
    this.place(this.width, this.height);
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    this.place(width, height);
  }

  private place(width: number, height: number): void {
    const { animal } = this.figure;
    const own = (cm.monster[this.shown]?.scale || 100) / 100;
    this.light.position.set((width - LIGHT.width) / 2, height - GROUND - LIGHT.height / 2);
    this.figure.x = width / 2;
    this.figure.y = height - GROUND;
    const reach = animal?.reach;
    if (!animal || !reach) return;
    // Some lie with their heads before their feet.
    const { left, right, top, bottom } = reach;
    const above = (height - GROUND) / Math.max(1, -top);
    const scale = Math.min(this.zoom * own, width / (right - left), height / (bottom - top), above);
    animal.scale.set(scale);
    this.figure.x = width / 2 - (scale * (left + right)) / 2;
    this.figure.y = Math.min(height - GROUND, height - bottom * scale);
  }
}
