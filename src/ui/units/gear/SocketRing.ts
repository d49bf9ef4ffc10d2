import { cloneItem } from '#logic/gear/equipment';
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { DoubleTap } from '#platform/ui/DoubleTap';
import { Group } from '#platform/ui/Group';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap, onTouch, Touch } from '#platform/ui/touch';
import { DragManager } from '#ui/framework/DragManager';
import { ViewHint } from '#ui/framework/ViewHint';

/** A socket and what is in it. */
export interface Socket {
  /** 0: it is empty. */
  itemId: number;
  /** Its record, where the cell or its tooltip tells more than the item does. */
  item?: GridData | undefined;
  /** Marked-up text. */
  name: string;
  dot?: boolean;
  locked?: boolean;
  /** What is in it is of the lesser kind. */
  faint?: boolean;
}

class SocketCell extends skinned(ItemRenderer<Socket>, 'SocketCellSkin') {
  private readonly dots = new ViewHint();

  constructor() {
    super();
    this.cursor = 'pointer';
    this.own(() => this.dots.dispose());
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { itemId, item, name, dot = false, locked = false, faint = false } = this.data;
    const shown = itemId ? (item ?? GridFactory.createItemGridVo(itemId, null, 1)) : null;
    this.item.data = shown && Object.assign(cloneItem(shown), { isLongPressShowTip: true });
    this.item.alpha = faint ? 0.6 : 1;
    this.txt_name.textFlow = Html.toEle(name);
    this.img_name.visible = name !== '';
    this.txt_name.alpha = itemId || locked ? 1 : 0.8;
    this.img_lock.visible = locked;
    this.dots.updateHint(this, dot, -8, 0);
  }
}

const WIDTH = 100;
/** From the top of a cell to the middle of its socket. */
const MIDDLE = 36;

/**
 * Sockets round a thing: a tap chooses one, a double tap or the right button acts on it. `ring.show(sockets)` at every
 * draw; the thing's own picture stands in the middle of its box.
 */
export class SocketRing extends Group {
  radius = 130;
  private place = 0;
  private readonly taps = new DoubleTap<number>(
    () => {},
    (index) => this.emit('act', index),
    this,
  );

  get chosen(): number {
    return this.place;
  }

  set chosen(index: number) {
    this.place = index;
    this.mark();
  }

  show(sockets: readonly Socket[]): void {
    while (this.children.length > sockets.length) this.children.at(-1)?.destroy();
    while (this.children.length < sockets.length) this.add(this.children.length);
    const middle = { x: this.width / 2, y: this.height / 2 };
    sockets.forEach((socket, i) => {
      const cell = this.children[i] as SocketCell;
      const angle = (i / sockets.length) * 2 * Math.PI - Math.PI / 2;
      cell.x = middle.x + Math.cos(angle) * this.radius - WIDTH / 2;
      cell.y = middle.y + Math.sin(angle) * this.radius - MIDDLE;
      cell.data = socket;
    });
    this.mark();
  }

  /** Both return the way to stop listening. */
  onChoose(handler: (index: number) => void): () => void {
    this.on('choose', handler);
    return () => void this.off('choose', handler);
  }

  onAct(handler: (index: number) => void): () => void {
    this.on('act', handler);
    return () => void this.off('act', handler);
  }

  private add(index: number): void {
    const cell = this.addChild(new SocketCell());
    const choose = (): void => {
      this.chosen = index;
      this.emit('choose', index);
    };
    onTap(cell, () => {
      choose();
      this.taps.tap(index);
    });
    onTouch(cell, Touch.RightTap, () => {
      choose();
      DragManager.instance.stopEvent();
      this.emit('act', index);
    });
  }

  private mark(): void {
    this.children.forEach((cell, i) => ((cell as SocketCell).selected = i === this.place));
  }
}
