/*
 * Takes in the results and records of hunts, stores counts and lines for the pages, and sets off
 * what follows a hunt. A result first marks the warehouse as holding new finds and goes to the dig
 * map, then observers are notified, and half a second later the finds are scattered. Automatic
 * recycling, if it is switched on, comes after the scattering of an activity's hunt. Record
 * replies only replace stored state and notify.
 */
import { ItemColumn } from '#config/rows/item';
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { ActivityModel } from '#net/models/ActivityModel';
import type { HuntModel } from '#net/models/HuntModel';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

export type Hunt<N extends keyof (typeof HuntModel)['replies']> = Reply<typeof HuntModel, N>;
type Find = NonNullable<Hunt<7>['records'][number]>;
type SpecialHunt = Hunt<26>;
type Draws = Reply<typeof ActivityModel, 141>;

/** A line that tells of a find. */
export interface RecordMsg {
  id: number;
  itemId: number;
  name: string;
  desc: string;
}

/** The finds as lines, newest first; without those whose item is unknown. */
function linesOf(finds: readonly (Find | null)[]): RecordMsg[] {
  // Missing entries go first, then finds without an item row. The reversal works on the new array
  // that flatMap returns, not on the reply.
  return present(finds)
    .flatMap(({ id, itemId, name }) => {
      const item = cm.item[itemId];
      if (!item) return [];
      // A quality without a colour of its own is shown in white.
      const colour = Html.ITEM_COLORS_ARR[item[ItemColumn.quality]] ?? 0xffffff;
      const link = `<a href="event:item|${item[ItemColumn.kind]}|${itemId}">${Html.str(item[ItemColumn.name], colour, true)}</a>`;
      // Only the player's name is escaped; the link around the item must stay markup so that it
      // can be clicked.
      return { id, itemId, name, desc: `${Html.str(Html.escape(name), Html.New162)} 寻到 ${link}` };
    })
    .reverse();
}

/** Hunts whose finds stay in their window. */
const IN_WINDOW = [280021, 280022];
const SCATTER_DELAY = 500;

/**
 * Adds up the counts of all groups, skipping missing ones; groups of 3 and 4 draws give 7, and no
 * groups give 0.
 */
const sumOf = ({ groupCounts }: Draws): number =>
  present(groupCounts).reduce((sum, { count }) => sum + count, 0);

/** What treasure hunts have found, for everybody and for the player. */
export class XunBaoData extends DataBase {
  records: RecordMsg[] = [];
  myRecords: RecordMsg[] = [];
  dayCount = 0;
  /** Hunts made, by activity. */
  activityCount: Record<number, number> = {};
  equipRecord: readonly number[] = [];
  equipTime = 0;
  Xunbao8888Info?: SpecialHunt;
  /** How often each treasure of the special hunt was found. */
  Xunbao8888List: Record<number, number> = {};
  SzBoxArr: readonly number[] = [];
  activitydayCount = 0;
  /** The draws of all groups together. */
  xunbaoCounts = 0;
  waBaoCount = 0;

  // What pages remember while the player stays logged in.
  /** Missing tickets are bought without a question. */
  xunbaoTips = false;
  /** Draws are played, not only shown. */
  XunBaoShowEff = false;

  setRecordsInfo({ records, record, huntCount, equipHuntExtInfo }: Hunt<7>): void {
    this.records = linesOf(records);
    this.myRecords = linesOf(record);
    // Not every reply carries the equipment part; without it the last known values stay.
    if (equipHuntExtInfo) {
      this.equipRecord = equipHuntExtInfo.drawRecord;
      this.equipTime = equipHuntExtInfo.weekHuntCount;
    }
    this.tellCount(huntCount);
    this.sendNotif(74);
  }

  setActivityRecordsInfo({ activityId, huntCount }: Hunt<14>): void {
    this.records = [];
    this.activityCount[activityId] = huntCount;
    this.tellCount(huntCount);
    this.sendNotif(74);
  }

  /**
   * Several kinds of hunt report through here, so the stored number belongs to whichever reply
   * came last.
   */
  private tellCount(huntCount: number): void {
    this.dayCount = huntCount;
    this.sendNotif(82, huntCount);
  }

  setEquipRecord(record: Hunt<16>): void {
    this.equipRecord = record;
    this.sendNotif(79, record.at(-1));
  }

  setSZBoxInfo(boxes?: Hunt<10>): void {
    this.SzBoxArr = boxes ?? [];
    this.sendNotif(85);
  }

  private countTreasures({ specialList }: SpecialHunt): void {
    // Each count replaces the former one, and treasures not in the list keep theirs, so a partial
    // list is enough.
    for (const { treasureId, count } of present(specialList)) this.Xunbao8888List[treasureId] = count;
  }

  setXunbao8888Info(hunt: SpecialHunt): void {
    this.Xunbao8888Info = hunt;
    this.countTreasures(hunt);
    this.sendNotif(77);
  }

  updateXunbao8888Info(hunt: SpecialHunt): void {
    const { Xunbao8888Info } = this;
    if (!Xunbao8888Info) return;
    // The stored reply is changed in place, so whoever holds that object sees the new counts as
    // well.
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

  showHuntResult(result: Hunt<3>): void {
    this.takeResult(result);
    this.tellCount(result.huntCount);
    this.sendNotif(87);
    clock.after(SCATTER_DELAY, () => gd.digMap.scatterResult(), this);
  }

  showActivityHuntResult(result: Hunt<12>): void {
    const { activityId, huntCount } = result;
    // The count goes to its own field and not through tellCount, so dayCount keeps its value
    // although the same notification is sent.
    this.activitydayCount = huntCount;
    this.takeResult(result);
    this.sendNotif(82, huntCount);
    this.sendNotif(Notif.DRAWN, result);
    this.sendNotif(Notif.HUNTED, result);
    gd.rewardDots.checkRongyaobaozangHint();
    const row = cm.activitys[activityId];
    if (row) gd.makingDots.checkxingyunchoujiangHint(row);
    // Hunts that stay in their window end here: nothing is scattered on the map and no recycling
    // is started from here.
    if (IN_WINDOW.includes(activityId)) return;
    const show = () => {
      gd.digMap.scatterResult();
      // Both conditions are read when the delay is over, so a setting changed in that half second
      // still counts.
      if (gd.recycling.autoRecycleBoo && gd.player.checkCanAutoRecycling()) gd.huntStorage.autoRecycle();
    };
    clock.after(SCATTER_DELAY, show, this);
  }

  private takeResult(result: Hunt<3>): void {
    // The setter sends a request and a notification only when the value changes, so a row of hunts
    // causes one request, not one for each.
    gd.huntStorage.xunbaoRecycleFlag = true;
    gd.digMap.takeResult(result);
  }

  setChangeRecord(draws: Draws): void {
    this.xunbaoCounts = sumOf(draws);
    this.waBaoCount = draws.waBaoCount;
    this.sendNotif(88);
  }

  xunbaoEnd(result: Reply<typeof ActivityModel, 142>): void {
    this.xunbaoCounts = sumOf(result);
    this.waBaoCount = result.waBaoCount;
    gd.huntStorage.xunbaoRecycleFlag = true;
    gd.rewardDots.checkRongyaobaozangHint();
    const gifts = gd.draws.miBaoHaoLi?.activityId;
    // The counts of this activity have to be asked for anew after a draw; without a known activity
    // there is nothing to ask.
    if (gifts) ActivityModel.ins().send204(gifts);
    // Observers get just the reward's id here, while the other hunts send their whole reply with
    // the same notification.
    this.sendNotif(Notif.DRAWN, result.rewardId);
  }
}
