import type { RowOf } from '#config/tables';
import type { ActivityRow } from '#logic/activities/running';
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import { cm, gd } from '#registry';
import type { Rank } from '../panels/Rank';

type Band = RowOf<'activityranks'>[number];

/** What was reached, as races of some types write it. */
const words: Readonly<Record<number, ((value: number) => string) | undefined>> = {
  435: (value) => (cm.zhuanshengtype[value] ? `${cm.zhuanshengtype[value].level}转` : ''),
  117: (value) => `${value}阶`,
  40101: (value) => `${value}星`,
};
/** A ranking of its own has room for those that a page leaves out. */
const units: Readonly<Record<number, string | undefined>> = {
  430: '级',
  29: '元宝',
  20009: '灵符',
  4200: '次',
  19825: '积分',
  180001: '元',
};
/** Ranked by what was paid, in cents. */
const RECHARGED = 405;

export const scoreOf = ({ activityType }: ActivityRow, value: number): string =>
  words[activityType]?.(value) ?? '';

export function fullScoreOf(row: ActivityRow, value: number): string {
  if (row.activityType === RECHARGED) return `${value / 100}元`;
  return scoreOf(row, value) || `${Html.numToWan(value)}${units[row.activityType] ?? ''}`;
}

/** The ranking of a race as the server has told it; `ActivityModel.ins().send27(row.id)` asks for it. */
export function ranking(row: ActivityRow) {
  const told = gd.races.activityranks[row.group]?.[row.id];
  const players = present(told?.rankInfoList ?? []);
  const own = players.find(({ rid }) => rid.equals(gd.player.uid));
  return { told, players, own, at: (rank: number) => players.find((one) => one.rank === rank) };
}

/** A place for each reward of a race: who holds it, or what it asks for. */
export function bands(row: ActivityRow): Rank[] {
  const { at, own } = ranking(row);
  return (cm.activityranks[row.id] ?? []).map((band) => {
    const holder = band.start === band.end ? at(band.start) : undefined;
    return {
      ...placeOf(band, band.start),
      name: holder?.roleName ?? '',
      score: holder ? scoreOf(row, holder.param) : '',
      own: !!own && own.rank >= band.start && own.rank <= band.end,
    };
  });
}

const placeOf = ({ end, showReward, rankNeedDesc }: Band, from: number): Rank => ({
  rank: from,
  place: from === end ? undefined : `${from}-${end}`,
  name: '',
  need: rankNeedDesc || '虚位以待',
  reward: showReward,
});

/** Everybody in a ranking, and the places that are still free. */
export function allPlaces(row: ActivityRow): Rank[] {
  const { at, own } = ranking(row);
  return (cm.activityranks[row.id] ?? []).flatMap((band) => {
    const places: Rank[] = [];
    for (let rank = band.start; rank <= band.end; rank++) {
      const holder = at(rank);
      if (!holder) return [...places, placeOf(band, rank)];
      const score = fullScoreOf(row, holder.param);
      places.push({ rank, name: holder.roleName, score, own: holder === own, reward: band.showReward });
    }
    return places;
  });
}

/** A line for each place of a race with rewards, free or not. */
export function eachPlace(row: ActivityRow): Rank[] {
  const { at, own } = ranking(row);
  return (cm.activityranks[row.id] ?? []).flatMap(({ start, end, showReward, rankNeedDesc }) =>
    Array.from({ length: end - start + 1 }, (_, i) => {
      const holder = at(start + i);
      return {
        rank: start + i,
        name: holder?.roleName ?? '',
        need: `虚位以待　${rankNeedDesc}`,
        score: holder ? fullScoreOf(row, holder.param) : '',
        own: !!holder && holder === own,
        reward: showReward,
      };
    }),
  );
}
