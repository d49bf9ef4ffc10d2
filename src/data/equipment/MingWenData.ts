import { callsForFee } from '#logic/items/costs';
import { groupBy } from '#logic/rows';
import { present } from '#logic/lists';
import { fields } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { MingwenModel } from '#net/models/MingwenModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { allSockets, type Sockets, setSocket } from '../shapes/sockets';

type Slot = NonNullable<Reply<typeof MingwenModel, 2>[number]>;
type Inscription = (typeof cm.mingwenByItemId)[number];

const GROUP_MAX = 3;
/** The sockets that the main screen's red dot counts. */
const LAST_SOCKET = 2;

const inscriptionsOf = (itemIds: readonly number[]): Inscription[] =>
  itemIds.flatMap((itemId) => cm.mingwenByItemId[itemId] ?? []);

/** Inscriptions in the slots of the equipment types. */
export class MingWenData extends DataBase {
  /** The server has told of the slots. */
  isInitData = false;
  private readonly slots: Sockets<Slot> = {};

  override sendLoginReq(): void {
    this.askOnce('slots', () => MingwenModel.ins().send1());
  }

  updateMingWenData(slots: Reply<typeof MingwenModel, 2>): void {
    this.isInitData = true;
    for (const slot of present(slots)) setSocket(this.slots, slot.subType, slot);
    this.sendNotif(667);
  }

  /** The slots of an equipment type by their index, from 0. */
  getMingWenDatas(type: number): Record<number, Slot> | null {
    return this.slots[type] ?? null;
  }

  /** The price of unlocking a slot. */
  getJieSuoCost(index: number): string {
    return fields(cm.global[36704]?.value, '|')[index] ?? '';
  }

  /** Whether the item's group has room for another inscription. */
  checkIsCanXiangQian(itemId: number): boolean {
    return !this.fullGroups().has(cm.mingwenByItemId[itemId]?.group ?? 0);
  }

  /** A locked slot is worth its price to who holds an inscription that finds no open one. */
  getIsCanJieSuo(type: number, index: number): boolean {
    const slot = this.slotAt(type, index);
    const cost = this.getJieSuoCost(index);
    if (!slot || slot.unlock || index === 0 || !cost || !callsForFee(cost, false)) return false;
    const isRoomLeft = allSockets(this.slots).some(
      (one) => one.unlock && !one.id && !!gd.worn.equipInfo[one.subType],
    );
    return !isRoomLeft && this.usable().length > 0;
  }

  getIsCanTiHuan(type: number, index: number): boolean {
    return !!this.slotAt(type, index)?.id && this.fitting(type, index).length > 0;
  }

  getIsXiangQian(type: number, index: number): boolean {
    return !this.slotAt(type, index)?.id && this.fitting(type, index).length > 0;
  }

  /** What of the bag is worth setting in: better ones of the same group, or any into a free slot. */
  fitting(type: number, index: number): number[] {
    const slot = this.slotAt(type, index);
    if (!slot?.unlock) return [];
    const held = slot.id ? cm.mingwenByItemId[slot.id] : undefined;
    return this.usable().flatMap(({ itemId, group, level }) =>
      !slot.id || (held && group === held.group && level > held.level) ? itemId : [],
    );
  }

  /** How many of an inscription the hero has a use for: in free places, and for lower ones of its group that are set. */
  placesFor(itemId: number): number {
    const own = cm.mingwenByItemId[itemId];
    if (!own) return 0;
    const sockets = allSockets(this.slots);
    const group = inscriptionsOf(sockets.map(({ id }) => id)).filter((other) => other.group === own.group);
    const free = sockets.filter(
      ({ subType, index, id }) => !id && this.slotAt(subType, index)?.unlock,
    ).length;
    const lower = group.filter(({ level }) => level < own.level).length;
    return lower + Math.min(free, Math.max(0, GROUP_MAX - group.length));
  }

  getIsShowRed(type: number, index: number): boolean {
    return (
      this.getIsCanJieSuo(type, index) || this.getIsCanTiHuan(type, index) || this.getIsXiangQian(type, index)
    );
  }

  checkRedDot(): boolean {
    this.sendLoginReq();
    return allSockets(this.slots).some(
      ({ subType, index }) => index <= LAST_SOCKET && this.getIsShowRed(subType, index),
    );
  }

  /** A slot of a type that is worn: the others have nothing to do. */
  private slotAt(type: number, index: number): Slot | undefined {
    this.sendLoginReq();
    return gd.worn.equipInfo[type] ? this.slots[type]?.[index] : undefined;
  }

  private fullGroups(): Set<number> {
    const inlaid = inscriptionsOf(allSockets(this.slots).map(({ id }) => id));
    const groups = [...groupBy(inlaid, ({ group }) => group)];
    return new Set(groups.flatMap(([group, { length }]) => (length >= GROUP_MAX ? group : [])));
  }

  /** The inscriptions in the bag whose group has room. */
  private usable(): Inscription[] {
    const full = this.fullGroups();
    return inscriptionsOf(gd.bag.mingwenList.map(({ configId }) => configId)).filter(
      ({ group }) => !full.has(group),
    );
  }
}
