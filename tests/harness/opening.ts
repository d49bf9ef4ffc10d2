/** For the `openings.ts` of each folder of windows: what they are opened with when all of them are looked at. */
import type { DataObjects } from '#data/dataTable';
import { Subject } from '#platform/Subject';
import { gd, type WindowArgs } from '#registry';
import { fillBag, items } from './bag';

/**
 * By the id of the window. Those without an entry open with nothing; those that show different things by their record, as
 * the hubs of activities do, give a record for each.
 */
export type Openings = Readonly<Record<number, () => WindowArgs | WindowArgs[]>>;

export const of = (data: unknown, ...args: unknown[]): WindowArgs => ({ data, args });

/** Gives a data object what a window shows of it. */
export function know<N extends keyof DataObjects>(
  name: N,
  fields: { [F in keyof DataObjects[N]]?: unknown },
): void {
  const objects = gd as unknown as Record<string, object | undefined>;
  Object.assign((objects[name] ??= new Subject()), fields);
}

/** A hero with gear on him and a bag to choose from. */
export function dress(): void {
  const worn = { 1: 11012, 4: 10042, 5: 11052, 6: 10061, 7: 10071, 8: 10082, 2: 10022, 9: 10021, 402: 14021 };
  const pieces = items(...Object.values(worn));
  gd.worn.setEquipInfo(pieces.map((piece, i) => ({ ...piece, index: Number(Object.keys(worn)[i]) })));
  Object.assign(gd.player.attribute, { 1: 860, 4: 31, 5: 58, 6: 12, 7: 27, 12: 350, 36: 120 });
  const gear = [11011, 11013, 12012, 13013, 10043, 10062, 10073, 10032, 10083, 31901];
  const stacks = [101, 102, 103, 104, 105, 404, 407].map((itemId, i) => ({ itemId, count: 3 + 7 * i }));
  fillBag(...gear, ...stacks);
}
