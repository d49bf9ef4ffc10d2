import type { Reply } from '#net/defineModel';
import type { BagModel } from '#net/models/BagModel';
import { Notif } from '../Notif';
import { BagChange } from './BagChange';

type BoxReward = Reply<typeof BagModel, 15>;

/**
 * All that the hero carries. The class is built in layers, one theme a file: currencies, contents, quick slots, warehouse
 * and trade, use, offers, recycling, compounding, and the changes that the server tells.
 */
export class BagData extends BagChange {
  /** What the last box of an item gave. */
  boxReward: Record<number, BoxReward> = {};
  /** The item that lends its buff, and the server second at which it ends. */
  playGold?: Reply<typeof BagModel, 47>;
  exchangeNum = 0;
  /** How many of each gift of a choice box are chosen. */
  giftBagOpenInfo: { itemId: number; count: number }[] = [];
  giftBagOpenNum = 0;
  giftBagOpenMaxNum = 0;
  /** What items have counted in kills. */
  killMonsters: Reply<typeof BagModel, 42> = [];

  // What windows remember while the player stays logged in.
  longhuangEffHide = false;
  bagLuckyWheelShowEff = true;
  bagRandomBoxShowEff = true;
  showDiscardAlert = true;
  bagFullTipTag = true;

  updateExchange(count: number): void {
    this.exchangeNum = count;
    this.sendNotif(250);
  }

  updateQStarNum(message: {
    itemStarBean?: { lid: Parameters<BagData['getItemDataByLid']>[0] } | undefined;
  }): void {
    const stars = message.itemStarBean;
    const piece = stars && this.getItemDataByLid(stars.lid);
    if (piece) Object.assign(piece, { itemStarBean: stars });
    this.sendNotif(Notif.STARS, message);
  }

  updateEquipJingLianLv(message: { lid: Parameters<BagData['getItemDataByLid']>[0]; level: number }): void {
    const piece = this.getItemDataByLid(message.lid);
    if (piece) piece.jingLianLevel = message.level;
    this.sendNotif(Notif.REFINED, message);
  }

  updateGiftBagOpenInfo(itemId: number, count: number): void {
    for (const gift of this.giftBagOpenInfo) if (gift.itemId === itemId) gift.count = count;
    this.giftBagOpenNum = this.giftBagOpenInfo.reduce((sum, gift) => sum + gift.count, 0);
    this.sendNotif(704);
  }

  changeKillmonster(kills: Reply<typeof BagModel, 42>): void {
    this.killMonsters = kills;
  }

  /** The transport of the old town has answered; the teleport itself comes as a map message. */
  checkLuoyangDeliver(_answer?: unknown): void {}
}
