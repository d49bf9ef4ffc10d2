import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { UIBase } from '#ui/framework/UIBase';

/** What a bubble says, and the point that it stands on: from the left and, upwards, from the bottom. */
export interface GuideBubble {
  desc: string;
  x: number;
  y: number;
}

const EDGES = 16;

/** A bubble over a quick slot whose item would help now. */
export class H5QuickPropGuide extends skinned(UIBase<GuideBubble>, 'QuickPropGuideSkin') {
  override refr(): void {
    // On narrow phones it lies over the buttons that end the fight.
    this.eventMode = 'none';
    this.txt_guide_desc.textFlow = Html.toEle(this.opd.data?.desc ?? '');
    this.img_guide_bg.height = this.txt_guide_desc.height + EDGES;
    this.img_arrow.y = this.img_guide_bg.height - 1;
  }

  override onResize(_width: number, height: number): void {
    const { x = 0, y = 0 } = this.opd.data ?? {};
    this.position.set(x - this.width / 2, height + y - this.height);
  }
}
