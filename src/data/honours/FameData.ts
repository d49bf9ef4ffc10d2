import { ItemColumn } from '#config/rows/item';
import { checkCondition } from '#logic/conditions/check';
import { isLookKindOpen } from '#logic/gear/lookKinds';
import { callsForPay } from '#logic/items/costs';
import { present } from '#logic/lists';
import { title_type } from '#logic/states';
import { itemCount } from '#logic/text/items';
import { numberAt, numbers } from '#logic/text/joined';
import { secondsLeft } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { TitleModel } from '#net/models/TitleModel';
import { ZuoqiModel } from '#net/models/ZuoqiModel';
import { cm, gd } from '#registry';
import { Notif } from '../Notif';
import type { BagItem } from '../bag/BagData';
import { DataBase } from '../DataBase';

type Look = Reply<typeof TitleModel, 2>;

const LOOK_ITEM = 4;

/** Where the player data keeps the look worn of a kind. Who wears a mount's look sits on it. */
const wornFields = {
  [title_type.weapon]: 'weaponId',
  [title_type.cloth]: 'fashionId',
  [title_type.title]: 'titleId',
  [title_type.fazhen]: 'fazhenId',
  [title_type.pet]: 'petId',
  [title_type.douli]: 'douliId',
  [title_type.zuji]: 'zujiId',
  [title_type.mochong]: 'mochongId',
  [title_type.xiaojingling]: 'xjinglingId',
} as const;

/** The titles and looks that the player owns, and their levels. */
export class FameData extends DataBase {
  titleDic: Record<number | string, Look | undefined> = {};
  /** Levels by look. */
  titleLevelInfo: Record<number, number> = {};
  private levels?: string[];

  override sendLoginReq(): void {
    TitleModel.ins().send21();
  }

  setTitles({ titles, worn }: Reply<typeof TitleModel, 1>): void {
    this.titleDic = Object.fromEntries(present(titles).map((look) => [look.titleId, look]));
    for (const titleId of worn) this.wear(titleId);
    this.sendNotif(Notif.TITLES);
  }

  /** A look is new or has another level. */
  updateTitle(look: Look): void {
    this.titleDic[look.titleId] = look;
    this.sendNotif(Notif.TITLES, look);
  }

  removeTitle(titleId: number): void {
    delete this.titleDic[titleId];
    // A mount that wore it goes back to its own look.
    if (isMount(titleId) && gd.zuoqi.zuoqiId === titleId) ZuoqiModel.ins().send3(0);
    this.takeOff(titleId);
  }

  wearTitle(titleId: number): void {
    this.wear(titleId);
    this.sendNotif(Notif.TITLES);
  }

  takeOff(titleId: number): void {
    const field = fieldOf(titleId);
    if (field && gd.player[field] === titleId) gd.player[field] = 0;
    if (isMount(titleId)) gd.player.zuoqiState = false;
    this.sendNotif(Notif.TITLE_GONE);
  }

  private wear(titleId: number): void {
    const field = fieldOf(titleId);
    if (field) gd.player[field] = titleId;
    if (isMount(titleId)) gd.player.zuoqiState = true;
  }

  /** Look ids and levels joined by "#". */
  get titlePosInfo(): string[] | undefined {
    return this.levels;
  }

  set titlePosInfo(levels: string[] | undefined) {
    this.levels = levels;
    this.titleLevelInfo = Object.fromEntries((levels ?? []).map((entry) => numbers(entry).slice(0, 2)));
    this.sendNotif(387);
  }

  /** The highest value of the clothes owned. */
  getMaxFashionLv(): number {
    const clothes = Object.keys(this.titleDic).map((id) => cm.title[id]);
    return clothes.reduce(
      (top, row) => (row?.type === title_type.cloth ? Math.max(top, row.nbvalue) : top),
      0,
    );
  }

  /** Whether a look can be raised by a level. */
  checkCosPlayUpHint(titleId: number): boolean {
    const rows = cm.titlelevel[titleId];
    const level = this.titleLevelInfo[titleId] ?? 0;
    const next = rows?.[level];
    if (!this.levels || !next || !rows[level - 1]) return false;
    return checkCondition(next.condition) && checkCondition(next.condition2) && callsForPay(next.cost);
  }

  /** Whether some look of a kind, or of any, can be raised. */
  checkAllTitleHint(kind = -1): boolean {
    return Object.keys(this.titleDic).some((id) => {
      const row = cm.title[id];
      const isMeant = !!row && (kind < 0 || row.type === kind) && isLookKindOpen(row.type1);
      return isMeant && this.checkCosPlayUpHint(Number(id));
    });
  }

  /** Whether the bag has an item for a look of a kind; -1 also asks for parts of suits. */
  checkSelectAnger(kind: number): boolean {
    if (gd.bag.itemList.length === 0) return false;
    return this.lookItems(kind).length > 0 || (kind === -1 && this.isSuitPartOpen());
  }

  /**
   * The items of the bag that give looks of a kind, or of any, or raise them; those that only lend one last. Titles are used
   * in the bag.
   */
  lookItems(kind = -1): { titleId: number; item: BagItem }[] {
    const seconds = ({ itemId }: BagItem) => numberAt(cm.item[itemId]?.[ItemColumn.useParam], 1);
    const items = gd.bag.itemList.toSorted((a, b) => seconds(a) - seconds(b));
    return items.flatMap((item) => {
      const row = cm.item[item.itemId];
      if (row?.[ItemColumn.useKind] !== LOOK_ITEM) return [];
      const title = cm.title[numberAt(row[ItemColumn.useParam], 0)];
      if (!title || title.type === title_type.title || (kind >= 0 && title.type !== kind)) return [];
      const isOpen = isLookKindOpen(title.type1) && this.isLookOpen(title, item.itemId);
      return isOpen ? { titleId: title.id, item } : [];
    });
  }

  private isLookOpen(title: (typeof cm.title)[number], itemId: number): boolean {
    if (!title) return false;
    const owned = this.titleDic[title.id];
    if (!owned) {
      const { fashionId, weaponId, fazhenId, petId } = gd.player;
      return title.isShow === 1 && ![fashionId, weaponId, fazhenId, petId].includes(title.id);
    }
    const isLasting = !owned.timeout || secondsLeft(owned.timeout) <= 0;
    return (
      isLasting && title.needItem === itemId && title.upgrade > (this.titleLevelInfo[title.id] ?? owned.level)
    );
  }

  /** Whether a part of a suit can be activated or raised. */
  isSuitPartOpen(): boolean {
    return Object.values(cm.fashionSuit).some((parts) =>
      Object.entries(parts).some(([titleId, levels]) => {
        const owned = this.titleDic[Number(titleId)];
        const row = levels[owned?.level ?? 0];
        if (!row || !checkCondition(row.condition)) return false;
        if (!owned) return gd.bag.getCount(cm.title[titleId]?.itemsId ?? 0) > 0;
        const need = itemCount(row.need);
        return !!need && gd.bag.getCount(need.itemId) >= need.count;
      }),
    );
  }
}

function fieldOf(titleId: number) {
  return wornFields[cm.title[titleId]?.type as keyof typeof wornFields];
}

const isMount = (titleId: number): boolean => cm.title[titleId]?.type === title_type.zuoqi;
