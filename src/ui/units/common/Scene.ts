import { Group } from '#platform/ui/Group';
import { Picture } from '#platform/ui/Picture';

/** Width by height of all scenes. */
const SHAPE = 880 / 508;

/** The large picture of a family of features, behind what a window shows. It fills its box and is cut at the edges. */
export class Scene extends Group {
  private readonly picture = this.addChild(new Picture());
  private family = '';

  constructor() {
    super();
    this.clip = true;
    this.picture.includeInLayout = false;
  }

  get of(): string {
    return this.family;
  }

  set of(family: string) {
    this.family = family;
    this.picture.source = family && `scene_${family}`;
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    const wide = Math.max(width, height * SHAPE);
    this.picture.setSize(wide, wide / SHAPE);
    this.picture.position.set((width - wide) / 2, (height - wide / SHAPE) / 2);
  }
}
