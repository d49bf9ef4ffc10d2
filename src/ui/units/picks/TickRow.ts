import { AudioManager } from '#platform/services/AudioManager';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import { type Kind, RecycleKind } from '#data/bag/RecyclingData';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { UIData } from '#ui/framework/UIData';

export const TICK_SOUND = 100;

/** A box that picks many things at once. */
export interface Tick {
  name: string;
  on: boolean;
  set(on: boolean): void;
  /** Leads to the single things. */
  open?: (() => void) | undefined;
}

/** A tick with its name, and an arrow to what it stands for. */
export class TickRow extends skinned(ItemRendererBase<Tick>, 'TickRowSkin') {
  protected override toInitUIInfo(): void {
    this.cb_tick.onChange((on) => {
      AudioManager.Instance.playSound(TICK_SOUND);
      this.data?.set(on);
    });
    onTap(this.btn_items, () => this.data?.open?.());
  }

  protected override toInitDataBase({ name, on, open }: Tick): void {
    this.cb_tick.label = name;
    this.cb_tick.selected = on;
    this.btn_items.visible = !!open;
    // The whole row ticks, but for its arrow.
    this.cb_tick.right = open ? this.btn_items.width : 0;
  }
}

/** The windows that list the items of a category, by what they are ticked for. */
const ITEMS: Partial<Record<Kind, number>> = {
  [RecycleKind.RECYCLE]: 791,
  [RecycleKind.RELIC]: 849,
  [RecycleKind.SOUL]: 514,
};

/** The categories that the player ticks for recycling or refining, and the server keeps. */
export function categoryTicks(kind: Kind, tab = 0): Tick[] {
  const window = ITEMS[kind];
  return gd.recycling.recycleCategories(tab, kind).map(({ id, itemId, name, ticked }) => ({
    name,
    on: ticked,
    set: (on) => gd.recycling.tickCategory(id, on, kind),
    open: window === undefined ? undefined : () => uim.show(window, new UIData(itemId)),
  }));
}
