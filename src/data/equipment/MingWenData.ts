import { itemCount } from '#logic/text/items';
import { present } from '#logic/lists';
import { fields } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { MingwenModel } from '#net/models/MingwenModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { allSockets, type Sockets, setSocket } from '../shapes/sockets';

type Slot = NonNullable<Reply<typeof MingwenModel, 2>[number]>;

/** What the player could do in an inscription slot. */
interface Dots {
  index: number;
  jihuo: boolean;
  tihuan: boolean;
  xiangqian: boolean;
}

const GROUP_MAX = 3;

/** Inscriptions in the slots of the equipment types. */
export class MingWenData extends DataBase {
  /** The server has told of the slots. */
  isInitData = false;
  private readonly slots: Sockets<Slot> = {};
  private dots: Sockets<Dots> = {};

  override sendLoginReq(): void {
    this.askOnce('slots', () => MingwenModel.ins().send1());
  }

  updateMingWenData(slots: Reply<typeof MingwenModel, 2>): void {
    this.isInitData = true;
    for (const slot of present(slots)) setSocket(this.slots, slot.subType, slot);
    this.updateRedDotData();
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
    const groupOf = (id: number) => cm.mingwenByItemId[id]?.group;
    const inlaid = allSockets(this.slots).filter(({ id }) => id && groupOf(id) === groupOf(itemId));
    return inlaid.length < GROUP_MAX;
  }

  /** The dots are kept: they are asked for often and change with the slots and the bag only. */
  updateRedDotData(): void {
    this.dots = {};
    for (const [type, slots] of Object.entries(this.slots)) {
      if (!gd.player.equipInfo[Number(type)]) continue;
      for (const slot of Object.values(slots)) setSocket(this.dots, Number(type), this.dotsOf(slot));
    }
  }

  getIsCanJieSuo(type: number, index: number): boolean {
    return !!this.dotsAt(type, index)?.jihuo;
  }

  getIsCanTiHuan(type: number, index: number): boolean {
    return !!this.dotsAt(type, index)?.tihuan;
  }

  getIsXiangQian(type: number, index: number): boolean {
    return !!this.dotsAt(type, index)?.xiangqian;
  }

  getIsShowRed(type: number, index: number): boolean {
    return isLit(this.dotsAt(type, index));
  }

  checkRedDot(): boolean {
    this.sendLoginReq();
    return allSockets(this.dots).some((dots) => dots.index <= 2 && isLit(dots));
  }

  private dotsAt(type: number, index: number): Dots | undefined {
    this.sendLoginReq();
    return this.dots[type]?.[index];
  }

  private dotsOf({ index, id, unlock }: Slot): Dots {
    const cost = itemCount(this.getJieSuoCost(index));
    const held = cm.mingwenByItemId[id];
    const usable = gd.bag.mingwenList
      .filter(({ configId }) => this.checkIsCanXiangQian(configId))
      .map(({ configId }) => cm.mingwenByItemId[configId]);
    return {
      index,
      jihuo: index !== 0 && !unlock && !!cost && gd.bag.getCount(cost.itemId) >= cost.count,
      tihuan: !!unlock && !!held && usable.some((row) => row?.group === held.group && row.level > held.level),
      xiangqian: !!unlock && !id && usable.length > 0,
    };
  }
}

const isLit = (dots: Dots | undefined): boolean => !!dots && (dots.jihuo || dots.tihuan || dots.xiangqian);
