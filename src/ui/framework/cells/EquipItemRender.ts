import { Capability } from '#logic/Capability';
import { EquipGridData } from '#logic/items/EquipGridData';
import type { GridData } from '#logic/items/GridData';
import { slotName } from '#logic/gear/slotName';
import { emptySlotPicture } from '#logic/gear/slots';
import { Picture } from '#platform/ui/Picture';
import { onTouch, Touch } from '#platform/ui/touch';
import { gd, TipsManager } from '#registry';
import { DragManager, type DropTarget } from '../DragManager';
import { itemPicture } from '../pictures';
import type { TipPlace } from '../tipOn';
import { UISceneEffectAnimation } from '../previews/UISceneEffectAnimation';
import { BagEquipRender, type CellLook } from './BagEquipRender';

const DROPPED_HERE = 368;
/** Where the hero's own pieces stand: character window, relics, and strange fire, which can't be dragged. */
const OWN = [7, 41, 42, 49];
const DRAGGED_FROM = [7, 41, 42];
const ITEM = 2;
/**
 * A slot of worn equipment: the piece, or what belongs there. An empty slot's record is `{ index, from }`. The hero's own
 * pieces can be dragged out, and on phones their taps are the window's.
 */
export class EquipItemRender extends BagEquipRender implements DropTarget {
  /** What belongs there, over the ground. */
  readonly bgImg0 = this.addChildAt(new Picture(), 1);

  constructor(look: CellLook = {}) {
    super(look);
    onTouch(this.touchGroup, Touch.RightTap, (event) => this.rightTap(event));
    onTouch(this.touchGroup, Touch.Down, ({ button }) => button === 0 && this.startDrag());
  }

  protected override opensTip(item: GridData): boolean {
    return super.opensTip(item) && !(Capability.mobileUI && OWN.includes(item.from ?? 0));
  }

  /** What belongs there. */
  protected override explainEmpty({ xx, yy, x }: TipPlace): void {
    const text = slotName(this.data?.index ?? 0);
    if (text && !Capability.mobileUI) TipsManager.Instance.showTips(0, { text, xx, yy }, 3, x);
  }

  private startDrag(): void {
    const { item } = this;
    if (!item || !DRAGGED_FROM.includes(item.from ?? 0)) return;
    const { itemId, lid, index = 0, from = 0 } = item;
    DragManager.instance.on(
      this,
      { type: ITEM, id: itemId, lid, count: 1, index },
      from,
      itemPicture(itemId),
    );
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const { item, data } = this;
    const slot = data?.index ?? 0;
    this.bgImg0.visible = this.bgImg.visible;
    this.bgImg0.source = item || !slot ? null : emptySlotPicture(slot);
  }

  /** A piece counts as one: the level to which it was strengthened stands there. */
  protected override countText(item: GridData): string {
    if (!(item instanceof EquipGridData)) return super.countText(item);
    return item.improveLevel ? `+${item.improveLevel}` : '';
  }

  dropped(): void {
    gd.player.sendNotif(DROPPED_HERE, this.data?.index ?? 0);
  }
}

/** A slot of secret arts: two lights play over its banner. */
export class EquipMiShuItemRender extends EquipItemRender {
  constructor() {
    super();
    const banner = [
      { source: 'cheats_bg_show_1', x: 0, y: 0 },
      { source: 'cheats_bg_show_2', x: -26, y: 80 },
    ];
    for (const { source, x, y } of banner.reverse()) {
      this.addChildAt(new Picture(source), 0).position.set(x, y);
    }
    for (const [effect, x, y] of [
      [250325, 30, 28],
      [250326, 30, 95],
    ] as const) {
      const light = new UISceneEffectAnimation();
      light.x = x;
      light.y = y;
      light.init(this.effGroup2, effect);
    }
  }

  protected override shines(): boolean {
    return false;
  }
}
