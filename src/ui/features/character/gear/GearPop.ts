import type { Label } from '#platform/ui/Label';
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';
import type { Place } from '#ui/framework/manager/places';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { WornStrip } from '#ui/units/growth/WornStrip';
import type { Wearer } from '#ui/units/wornCells';
import { hero } from '../wearers';

const WIDTH = 344;
export const [CHARACTER, OTHER_CHARACTER] = [501, 609];
/** The other character has a window of its own when the rankings lead there. */
const RANKED_CHARACTER = 894;

/** To the right of a window, or where there is no room to its left. */
export const beside =
  (host: number): Place =>
  (width, height) => {
    const hosts = host === OTHER_CHARACTER ? [OTHER_CHARACTER, RANKED_CHARACTER] : [host];
    const open = hosts.find((id) => uim.getUI(id));
    const at = open && uim.uiPoint[open];
    if (!at) return { x: (width - WIDTH) / 2, y: (height - 560) / 2 };
    const isRoom = at.x + 2 * WIDTH <= width;
    return { x: isRoom ? at.x + WIDTH : Math.max(0, at.x - WIDTH), y: at.y };
  };

/** A pop-up beside a character with the slots of one kind of gear. */
export abstract class GearPop extends skinned(PopUpBase, 'GearPopSkin') {
  /** How pieces are taken off. */
  declare readonly txt_off?: Label;
  /** The character beside whom it opens; 0 for none. */
  protected host: number = CHARACTER;
  protected wearer: Wearer = hero;
  protected abstract strips(): readonly (readonly [strip: WornStrip, slots: readonly number[]])[];

  override refr(): void {
    for (const [strip, slots] of this.strips()) {
      strip.wearer = this.wearer;
      strip.slots = slots;
    }
    if (this.txt_off) this.txt_off.visible = this.host === CHARACTER;
  }

  override onResize(width: number, height: number): void {
    if (this.host) this.place = beside(this.host);
    super.onResize(width, height);
  }
}
