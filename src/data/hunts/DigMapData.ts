import { HuntTarget } from '#config/rows/fortreasures';
import type { RowOf } from '#config/tables';
import { BoxUtil } from '#logic/items/BoxUtil';
import { Capability } from '#logic/Capability';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { type Joined, numberAt, numbers } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { DeliverModel } from '#net/models/DeliverModel';
import { HuntModel } from '#net/models/HuntModel';
import { clock } from '#platform/services/Clock';
import { cm, gd, uim } from '#registry';
import { DataBase } from '../DataBase';
import { type LooseDrop, putDrop, scatter } from './looseDrops';
import type { Hunt } from './XunBaoData';

type Spot = RowOf<'activityxunbaomap'>[number][number];
interface Digs {
  specialList: readonly ({ treasureId: string | number; count: number } | null)[];
  personCount?: number;
  summaryCount?: number;
}
interface Found {
  item: readonly ({ itemId: number; count: number } | null)[];
}

const DIGS = 12;
const SPECIAL_FIND = 385;
/** Milliseconds after a result until its items lie on the ground, and until the dug spots are gone. */
const Pause = { RESULT: 500, SPOTS: 1000 } as const;

const priorityOf = ({ fortreasureId }: Spot): number => cm.fortreasures[fortreasureId]?.subPriority ?? 0;

/** Of the spots found at once, the one of the highest rank. */
function bestOf(spots: readonly Spot[]): Spot | undefined {
  return spots.reduce<Spot | undefined>(
    (best, spot) => (!best || priorityOf(spot) > priorityOf(best) ? spot : best),
    undefined,
  );
}

/** The treasure spots of the map: what lies on them, who has dug which, and the hero's flight to his own find. */
export class DigMapData extends DataBase {
  /** The dig activity that the player takes part in. */
  xunbaoWaAct?: (typeof cm.activitys)[number] | undefined;
  /** The dragon balls that he has set out for: the digs of that hunt bring them. */
  beadHunt?: (typeof cm.activitys)[number] | undefined;

  /** The last result of the player's own that was not shown yet, and when it came, in server milliseconds. */
  xunbaomsg?: Found | undefined;
  xunbaoTime = 0;
  /** The last digs, the player's and those of the server. */
  shenjiaData: Record<number, Digs | undefined> = {};
  shenjianInitCreateItem = false;
  /** The items of an activity's spots. */
  private szXunbaoMap: Record<number, Record<number, number> | undefined> = {};
  private readonly spotItems = new Map<number, LooseDrop>();
  private removeCache: LooseDrop[] = [];
  private drops: LooseDrop[] = [];
  private selfIsXunbao = false;
  /** The spot that the hero flew to last. */
  private xunbaoIndex = -1;
  /** What the player's last own message has found, best first of all, and all that it changed. */
  private savePersonTargetCfg?: Spot | undefined;
  private personInitChange: number[] = [];

  /** What the last result has scattered. */
  get dropEntitys(): LooseDrop[] {
    return this.drops;
  }

  /** The spots of the current map. */
  get FortreasureItems(): Spot[] {
    return present(inOrder(cm.activityxunbaomap[gd.map.curMapId]).map(([first]) => first));
  }

  setXunbaoMap({ activityId, activityItemPoolBean }: Hunt<34>): void {
    const items = present(activityItemPoolBean).map(({ treasureId, itemId }) => [treasureId, itemId]);
    this.szXunbaoMap = { [activityId]: Object.fromEntries(items) };
  }

  private get isDigging(): boolean {
    return !this.xunbaoWaAct || this.xunbaoWaAct.showType === DIGS;
  }

  /** Keeps digs and gives the spots that they have newly dug. */
  private takeDigs(digs: Digs, kind: number): number[] {
    const known = present(this.shenjiaData[kind]?.specialList);
    const changed = present(digs.specialList).filter(
      ({ treasureId, count }) =>
        count > 0 && !known.some((one) => one.treasureId === treasureId && one.count === count),
    );
    this.shenjiaData[kind] = digs;
    this.sendNotif(586, kind);
    return changed.map(({ treasureId }) => Number(treasureId));
  }

  private dugSpots(changed: readonly number[]): Spot[] {
    const dug = this.FortreasureItems.filter(({ fortreasureId }) => changed.includes(fortreasureId));
    for (const { fortreasureId } of dug) {
      const item = this.spotItems.get(fortreasureId);
      if (item) this.removeCache.push(item);
      this.spotItems.delete(fortreasureId);
    }
    return dug;
  }

  private removeDug = (): void => {
    for (const item of this.removeCache.splice(0)) item.remove();
  };

  udpateShenjiaXunbaoPerson(digs: Digs, kind: number = HuntTarget.HERO): void {
    if (!this.isDigging) return;
    this.personInitChange = this.takeDigs(digs, kind);
    const best = bestOf(this.dugSpots(this.personInitChange));
    this.savePersonTargetCfg = this.xunbaomsg && best;
  }

  udpateShenjiaXunbaoQuanfu(dig: Hunt<31>, kind: number = HuntTarget.SERVER): void {
    if (!this.isDigging) return;
    const before = this.shenjiaData[kind]?.summaryCount;
    const changed = this.takeDigs(dig, kind);
    const best = bestOf(this.dugSpots(changed));
    const found = dig.roleId.equals(gd.player.uid) ? this.xunbaomsg : undefined;
    if (found) {
      this.flyToFind(best, found);
      this.showOwn(found);
      return;
    }
    this.removeDug();
    this.checkXunBaoCreate([...changed, ...this.personInitChange]);
    // A new round is asked for once: the answer may still tell of no dig.
    if (dig.summaryCount === 0 && before !== 0 && this.xunbaoWaAct)
      HuntModel.ins().send35(this.xunbaoWaAct.id);
  }

  /** The hero flies to what he has found; without a spot of its own, to an empty one. */
  private flyToFind(best: Spot | undefined, { item }: Found): void {
    const own = this.savePersonTargetCfg;
    const empty = this.FortreasureItems.filter(
      (spot) => spot.empty && spot.fortreasureId !== this.xunbaoIndex,
    );
    const isOwnBetter = !!own && (!best || priorityOf(own) > priorityOf(best));
    const target = isOwnBetter ? own : (best ?? empty[Math.floor(Math.random() * empty.length)]);
    if (!target) return;
    this.xunbaoIndex = target.fortreasureId;
    const special = numberAt(this.xunbaoWaAct?.param, 0);
    const isSpecial = present(item).some(({ itemId }) => itemId === special);
    const place = isSpecial
      ? this.FortreasureItems.find((spot) => itemCount(this.rewardAt(spot))?.itemId === special)
      : null;
    const [x = 0, y = 0] = numbers((place ?? target).pos);
    console.log('最终飞行位置', x, y);
    DeliverModel.ins().send4(x, y, 0);
  }

  private showOwn(found: Found): void {
    if (!this.selfIsXunbao) {
      this.selfIsXunbao = true;
      this.xunbaomsg = undefined;
      clock.after(Pause.RESULT, () => this.showFound(found), this);
    }
    clock.after(Pause.SPOTS, this.removeDug, this);
  }

  private showFound(found: Found): void {
    this.selfIsXunbao = false;
    const special = numberAt(this.xunbaoWaAct?.param, 0);
    const item = present(found.item).find(({ itemId }) => itemId === special);
    if (item) uim.show(SPECIAL_FIND, { data: { reward: [item] }, args: [] });
    this.addEffDrop(found);
  }

  private rewardAt({ fortreasureId, itemId }: Spot): Joined {
    return itemId || this.szXunbaoMap[this.xunbaoWaAct?.id ?? 0]?.[fortreasureId];
  }

  private itemAt(spot: Spot) {
    return BoxUtil.getItemOrBox(this.rewardAt(spot))[0];
  }

  /** Lays the items on the spots, once until they are cleared; what always lies there lies on dug ones too. */
  private checkXunBaoCreate(dug: readonly number[]): void {
    if (this.shenjianInitCreateItem) return;
    for (const spot of this.FortreasureItems) {
      const { fortreasureId } = spot;
      const item = spot.itemId || !dug.includes(fortreasureId) ? this.itemAt(spot) : undefined;
      if (!item) continue;
      const [x = 0, y = 0] = numbers(spot.pos);
      const beam = !Capability.mobileUI || spot.isShow === 1;
      this.spotItems.set(fortreasureId, putDrop({ itemId: item.itemId, count: item.count, x, y, beam }));
    }
    this.shenjianInitCreateItem = true;
    this.personInitChange = [];
  }

  /** Forgets the spots; during a dig only when forced. */
  clearXunbaoEntity(force = false): void {
    if (this.xunbaoWaAct?.showType === DIGS && !force) return;
    for (const item of [...this.spotItems.values(), ...this.drops]) item.remove();
    this.removeDug();
    this.spotItems.clear();
    this.drops = [];
    this.xunbaoTime = 0;
    this.selfIsXunbao = false;
    this.xunbaoIndex = -1;
    this.xunbaomsg = undefined;
    this.shenjiaData = {};
    this.savePersonTargetCfg = undefined;
    this.personInitChange = [];
    this.shenjianInitCreateItem = false;
  }

  takeResult(result: Found): void {
    this.xunbaomsg = result;
    this.xunbaoTime = serverNow();
  }

  /** Scatters the last result, unless the dig to which it belongs has shown it already. */
  scatterResult(): void {
    this.addEffDrop(this.xunbaomsg);
    this.xunbaomsg = undefined;
  }

  /** Scatters what was won around the hero. */
  private addEffDrop(result: Found | undefined): void {
    if (result) this.drops = scatter(present(result.item));
  }
}
