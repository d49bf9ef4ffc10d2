import { ItemColumn } from '#config/rows/item';
import { checkCostItems } from '#logic/items/costs';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import type { DuplicateModel } from '#net/models/DuplicateModel';
import type { TreasuremapModel } from '#net/models/TreasuremapModel';
import type { Long } from '#platform/Long';
import { cm, gd, uim } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { canPick, type Gatherable, gather } from './gathering';

type Treasure<N extends keyof (typeof TreasuremapModel)['replies']> = Reply<typeof TreasuremapModel, N>;
type Found = NonNullable<Treasure<3>[number]>;
type Keeper = Treasure<8>;

const GUIDE = 3202;
const REWARDS = 860;
const REWARD_TITLE = 69;
const TREASURE_MAP = 4615;
const BOX = 2;
/** Common coins stand behind everything else. */
const COMMON = [20, 41];
const BOX_OF_REWARDS = 1;

/** Treasure maps, the chests of treasure books, and gathering. */
export class CangBaoTuData extends DataBase {
  /** Treasure maps that can still be used today. */
  cbtLeftCount = 0;
  cangBaoTuStoreInfo?: Treasure<7>;
  /** The book in use with its chests, and which of them, from 0, are open. */
  bookItemid = 0;
  bookDugIndexs: number[] = [];
  bookReward: Reply<typeof DuplicateModel, 13>['bookReward'] = [];
  bookIsEnd = true;
  /** 1 once the boss of the instance is dead. */
  cbtBossState = 0;
  /** The last thing gathered is a statue that was worshipped. */
  isMoBai = false;
  /** Merchants that appeared where players dug, by map and cell joined by "_". */
  cangbaotuNpcInfoMap: Record<string, Keeper[]> = {};
  cangbaotuNpcInfo?: Keeper;
  /** The hero goes to his own one by himself, once he is on its map. */
  bAutoGoToNpcPoint = true;
  gotoNpcPoint?: { mapId: number; x: number; y: number; id: number; lid: Long } | undefined;

  /** The way to what the last map showed, as long as that waits. */
  get treasure(): { go(): void } | null {
    return uim.getUI(GUIDE) as { go(): void } | null;
  }

  /** A treasure map shows where to dig. */
  getPos(spot: Treasure<2>): void {
    uim.show(GUIDE, { data: spot, args: [] });
  }

  getReward(found: Treasure<3>): void {
    const param = this.sortByBoxData(present(found));
    uim.show(REWARDS, { data: { close: false, id: REWARD_TITLE, param }, args: [] });
  }

  /** Boxes first, then by grade; common coins last. */
  sortByBoxData(found: readonly Found[]): Found[] {
    const rank = ({ itemId }: Found) => {
      if (COMMON.includes(itemId)) return -1;
      const row = cm.item[itemId];
      return row?.[ItemColumn.useKind] === BOX ? Number.POSITIVE_INFINITY : (row?.[ItemColumn.quality] ?? 0);
    };
    return [...found].sort((a, b) => (rank(a) === rank(b) ? 0 : rank(b) - rank(a)));
  }

  updateCbtCount(left: Treasure<4>): void {
    this.cbtLeftCount = left;
    gd.using.updateItemUseNum(TREASURE_MAP, left);
    this.sendNotif(Notif.TREASURE_MAPS);
  }

  updateCangBaoTuStoreInfo(store: Treasure<7>): void {
    this.cangBaoTuStoreInfo = store;
    this.sendNotif(644);
  }

  updateNpcInfo(keeper: Keeper): void {
    const { mapCfgId, x, y } = keeper;
    (this.cangbaotuNpcInfoMap[[mapCfgId, x, y].join('_')] ??= []).push(keeper);
    this.cangbaotuNpcInfo = keeper;
    if (this.bAutoGoToNpcPoint && keeper.rid.equals(gd.player.uid)) {
      this.gotoNpcPoint = { mapId: mapCfgId, x, y, id: keeper.npcCfgId, lid: keeper.npcId };
    }
  }

  resetGotoNpcPoint(): void {
    this.gotoNpcPoint = undefined;
  }

  getDugBookInfo({ bookItemid, bookDugIndexs, bookReward }: Reply<typeof DuplicateModel, 13>): void {
    this.bookItemid = bookItemid;
    this.bookReward = bookReward;
    this.changeDugBook({ bookDugIndexs });
  }

  changeDugBook({ bookDugIndexs }: Reply<typeof DuplicateModel, 14>): void {
    this.bookDugIndexs = bookDugIndexs;
    this.bookIsEnd = !this.nextChest();
    this.sendNotif(378);
  }

  private nextChest() {
    return cm.baotucost[this.bookItemid]?.[this.bookDugIndexs.length + 1];
  }

  /** The next chest can be paid. */
  checkCost(): boolean {
    const chest = this.nextChest();
    return !!chest && checkCostItems(chest.cost, true);
  }

  getCbtBossState(state: number): void {
    this.cbtBossState = state;
    this.sendNotif(380);
  }

  /** 1 when something may be gathered; -2 when the server decides, else why it may not. */
  checkCanPick(monster: Gatherable): number {
    this.isMoBai = !!monster.config?.name.includes('雕像');
    return canPick(monster, !this.bookIsEnd);
  }

  sendCaiji(uid: Long, monster: Gatherable): void {
    gather(uid, monster, () => this.checkCost(), this.checkCanPick(monster));
  }

  /** Boxes that show what treasure maps can bring. */
  getRewardBoxIds(): string[] {
    return inOrder(cm.cangbaotu).flatMap(({ type, param }) => (type === BOX_OF_REWARDS ? param : []));
  }
}
