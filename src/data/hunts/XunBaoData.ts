import { serverNow } from '#logic/time/server';
import { CompoundModel } from '#net/models/CompoundModel';
import { HuntModel } from '#net/models/HuntModel';
import type { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, gd } from '#registry';
import { goingByThemselves, isSplendid, type Recyclable, RecyclePick } from '../bag/RecyclePick';
import { Notif } from '../Notif';
import { DigMap } from './DigMap';
import type { Hunt } from './HuntRecords';

const RINGS = 103701;
/** Hunts whose finds stay in their window. */
const IN_WINDOW = [280021, 280022];
const SCATTER_DELAY = 500;
const RECYCLE = 1;
/** Free cells of the bag at which room is made. */
const FEW_CELLS = 2;

/** Treasure hunts and digs. The class is built in layers: records and warehouses, counts, the spots of the map, results. */
export class XunBaoData extends DigMap {
  activitydayCount = 0;
  readonly recyclePick = new RecyclePick(() => this.stored(), 'hunts');

  // What pages remember while the player stays logged in.
  /** Missing tickets are bought without a question. */
  xunbaoTips = false;
  /** Draws are played, not only shown. */
  XunBaoShowEff = false;

  override sendLoginReq(): void {
    HuntModel.ins().send33(RINGS);
    CompoundModel.ins().send20();
  }

  showHuntResult(result: Hunt<3>): void {
    this.takeResult(result);
    this.tellCount(result.huntCount);
    this.sendNotif(87);
    clock.after(SCATTER_DELAY, () => this.scatterResult(), this);
  }

  showActivityHuntResult(result: Hunt<12>): void {
    const { activityId, huntCount } = result;
    this.activitydayCount = huntCount;
    this.takeResult(result);
    this.sendNotif(82, huntCount);
    this.sendNotif(Notif.DRAWN, result);
    this.sendNotif(Notif.HUNTED, result);
    gd.angler.checkRongyaobaozangHint();
    const row = cm.activitys[activityId];
    if (row) gd.angler.checkxingyunchoujiangHint(row);
    if (IN_WINDOW.includes(activityId)) return;
    const show = () => {
      this.scatterResult();
      if (gd.recycling.autoRecycleBoo && gd.player.checkCanAutoRecycling()) this.autoRecycle();
    };
    clock.after(SCATTER_DELAY, show, this);
  }

  private takeResult(result: Hunt<3>): void {
    this.xunbaoRecycleFlag = true;
    this.xunbaomsg = result;
    this.xunbaoTime = serverNow();
  }

  /** Unless the dig to which it belongs has shown it already. */
  private scatterResult(): void {
    this.addEffDrop(this.xunbaomsg);
    this.xunbaomsg = undefined;
  }

  /** What is ticked goes by itself, but nothing that the player keeps or will miss. */
  autoRecycle(): void {
    const stored = this.stored();
    const ticked = stored.filter(
      (item) => gd.recycling.isTicked(item.itemId) && this.recyclePick.has(item) && !isSplendid(item.itemId),
    );
    this.recycle(goingByThemselves(ticked, stored).map(({ lid }) => lid));
  }

  recycle(ids: Long[]): void {
    if (ids.length > 0) HuntModel.ins().send29(RECYCLE, ids);
  }

  /** The player is done with ticking, and his bag is nearly full. */
  makeRoom(): void {
    if (gd.recycling.autoRecycleBoo && gd.bag.emptyItemGridCount <= FEW_CELLS) this.autoRecycle();
  }

  /** The pick shows in the warehouse while the recycle window is open. */
  showRecyclePick(): void {
    gd.recycling.xunbaoRecycleLids = this.recyclePick.lids();
    gd.bag.sendNotif(Notif.RECYCLE_PICK);
  }

  endRecyclePick(): void {
    this.recyclePick.end();
    gd.recycling.xunbaoRecycleLids = {};
    gd.bag.sendNotif(Notif.RECYCLE_PICK);
  }

  private stored(): Recyclable[] {
    return Object.values(this.warehouses).flatMap((cell) => (cell.lid ? (cell as Recyclable) : []));
  }
}
