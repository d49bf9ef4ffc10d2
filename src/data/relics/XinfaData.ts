import { checkOpenLevel } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { XinfaModel } from '#net/models/XinfaModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { byIndex, type Sockets, setSocket } from '../shapes/sockets';

type Sets = Reply<typeof XinfaModel, 3>;
type Socket = NonNullable<Reply<typeof XinfaModel, 2>['lingShi']>;

/** The pages of the relic window on which stones are set into relics and into rings. */
const Page = { RELICS: 5, RINGS: 8 } as const;

const isRing = (group: number): boolean => gd.worn.tejieEquipIndex_6.includes(group);

/** Soul stones in the sockets of the holy artifacts, and gems in those of the twelve books. */
export class XinfaData extends DataBase {
  /** Soul stones by artifact and socket. */
  xinfaInfo: Sockets<Socket> = {};
  /** Gems by the slot of a book and socket. */
  baoshiInfo: Sockets<Socket> = {};
  /** The book that must be worn in each slot before gems work there. */
  readonly itemIdList = [90006, 90011, 90016, 90021, 90026, 90031, 90036, 90041, 90046, 90050, 90053, 90055];

  private readonly missing = new Set<number>();

  initXinfaInfo({ hunShiList, baoShiList }: Sets): void {
    for (const { mijiIndex, lingShiList } of present(hunShiList)) {
      this.xinfaInfo[mijiIndex] = byIndex(lingShiList);
    }
    for (const slot of gd.worn.mijiEquipIndex_12) this.baoshiInfo[slot] = {};
    for (const { mijiIndex, lingShiList } of present(baoShiList)) {
      this.baoshiInfo[mijiIndex] = byIndex(lingShiList);
    }
    this.sendNotif(575);
  }

  updateXinfa({ type, mijiIndex, lingShi }: Reply<typeof XinfaModel, 2>): void {
    if (lingShi) setSocket(type === 1 ? this.xinfaInfo : this.baoshiInfo, mijiIndex, lingShi);
    this.sendNotif(575);
  }

  checkHunshiHint(): boolean {
    return this.checkRelicStonesHint() || this.checkRingStonesHint();
  }

  checkRelicStonesHint(): boolean {
    const relics = this.groups().filter((group) => !isRing(group));
    return checkOpenLevel(245, Page.RELICS) && relics.some((group) => this.checkHunshiSubHint(group));
  }

  checkRingStonesHint(): boolean {
    const rings = this.groups().filter(isRing);
    return checkOpenLevel(245, Page.RINGS) && rings.some((group) => this.checkHunshiSubHint(group));
  }

  private groups(): number[] {
    return Object.keys(this.xinfaInfo).map(Number);
  }

  checkHunshiSubHint(group: number): boolean {
    return Object.keys(this.xinfaInfo[group] ?? {}).some((socket) =>
      this.checkHunshiIndexHint(group, Number(socket)),
    );
  }

  checkHunshiIndexHint(group: number, index: number): boolean {
    return this.fittingStones(group, index).length > 0;
  }

  /**
   * The stones of the bag that are worth setting, the best first: better ones for a filled socket, those of a new kind
   * for an empty one. Relics must be active for it; rings take stones always.
   */
  fittingStones(group: number, index: number): (typeof cm.xinfacfg)[number][] {
    const socket = this.xinfaInfo[group]?.[index];
    if (!socket?.state) return [];
    if (!isRing(group) && !gd.shengqi.checkIsActivateBySubType(group)) return [];
    const held = gd.bag.xinfaList
      .flatMap(({ configId }) => this.stoneOf(configId) ?? [])
      .toSorted((a, b) => b.xinfaLevel - a.xinfaLevel);
    if (socket.lingShiId) {
      const set = this.stoneOf(socket.lingShiId);
      return held.filter(
        (stone) => set && stone.subType === set.subType && stone.xinfaLevel > set.xinfaLevel,
      );
    }
    const setKinds = Object.values(this.xinfaInfo[group] ?? {}).map(
      ({ lingShiId }) => lingShiId && this.stoneOf(lingShiId)?.subType,
    );
    return held.filter((stone) => !setKinds.includes(stone.subType));
  }

  checkBaoshiHint(): boolean {
    return Object.keys(this.baoshiInfo).some((slot) => this.checkBaoshiSubHint(Number(slot)));
  }

  checkBaoshiSubHint(slot: number): boolean {
    return Object.keys(this.baoshiInfo[slot] ?? {}).some((socket) =>
      this.checkBaoshiIndexHint(slot, Number(socket)),
    );
  }

  /** The book is worn and the bag holds a higher gem for the socket. */
  checkBaoshiIndexHint(slot: number, index: number): boolean {
    const socket = this.baoshiInfo[slot]?.[index];
    const book = this.itemIdList[gd.worn.mijiEquipIndex_12.indexOf(slot)];
    if (!socket?.state || !book || gd.worn.equipInfo[slot]?.itemId !== book) return false;
    const gems = cm.xinfa[0]?.[index] ?? [];
    return gems.some(({ itemid }) => itemid > socket.lingShiId && gd.bag.getCount(itemid) > 0);
  }

  /** A stone that the table lacks is passed over, and told once. */
  private stoneOf(itemId: number) {
    const stone = cm.xinfacfg[itemId];
    if (!stone && !this.missing.has(itemId)) console.error(`cm.xinfa2配置表中没有${itemId}`);
    if (!stone) this.missing.add(itemId);
    return stone;
  }
}
