import { slotOf } from '#logic/items';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { EquipItemRender } from '#ui/framework/cells/EquipItemRender';
import { onDrop } from '#ui/units/onDrop';
import { GearPop } from './GearPop';

const PLACES = Array.from({ length: 8 }, (_, i) => 1001 + i);
const FROM_BAG = 1;

/** The artifacts of kings. They are worn by dragging them from the bag into the place that they belong to. */
export class WangZheShenQiPop extends skinned(GearPop, 'WangZheShenQiPanelSkin') {
  protected override readonly host = 0;
  protected strips = () => [[this.list_shengqi, PLACES] as const];

  protected override myCreated(): void {
    onDrop(this.list_shengqi, ({ from, targetData, path }) => {
      const slot = slotOf(targetData.id);
      const cell = path.find((view) => view instanceof EquipItemRender);
      if (from !== FROM_BAG || !targetData.lid || !PLACES.includes(slot) || cell?.data?.index !== slot)
        return;
      gd.player.wearEquip(1, gd.player.uid, slot, targetData.lid);
    });
  }
}
