import { itemCount } from '#logic/text/items';
import type { Reply } from '#net/defineModel';
import type { IcetreasureModel } from '#net/models/IcetreasureModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';

/** The ice palace: flights made and bought today, and what is found there. */
export class IceTreasureData extends DataBase {
  changanmijingInfo?: Reply<typeof IcetreasureModel, 4>;
  changanmijingItemInfo?: Reply<typeof IcetreasureModel, 5>;

  /** So many bundles of tickets, as far as the day allows them, and what they cost together: each has its own price. */
  bundles(wanted: number): { count: number; price: string } {
    const bought = this.changanmijingInfo?.buyCount ?? 0;
    const costs = Array.from(
      { length: wanted },
      (_, i) => itemCount(cm.cxh[bought + i + 1]?.cost) ?? [],
    ).flat();
    const total = costs.reduce((sum, { count }) => sum + count, 0);
    return { count: costs.length, price: total > 0 ? `${costs[0]!.itemId}#${total}` : '' };
  }

  updateInfo(info: Reply<typeof IcetreasureModel, 4>): void {
    this.changanmijingInfo = info;
    this.sendNotif(583);
  }

  updateItemInfo(items: Reply<typeof IcetreasureModel, 5>): void {
    this.changanmijingItemInfo = items;
    this.sendNotif(584);
  }
}
