import { checkCondition } from '#logic/conditions/check';
import { groupBy } from '#logic/rows';
import { LingquStatus } from '#logic/states';

/** A prize for a number of days on which something was done. */
interface DayPrize {
  id: number;
  showgroup: number;
  sequence: number;
  collection: number;
  showcondition: string;
}

/** A prize as its page lists it: `flag` says whether it can be claimed. */
export interface PrizeEntry {
  id: number;
  flag: number;
  sequence: number;
}

export const bySequence = (a: PrizeEntry, b: PrizeEntry): number => a.sequence - b.sequence;
export const isReady = ({ flag }: PrizeEntry): boolean => flag === LingquStatus.CanGet;

/**
 * Prizes show group by group: the first group in which something is unclaimed, and once all are claimed that of the
 * day reached. `next` is the prize that the player works for; before the first day there is none.
 */
export function dayPrizes<Row extends DayPrize>(
  rows: readonly Row[],
  days: number,
  claimed: readonly number[],
) {
  const groups = [...groupBy(rows, ({ showgroup }) => showgroup)].sort(([a], [b]) => a - b);
  const isClaimed = ({ id }: Row) => claimed.includes(id);
  const ofToday = rows.find(({ collection }) => collection === days);
  const open = groups.find(([, prizes]) => !prizes.every(isClaimed));
  const shown = days === 0 ? rows[0]?.showgroup : (open?.[0] ?? ofToday?.showgroup ?? groups.at(-1)?.[0]);
  const prizes = rows.filter(({ showgroup }) => showgroup === shown);

  const last = prizes.findLast(isClaimed);
  const following = last ? rows.find(({ id }) => id === last.id + 1) : prizes[0];
  const next = days === 0 ? undefined : open ? following : ofToday;

  const flagOf = (prize: Row) => {
    if (isClaimed(prize)) return LingquStatus.Got;
    return prize.collection <= days ? LingquStatus.CanGet : LingquStatus.NotGet;
  };
  const entries = prizes
    .filter((prize) => isClaimed(prize) || checkCondition(prize.showcondition))
    .map((prize): PrizeEntry => ({ id: prize.id, flag: flagOf(prize), sequence: prize.sequence }))
    .sort(bySequence);
  return { entries, next: next ?? null };
}
