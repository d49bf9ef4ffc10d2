import type { RowOf } from '#config/tables';
import { BoxUtil } from '#logic/items/BoxUtil';
import { checkCondition } from '#logic/conditions/check';
import type { GridData } from '#logic/items/GridData';
import { inOrder } from '#logic/rows';
import { entries, fields, numbers } from '#logic/text/joined';
import { Vars } from '#platform/Vars';
import { cm, gd } from '#registry';
import { money, type Offer } from '#ui/units/offers/Offer';

type Row = RowOf<'recharge'>;

const LISTED = 1;
const CHARMS = 2;
/** The platforms on which products bring a gift. */
const GIFT_PLATFORMS = 31301;
const MOST_RANKS = 12;
const Members = { ALWAYS: 1, FIRST: 2 } as const;

/** A product of the recharge page. */
export interface Product extends Offer {
  row: Row;
  /** Its place in the list, which says how large its heap is. */
  rank: number;
}

interface Gift {
  cells: GridData[];
  label: string;
  ofMembers: boolean;
}

const purchaseOf = ({ id }: Row) => gd.recharge.storeBuyInfo?.bean.find((bean) => bean?.rechargeId === id);

/** The products of a list, and those that a dearer purchase has opened whatever the list. */
export function products(list: string): Product[] {
  const rows = inOrder(cm.recharge).filter(
    ({ type, chongzhileixing, condition, preId, rechargetype }) =>
      type === LISTED &&
      chongzhileixing === LISTED &&
      checkCondition(condition) &&
      (preId ? preId <= gd.recharge.maxRechargeId : rechargetype === list),
  );
  return rows.map((row, i) => ({
    key: row.id,
    title: `${row.yuanbao}`,
    reward: `${CHARMS}#${row.yuanbao}`,
    price: money(row.id),
    bought: purchaseOf(row)?.count ?? 0,
    row,
    rank: Math.min(i + 1, MOST_RANKS),
  }));
}

const givesHere = (): boolean =>
  entries(cm.global[GIFT_PLATFORMS]?.value, '#').includes(String(Vars.platform));

/** Says whether a product waits for its first purchase; unknown before the server has told. */
export const isFirst = ({ row }: Product): boolean =>
  !!row.newGift && givesHere() && !!gd.recharge.storeBuyInfo && !purchaseOf(row)?.count;

/** What the next purchase of a product brings besides; none when there is nothing, or no more. */
export function giftOf({ row }: Product): Gift | undefined {
  if (!row.newGift || !givesHere()) return undefined;
  const purchase = purchaseOf(row);
  const rewards = purchase?.rewardInfo ?? [];
  const count = purchase?.count ?? 0;
  const gifts = entries(row.newGift, '|').map((entry) => numbers(entry));
  const { openDay } = gd.serv;
  let chosen = 0;
  gifts.forEach(([day = 0, bought = 0, box = 0], k) => {
    if (day > openDay || bought > count) return;
    const [nextDay = Infinity] = gifts[k + 1] ?? [];
    const hasPassed = day === openDay && nextDay <= openDay && bought + 1 === count;
    rewards.forEach((reward, place) => {
      if (reward?.key === box) chosen = hasPassed ? place + 1 : place;
    });
  });
  chosen = Math.min(chosen, rewards.length - 1);
  const [, bought = 0, box = 0, limit = 0] = gifts[chosen] ?? [];
  if (!box || (count > bought && count > limit)) return undefined;
  const labels = fields(row.newLabel, '|');
  return {
    cells: BoxUtil.getBoxList(box),
    label: labels[chosen] ?? labels[0] ?? '',
    ofMembers: row.members === Members.ALWAYS || (row.members === Members.FIRST && chosen === 0),
  };
}
