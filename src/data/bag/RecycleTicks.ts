import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { BagModel } from '#net/models/BagModel';
import type { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { Notif } from '../Notif';
import { BagOffers } from './BagOffers';
import { RecyclePick } from './RecyclePick';

/** What an item can be recycled for. */
export const RecycleKind = { RECYCLE: 1, SMELT: 2, RELIC: 3, SOUL: 4 } as const;
export type Kind = (typeof RecycleKind)[keyof typeof RecycleKind];
/** Item ids by the category that the settings group by. */
type ByCategory = Record<number, Record<number, boolean>>;

/** Items that are ticked together in the recycle windows. */
export interface RecycleCategory {
  id: number;
  /** The first of them. */
  itemId: number;
  name: string;
  /** Some of them are ticked. */
  ticked: boolean;
}

/** In place of an item id: what holds for automatic recycling itself. */
export const AUTOMATIC = -1;

export const recycleRow = (itemId: number, kind: Kind) => cm.huishou[itemId]?.[kind];

/** What the player wants gone: ticks by item and category, and the pick of the recycle windows. */
export class RecycleTicks extends BagOffers {
  /** The switches by item and kind; under -1 the general ones by category. */
  recycleLog: Record<number, Record<number, boolean>> = {};
  recycleCfg: ByCategory = {};
  reTraderCfg: ByCategory = {};
  shengQiCuiLianCfg: ByCategory = {};
  readonly recyclePick = new RecyclePick(() => Object.values(this.bagDic), 'bag');
  /** What is picked in the open recycle windows of bag and treasure hunt, by unique id. */
  recycleLids: Record<string, Long> = {};
  xunbaoRecycleLids: Record<string, Long> = {};
  autoRecycleBoo = false;
  /** The player chooses what goes: meanwhile nothing goes by itself. */
  protected isPicking = false;
  /** Whether pieces with excellent attributes, of the own career and with gems go too. */
  jiPinRecycleBoo = true;
  benZhiYeRecycleBoo = true;
  fuHunRecycleBoo = false;

  protected buildRecycleConfig(): void {
    const configs: [Kind, ByCategory][] = [
      [RecycleKind.RECYCLE, this.recycleCfg],
      [RecycleKind.SMELT, this.reTraderCfg],
      [RecycleKind.RELIC, this.shengQiCuiLianCfg],
    ];
    for (const [itemId, rows] of Object.entries(cm.huishou)) {
      for (const [kind, config] of configs) {
        const row = rows[kind];
        if (row) (config[row.type1] ??= {})[Number(itemId)] = true;
      }
    }
  }

  updateRecycleLog({ recycleInfo, autoRecycle }: Reply<typeof BagModel, 37>): void {
    this.recycleLog = {};
    for (const { id, type, state } of present(recycleInfo)) {
      if (id === AUTOMATIC) {
        this.recycleLog[id] = { [type]: state };
        continue;
      }
      const row = Object.values(cm.huishou[id] ?? {}).find(({ type1 }) => type1 === type);
      if (row) (this.recycleLog[id] ??= {})[row.type] = state;
    }
    this.autoRecycleBoo = autoRecycle;
    this.sendNotif(Notif.RECYCLE_RULES);
    gd.shengqi.initCanCuiLianItemList();
    gd.jianghunData.initCanCuiLingItemList();
    gd.shengqi.sendNotif(663);
    gd.jianghunData.sendNotif(664);
  }

  protected isMarked(itemId: number, kind: Kind): boolean {
    return !!this.recycleLog[itemId]?.[kind] && checkCondition(recycleRow(itemId, kind)?.condition);
  }

  isTicked(itemId: number, kind: Kind = RecycleKind.RECYCLE): boolean {
    return this.isMarked(itemId, kind);
  }

  canRecycle(itemId: number): boolean {
    return !!recycleRow(itemId, RecycleKind.RECYCLE);
  }

  /** The items of a category that the player can tick now. */
  recycleItems(category: number, kind: Kind = RecycleKind.RECYCLE): number[] {
    return Object.entries(cm.huishou).flatMap(([itemId, { [kind]: row }]) =>
      row?.type1 === category && checkCondition(row.condition) ? Number(itemId) : [],
    );
  }

  /** The categories of a kind; those of recycling stand on tabs. */
  recycleCategories(tab: number, kind: Kind = RecycleKind.RECYCLE): RecycleCategory[] {
    const categories = new Map<number, RecycleCategory>();
    for (const [itemId, rows] of Object.entries(cm.huishou)) {
      const row = rows[kind];
      if (row?.TabType !== tab || categories.has(row.type1) || !checkCondition(row.condition)) continue;
      const { type1: id, typename: name } = row;
      const ticked = this.recycleItems(id, kind).some((other) => this.isTicked(other, kind));
      categories.set(id, { id, itemId: Number(itemId), name, ticked });
    }
    return [...categories.values()].sort((a, b) => a.id - b.id);
  }

  /** The pick shows in the bag while the recycle window is open. */
  showRecyclePick(): void {
    this.isPicking = true;
    this.recycleLids = this.recyclePick.lids();
    this.sendNotif(Notif.RECYCLE_PICK);
  }

  /** Everything picked has been sent, or the window has closed. */
  endRecyclePick(): void {
    this.isPicking = false;
    this.recyclePick.end();
    this.recycleLids = {};
    this.sendNotif(Notif.RECYCLE_PICK);
  }
}
