/*
 * Holds what hunt replies have told: lines of finds, counts, warehouse cells and the state of the
 * special hunt. Each setter turns its reply into stored fields and then notifies, so observers
 * find the new state in place. The record lists and the day's count are shared by several replies,
 * and the latest one wins. The special hunt needs its full reply first, because later updates only
 * change that stored object.
 */
import { ItemColumn } from '#config/rows/item';
import { Capability } from '#logic/Capability';
import { GridFactory } from '#logic/items/GridFactory';
import type { ItemGridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { CompoundModel } from '#net/models/CompoundModel';
import { HuntModel } from '#net/models/HuntModel';
import { cm, gd } from '#registry';
import { Notif } from '../Notif';
import { Runes } from './Runes';

export type Hunt<N extends keyof (typeof HuntModel)['replies']> = Reply<typeof HuntModel, N>;
type Find = NonNullable<Hunt<7>['records'][number]>;
type SpecialHunt = Hunt<26>;

/** A line that tells of a find. */
export interface RecordMsg {
  id: number;
  itemId: number;
  name: string;
  desc: string;
}

/** The warehouse of hunts; others keep what else was found. */
const WAREHOUSE = 1;

/**
 * Goes out with both warehouse notifications and is worked out at each call, so it follows the
 * current value of mobileUI.
 */
const button = (): number => (Capability.mobileUI ? 123 : 69);

/** The finds as lines, newest first; without those whose item is unknown. */
function linesOf(finds: readonly (Find | null)[]): RecordMsg[] {
  // flatMap builds a new array, so the reversal at the end leaves the reply's own list in its
  // order.
  return present(finds)
    .flatMap(({ id, itemId, name }) => {
      const item = cm.item[itemId];
      // An empty array makes flatMap drop the find, so one unknown item doesn't spoil the rest of
      // the list.
      if (!item) return [];
      const colour = Html.ITEM_COLORS_ARR[item[ItemColumn.quality]] ?? 0xffffff;
      const link = `<a href="event:item|${item[ItemColumn.kind]}|${itemId}">${Html.str(item[ItemColumn.name], colour, true)}</a>`;
      // The line is markup and the name is a player's own text, so it is escaped; otherwise tags
      // in a name would become part of the line.
      return { id, itemId, name, desc: `${Html.str(Html.escape(name), Html.New162)} 寻到 ${link}` };
    })
    .reverse();
}

/** What treasure hunts have found, for everybody and for the player, and where his finds lie. */
export class HuntRecords extends Runes {
  records: RecordMsg[] = [];
  myRecords: RecordMsg[] = [];
  dayCount = 0;
  /** Hunts made, by activity. */
  activityCount: Record<number, number> = {};
  /** The hunt's warehouse, by the text of the unique ids. */
  warehouses: Record<string, ItemGridData> = {};
  /** That of the dragon hunt. */
  xunlongck: ItemGridData[] = [];
  equipRecord: readonly number[] = [];
  equipTime = 0;
  Xunbao8888Info?: SpecialHunt;
  /** How often each treasure of the special hunt was found. */
  Xunbao8888List: Record<number, number> = {};
  SzBoxArr: readonly number[] = [];
  /** What recipes succeed more often by: recipe and ten-thousandths. */
  extraProbabilityArr: Reply<typeof CompoundModel, 21> = [];

  setRecordsInfo({ records, record, huntCount, equipHuntExtInfo }: Hunt<7>): void {
    this.records = linesOf(records);
    this.myRecords = linesOf(record);
    // A reply without this part leaves the earlier equipment record and week count as they were.
    if (equipHuntExtInfo) {
      this.equipRecord = equipHuntExtInfo.drawRecord;
      this.equipTime = equipHuntExtInfo.weekHuntCount;
    }
    this.tellCount(huntCount);
    this.sendNotif(74);
  }

  setActivityRecordsInfo({ activityId, huntCount }: Hunt<14>): void {
    // This reply brings no lines, so the common list is emptied rather than left showing another
    // hunt's finds; the player's own list stays.
    this.records = [];
    this.activityCount[activityId] = huntCount;
    this.tellCount(huntCount);
    this.sendNotif(74);
  }

  protected tellCount(huntCount: number): void {
    this.dayCount = huntCount;
    this.sendNotif(82, huntCount);
  }

  private cellsOf({ item }: Hunt<5>): ItemGridData[] {
    return present(item).map(({ itemId, uniqueId, count, bestAttBean, jiPinBean }) =>
      Object.assign(GridFactory.createItemGridVo(itemId, uniqueId, count), {
        bestAttBean: bestAttBean ?? null,
        jiPinBean: jiPinBean ?? null,
      }),
    );
  }

  setWareHouseInfo(items: Hunt<5>): void {
    // The ids are objects, so their text serves as the key. The record is built anew from each
    // reply: cells that are no longer listed vanish, and of two with the same id the later stays.
    this.warehouses = Object.fromEntries(this.cellsOf(items).map((cell) => [String(cell.lid), cell]));
    this.sendNotif(Notif.HUNT_WAREHOUSE, button());
  }

  setXunLongInfo(items: Hunt<5>): void {
    this.xunlongck = this.cellsOf(items);
    this.sendNotif(90, button());
  }

  /** Something lies in the warehouse. */
  checkXunbaoRecycleHint(): boolean {
    // The first call only sends the request, so the result below is false until the answer has
    // filled the warehouse.
    this.askOnce('warehouse', () => HuntModel.ins().send4(WAREHOUSE));
    return Object.keys(this.warehouses).length > 0;
  }

  setEquipRecord(record: Hunt<16>): void {
    this.equipRecord = record;
    // Observers get the newest entry as the last of the list, or undefined if the list is empty.
    this.sendNotif(79, record.at(-1));
  }

  setSZBoxInfo(boxes?: Hunt<10>): void {
    this.SzBoxArr = boxes ?? [];
    this.sendNotif(85);
  }

  private countTreasures({ specialList }: SpecialHunt): void {
    // Counts are set, not added, so the same reply twice does no harm. Treasures that the reply
    // leaves out keep their former count.
    for (const { treasureId, count } of present(specialList)) this.Xunbao8888List[treasureId] = count;
  }

  setXunbao8888Info(hunt: SpecialHunt): void {
    this.Xunbao8888Info = hunt;
    this.countTreasures(hunt);
    this.sendNotif(77);
  }

  updateXunbao8888Info(hunt: SpecialHunt): void {
    const { Xunbao8888Info } = this;
    // Without the full reply there is nothing to update, so the counts are dropped and nobody is
    // notified.
    if (!Xunbao8888Info) return;
    Xunbao8888Info.todayCount = hunt.todayCount;
    Xunbao8888Info.summaryCount = hunt.summaryCount;
    this.countTreasures(hunt);
    this.sendNotif(77);
    this.sendNotif(Notif.DRAWN, hunt);
  }

  updateXunbao8888Log({ recordByPrivate, records }: Hunt<27>): void {
    this.records = linesOf(records);
    this.myRecords = linesOf(recordByPrivate);
    this.sendNotif(78);
  }

  runeCompound(recipeId: number): void {
    this.sendNotif(81, recipeId);
  }

  compoundExtraProbability(list: Reply<typeof CompoundModel, 21> = []): void {
    this.extraProbabilityArr = list;
    // The notification goes out through the bag, so observers of this object don't hear of it.
    gd.bag.sendNotif(737, list);
  }
}
