import type { Group } from '#platform/ui/Group';
import { UseConsumption } from './UseConsumption';
import type { UseConsumptionOb } from './UseConsumptionOb';

export interface CostPlace {
  x?: number | undefined;
  y?: number | undefined;
  visible?: boolean | undefined;
  /** Its entries start at the left instead of standing about the middle. */
  left?: boolean | undefined;
}

/** The cost displays of a view by key: made when first shown, then only filled and moved. */
export class CostDisplays {
  private readonly displays = new Map<string | number, UseConsumption>();

  constructor(private readonly owner: Group) {}

  /** Shows a cost about x on the view itself, about the middle in a group that has a width. */
  show(
    key: string | number,
    info: UseConsumptionOb | null | undefined,
    parent: Group,
    place: CostPlace,
  ): void {
    const known = this.displays.get(key);
    if (!info) {
      if (known) known.visible = false;
      return;
    }
    const { x = 0, y = 0, visible = true, left = false } = place;
    const display = known && !known.disposed ? known : new UseConsumption();
    this.displays.set(key, display);
    if (display.parent !== parent) parent.addChild(display);
    display.data = info;
    const fills = parent !== this.owner && parent.sizeFixed;
    display.percentWidth = fills ? 100 : undefined;
    display.width = fills ? undefined : 0;
    display.grp.horizontalCenter = left ? undefined : 0;
    display.grp.left = left ? 0 : undefined;
    display.position.set(x, y);
    display.visible = visible;
  }

  /** Ends one display, or all. */
  clear(key?: string | number): void {
    for (const [other, display] of this.displays) {
      if (key !== undefined && other !== key) continue;
      display.dispose();
      this.displays.delete(other);
    }
  }
}
