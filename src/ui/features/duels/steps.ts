import { cm } from '#registry';

type Step = NonNullable<(typeof cm.xiuluoduanwei)[number][number]>;

/** A step of the arena's ranks: a rank and its stars. The first one for who has none yet. */
export const stepOf = (rank: number, stars: number): Step | undefined =>
  cm.xiuluoduanwei[rank || 1]?.[stars || 1];

export const stepName = (rank: number, stars: number): string => stepOf(rank, stars)?.name ?? '';

/** "66%" */
export const winRate = ({
  winCount = 0,
  totalCount = 0,
}: {
  winCount?: number;
  totalCount?: number;
}): string => `${totalCount ? Math.min(100, Math.floor((winCount / totalCount) * 100)) : 0}%`;
