import type { GridData } from '#logic/items/GridData';
import { keyOf } from '#logic/keys';
import { present } from '#logic/lists';
import { gd, ncm, uim } from '#registry';
import type { DragRecord } from '#ui/framework/DragManager';
import { CountFor } from '#ui/framework/windows/SelectCountPop';
import type { StoragePop } from './StoragePop';

/** Windows that work with the bag beside them. */
export const Partner = { TRADE: 543, STORAGE: 542, RECYCLE: 670 } as const;

const MOST_OFFERED = 10;
const COUNT = 683;

type Act = (item: GridData) => void;
/** A stack of items: its cell's record has these fields. */
export type Stack = Pick<GridData, 'itemId' | 'lid' | 'count'>;

export const dragged = ({ id, lid = null, count = 1 }: DragRecord): Stack => ({ itemId: id, lid, count });

/** The one that is open; of several the first. */
export const partner = (): number | undefined => Object.values(Partner).find((id) => uim.getUI(id));

/** An open one stays as it is, on its page. */
export function openBeside(id: number): void {
  if (!uim.getUI(id)) uim.show(id);
}

export const storage = (): StoragePop | null => uim.getUI(Partner.STORAGE) as StoragePop | null;

/** Into the running trade. Of several pieces the player says how many. */
export function offer({ lid, itemId }: Stack): void {
  const offered = present(gd.storage.tradeItem[keyOf(gd.player.uid)]?.itemList);
  const { count = 1, bind } = gd.bag.bagDic[keyOf(lid)] ?? {};
  const isOffered = offered.some((one) => keyOf(one.lid) === keyOf(lid));
  if (bind) ncm.err('绑定物品不能交易');
  else if (!isOffered && offered.length >= MOST_OFFERED) ncm.err(`一次最多交易${MOST_OFFERED}样物品`);
  else if (count > 1) uim.show(COUNT, { data: CountFor.TRADE, args: [[itemId, lid, -1, count]] });
  else gd.using.sendReqTradeItem(lid, itemId, count);
}

export function store({ lid, itemId, count }: Stack): void {
  if (lid) gd.storage.storageIn(itemId, lid, -1, count, storage()?.getStorageCurrentIndex() ?? 1);
}

const acts: Readonly<Record<number, Act>> = { [Partner.TRADE]: offer, [Partner.STORAGE]: store };

/** What a double tap or the right button does with an item of the bag. */
export const act: Act = (item) => {
  const other = acts[partner() ?? 0];
  if (other) other(item);
  else gd.using.wearOrUse(item);
};
