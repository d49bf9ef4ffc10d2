/*
 * Lists the travel items beside the map, greyed out where the current map doesn't allow them. Each
 * entry of `travelItems` brings its own test of the map's row, and `TravelRender` asks it whenever
 * it fills an item.
 */
import type { RowOf } from '#config/tables';
import { nameOf } from '#logic/items';
import { GridFactory } from '#logic/items/GridFactory';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';

type MapRow = RowOf<'map'>;

/** An item that takes the hero somewhere, and the maps on which it works. */
interface TravelItem {
  itemId: number;
  worksOn(map: MapRow): boolean;
}

export const travelItems: TravelItem[] = [
  { itemId: 407, worksOn: ({ homeXY }) => homeXY !== '' },
  { itemId: 404, worksOn: ({ random }) => random === 1 },
  { itemId: 8277, worksOn: ({ convene }) => convene === 1 },
  { itemId: 8276, worksOn: ({ convene }) => convene === 1 },
];

/** A travel item on the world map: a tap uses one. */
export class TravelRender extends skinned(ItemRendererBase<TravelItem>, 'TravelRenderSkin') {
  protected override toInitDataBase({ itemId, worksOn }: TravelItem): void {
    const works = worksOn(gd.map.config);
    const cell = GridFactory.createItemGridVo(itemId, null, gd.bag.getCount(itemId, true));
    // Without a callback a tap on a greyed item uses nothing.
    this.item.data = Object.assign(cell, {
      showGray: !works,
      clickCallback: works ? () => use(itemId) : null,
    });
    this.txt_name.text = nameOf(itemId);
    this.txt_name.alpha = works ? 1 : 0.5;
  }
}

function use(itemId: number): void {
  // `itemCDs` holds the time at which an item is ready again; one without an entry counts as 0 and
  // can be used at once.
  if ((gd.using.itemCDs[itemId] ?? 0) > clock.now) ncm.err('物品使用过于频繁');
  else gd.using.sendReqUseItem(1, itemId);
}
