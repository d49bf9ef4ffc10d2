/*
 * Spreads the replies about items over the data of the bag, storage, item use, recycling and
 * exchange. Changes of the bag take a path of their own, since the action that caused them decides
 * how they are told. Red dots are checked again after the bag has been filled or changed.
 */
import { BagModel } from '#net/models/BagModel';
import { DeliverModel } from '#net/models/DeliverModel';
import { ZhuanpanModel } from '#net/models/ZhuanpanModel';
import { present } from '#logic/lists';
import { gd, uim } from '#registry';
import { Control } from './Control';

/** Gains that are neither told in lines nor used by themselves: 1018 is what fights bring. */
const QUIET = [141, 142, 27, 1018];
/**
 * Also one of the quiet actions above.
 */
const FROM_FIGHTS = 1018;
/**
 * The window that shows an opened box.
 */
const RANDOM_BOX = 798;

/** What the hero carries. */
export class BagControl extends Control {
  constructor() {
    super();
    this.pass(BagModel, 'bagNews', { 2: 'setBagInfo' });
    this.pass(BagModel, 'bag', { 8: 'changeAddCount', 40: 'updateExchange', 42: 'changeKillmonster' });
    this.pass(BagModel, 'storage', {
      22: 'storageInfo',
      23: 'updateStorage',
      27: 'updateStorageGridCount',
      30: 'tradeItemChange',
    });
    this.pass(BagModel, 'using', { 31: 'showLack' });
    this.pass(BagModel, 'recycling', { 37: 'updateRecycleLog' });
    this.pass(BagModel, 'zanZhu', { 53: 'updateRMBInfoMessage', 55: 'updateRMBExchangeMessage' });
    this.pass(DeliverModel, 'bag', { 2: 'checkLuoyangDeliver' });
    this.on(BagModel, {
      3: (change) => {
        // Action 1018 counts towards the host gifts and passes false as the second argument of
        // change; an action outside the quiet list, say 5, skips the gifts and passes true.
        if (change.action === FROM_FIGHTS) gd.hostGifts.addDaoDaoYuanBaoNum();
        gd.bagNews.change(change, !QUIET.includes(change.action), true);
      },
      12: (uses) => {
        for (const { globalId, useNum } of present(uses)) gd.inst.itemUseMark[globalId] = useNum;
        gd.inst.sendNotif(194, uses);
      },
      // Kept by item id, so a later reward for the same item replaces the earlier one.
      15: (reward) => void (gd.bag.boxReward[reward.itemId] = reward),
      41: (box) => {
        // A window that is already up gets the new box as a notification instead of being shown a
        // second time.
        if (uim.getUI(RANDOM_BOX)) gd.bag.sendNotif(499, box);
        else uim.show(RANDOM_BOX, { data: box, args: [] });
      },
      47: (gold) => void (gd.bag.playGold = gold),
    });
    this.onceAll(BagModel, {
      45: (_, { upgrades }) => upgrades.destroyMxs(),
      60: (piece, { chongWuEquip }) => {
        chongWuEquip.updatePetEquipInfo(piece);
        chongWuEquip.sendNotif(694);
      },
    });
    // Declared after the handlers of replies 2, 3 and 8, so the check sees the bag as they have
    // left it.
    this.after(BagModel, [2, 3, 8], () => gd.angler.checkAllAngler());
    this.tell(BagModel, 'bag', { 5: 416, 18: 402 });
    this.tell(ZhuanpanModel, 'bag', { 2: 555 });
  }
}
