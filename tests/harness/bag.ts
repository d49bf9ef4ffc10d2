import type { BagItem } from '#data/bag/BagContents';
import { record } from '#net/fields';
import { BagModel } from '#net/models/BagModel';
import { bagItem } from '#net/records/items';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import { blank, blankReply } from '../../sandbox/server/blank';

type Held = number | (Partial<BagItem> & { itemId: number });

/** Items by their ids, one a cell. Their unique ids count from 1. */
export const items = (...held: Held[]): BagItem[] =>
  held.map((one, i) => ({
    ...blank(record(bagItem)),
    lid: Long.fromNumber(i + 1),
    count: 1,
    gridIndex: i,
    ...(typeof one === 'number' ? { itemId: one } : one),
  }));

/** Gives the hero a bag with these items, and nothing else. */
export function fillBag(...held: Held[]): void {
  const whole = { maxGridCount: 53, emptyFastGridCount: 48 - held.length, itemList: items(...held) };
  gd.bag.setBagInfo({ ...blankReply(BagModel, 2), ...whole });
}
