import type { Container, FederatedPointerEvent, Rectangle } from 'pixi.js';
import { Capability } from '#logic/Capability';
import type { View } from '#platform/ui/View';
import { uim } from '#registry';
import { boxOf, rootOf } from '../stage';

/** A view that is told when the pointer comes and goes. */
export interface IMouseRoll extends View {
  readonly uiType: number;
  rollon(event: FederatedPointerEvent): void;
  outs?(): void;
}

interface Entry {
  view: IMouseRoll;
  box?: Rectangle;
  over: boolean;
}

/** Tells windows of the mouse over them. There is none on phones. */
export class SSMouseManger {
  private readonly entries = new Map<number, Entry>();
  private root: Container | undefined;

  resiger(view: IMouseRoll): void {
    if (Capability.mobileUI) return;
    this.entries.set(view.uiType, { view, over: false });
    if (this.root) return;
    this.root = rootOf(uim.layers.tipLayer);
    this.root.on('globalpointermove', this.moved, this);
  }

  /** Windows have moved: their places are taken anew. */
  ressize(): void {
    for (const entry of this.entries.values()) delete entry.box;
  }

  destory(uiType: number): void {
    this.entries.delete(uiType);
    if (this.entries.size > 0) return;
    this.root?.off('globalpointermove', this.moved, this);
    this.root = undefined;
  }

  private moved(event: FederatedPointerEvent): void {
    for (const entry of this.entries.values()) {
      const { view } = entry;
      entry.box ??= boxOf(view);
      const over = view.visible && entry.box.contains(event.global.x, event.global.y);
      if (over === entry.over) continue;
      entry.over = over;
      if (over) view.rollon(event);
      else view.outs?.();
    }
  }
}
