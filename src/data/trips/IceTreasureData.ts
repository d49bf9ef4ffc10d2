import type { Reply } from '#net/defineModel';
import type { IcetreasureModel } from '#net/models/IcetreasureModel';
import { DataBase } from '../DataBase';

/** The ice palace: flights made and bought today, and what is found there. */
export class IceTreasureData extends DataBase {
  changanmijingInfo?: Reply<typeof IcetreasureModel, 4>;
  changanmijingItemInfo?: Reply<typeof IcetreasureModel, 5>;

  updateInfo(info: Reply<typeof IcetreasureModel, 4>): void {
    this.changanmijingInfo = info;
    this.sendNotif(583);
  }

  updateItemInfo(items: Reply<typeof IcetreasureModel, 5>): void {
    this.changanmijingItemInfo = items;
    this.sendNotif(584);
  }
}
