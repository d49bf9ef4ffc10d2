import { Label } from './Label';
import { Rect } from './Rect';

/** Stands in for a picture that can't be had: a plate with the picture's name. */
export class Plate extends Rect {
  private readonly title: Label;

  constructor(name: string) {
    super({ fill: 0x3a2c1e, stroke: 0x8a6a3a, corner: 4 });
    this.title = new Label(name.slice(name.lastIndexOf('/') + 1), { size: 10, textColor: 0xc9a868 });
    this.addChild(this.title);
    this.title.position.set(3, 3);
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    this.title.width = Math.max(10, width - 6);
    this.title.visible = height >= 16;
  }
}
