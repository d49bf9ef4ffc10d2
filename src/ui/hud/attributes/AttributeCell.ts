import { Group } from '#platform/ui/Group';
import { Picture } from '#platform/ui/Picture';
import { AttrComponent } from '#ui/framework/widgets/AttrComponent';

/** An attribute that has grown: its name, and "：+ " with the gain. */
export interface AttributeGain {
  type: string;
  value: string;
}

const GREEN = 0x28ef01;
/** So far the ground behind the text fades out. */
const FADE = 60;

/** A line that tells of a gain. */
export class AttributeCell extends Group {
  private readonly ground = this.addChild(new Picture('notice'));
  private readonly text = this.addChild(new AttrComponent({ size: 18, maxWidth: 500, colour: GREEN }));

  constructor(gain?: AttributeGain) {
    super();
    this.eventMode = 'none';
    this.interactiveChildren = false;
    this.height = 38;
    this.text.position.set(8, 8);
    // It rises over grass and trees, and over the texts of windows.
    Object.assign(this.text.nameTxt, { stroke: 3, strokeColor: 0x0b0d10 });
    if (gain) this.data = gain;
  }

  set data({ type, value }: AttributeGain) {
    this.text.setInfo(`${type}${value}`);
    this.ground.setSize(this.text.nameTxt.width + 2 * FADE, 36);
    this.ground.x = 8 - FADE;
  }
}
