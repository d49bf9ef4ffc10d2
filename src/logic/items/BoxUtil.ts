import { ItemColumn } from '#config/rows/item';
import { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { checkCondition } from '../conditions/check';
import { GridFactory } from './GridFactory';
import type { ItemGridData } from './GridData';
import { itemCounts } from '../text/items';
import { type Joined, toNumber } from '../text/joined';

const BOX = 2;

/** For whom a box is opened: 0 for anybody; the player himself when left out. */
export interface Opener {
  career?: number;
  sex?: number;
}

const cell = (itemId: number, count: number): ItemGridData =>
  GridFactory.createItemGridVo(itemId, Long.Zero, count);
const isBox = (itemId: number): boolean => cm.item[itemId]?.[ItemColumn.useKind] === BOX && !!cm.box[itemId];

/** Rewards as item cells, with boxes shown closed or opened. */
export const BoxUtil = {
  /** One cell for each entry of a reward ("id#count&id#count"). */
  getItem(rewards: Joined): ItemGridData[] {
    return itemCounts(rewards).map(({ itemId, count }) => cell(itemId, count));
  },

  /** The same, with what boxes hold in place of the boxes, unless their rows show them closed. */
  getItemOrBox(rewards: Joined, opener?: Opener): ItemGridData[] {
    return itemCounts(rewards).flatMap(({ itemId, count }) =>
      isBox(itemId) && cm.box[itemId]?.openBox !== 1
        ? BoxUtil.getBoxList(itemId, opener).map((held) => cell(held.itemId, held.count * count))
        : cell(itemId, count),
    );
  },

  /** What a box holds for a character on the server's current day. */
  getBoxList(boxId: number, { career = gd.player.career, sex = gd.player.sex }: Opener = {}): ItemGridData[] {
    const { openDay } = gd.serv;
    const suits = (wanted: number, given: number) => !wanted || !given || wanted === given;
    return (cm.box[boxId]?.items ?? '').split(/[;#]/).flatMap((entry) => {
      const fields = entry.split('-');
      const [itemId = 0, count = 0, , forCareer = 0, forSex = 0, fromDay = 0, toDay = 0] =
        fields.map(toNumber);
      const isIn =
        suits(forCareer, career) && suits(forSex, sex) && openDay >= fromDay && (!toDay || openDay <= toDay);
      const isClosed = fields.slice(8).some((condition) => !!condition && checkCondition(condition));
      return itemId && isIn && !isClosed ? cell(itemId, count) : [];
    });
  },

  /** What a box holds, with the boxes in it opened too. */
  getAllBox(boxId: number, opener?: Opener, opened: readonly number[] = []): ItemGridData[] {
    return BoxUtil.getBoxList(boxId, opener).flatMap((held) =>
      isBox(held.itemId) && !opened.includes(held.itemId)
        ? BoxUtil.getAllBox(held.itemId, opener, [...opened, boxId])
        : held,
    );
  },
};
