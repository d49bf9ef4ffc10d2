/*
 * Lists the places that one item can take the hero to, and spends one of it when a way is taken.
 * The item's id is the window's data, and its row names the places. A tap passes through go, which
 * refuses it during the rest, and then through askBeforeLeaving to travel, which sends the
 * requests and closes the window.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { numbers } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { askBeforeLeaving } from '#logic/maps/leaving';
import { deliverToFindNpc } from '#logic/maps/travel';
import { BagModel } from '#net/models/BagModel';
import { DeliverModel } from '#net/models/DeliverModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

type Place = RowOf<'deliver'>;
/** Between two stones. */
const REST = 2000;

class PlaceRow extends skinned(ItemRenderer<Place>, 'StonePlaceSkin') {
  protected override dataChanged(): void {
    this.btn.label = this.data?.showName ?? '';
  }
}

/** Where a teleport stone leads; each way takes one. */
export class LongYuanTransPop extends skinned(PopUpBase<number>, 'StonePlacesSkin') {
  protected override subjects = () => [gd.bag, gd.player, gd.times];

  protected override myCreated(): void {
    this.list.itemRenderer = PlaceRow;
    this.list.onItemTap(({ item }) => this.go(item as Place));
  }

  protected override draw(): void {
    const { data: stone } = this.opd;
    // An id without a row in `deliver` yields an empty array, so flatMap drops it instead of
    // leaving a gap in the list.
    const places = numbers(cm.item[stone ?? 0]?.[ItemColumn.useParam]).flatMap((id) => cm.deliver[id] ?? []);
    this.list.show(places.filter(({ showCondition }) => checkCondition(showCondition)));
    this.held.show(stone ?? 0);
  }

  private go(place: Place): void {
    if (serverNow() - gd.times.transTime < REST) ncm.err('传送石cd中');
    else askBeforeLeaving(() => this.travel(place));
  }

  private travel({ id, toMapId }: Place): void {
    // A stone is spent only for a way that is taken, and nobody spends one to walk.
    if (toMapId === gd.map.curMapId) DeliverModel.ins().send1(id);
    else if (!deliverToFindNpc(id, true)) return;
    // Set only once a way is taken, so a refused one starts no rest. A tap 1500 ms later is turned
    // down, one after 2000 ms passes.
    gd.times.transTime = serverNow();
    const { data: stone } = this.opd;
    const lid = gd.bag.getLidFromItemId(stone ?? 0);
    if (lid) BagModel.ins().send4(1, stone ?? 0, lid, 0);
    this.closeUI();
  }
}
