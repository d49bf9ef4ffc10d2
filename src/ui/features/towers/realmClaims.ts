/*
 * Turns the table rows of the realm into claims, one list for daily rewards and one for those
 * given once. Both go through the levels in ascending order, leave out rows without a reward of
 * their kind, and send the row's id when claimed.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { goalState } from '#data/shapes/goals';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { cm, gd } from '#registry';

type Level = RowOf<'zhenFaMiJing'>;

/** The levels of the realm, from the first one on. */
export const realmLevels = (): Level[] => Object.values(cm.zhenFaMiJing).sort((a, b) => a.level - b.level);
/**
 * Reaching goes by level and includes the challenge level itself, while claiming goes by id. At
 * challenge level 2, levels 1 and 2 count as reached and 3 doesn't.
 */
const stateOf = ({ id, level }: Level, claimed: ReadonlySet<number>) =>
  goalState(level <= gd.zhenfamijing.getChallengeLevel(), claimed.has(id));

/** What the levels of the realm that were reached give every day. */
export const dailyClaims = (): Claim[] =>
  realmLevels().flatMap((row) =>
    row.dailyrewards
      ? {
          key: `realm day ${row.id}`,
          title: `通关第${row.level}关`,
          reward: row.dailyrewards,
          state: stateOf(row, gd.zhenfamijing.dailyRewardList),
          word: row.level > gd.zhenfamijing.getChallengeLevel() ? '未达成' : undefined,
          claim: () => TongtianroadModel.ins().send10(row.id),
          refusal: '尚未达成领取条件',
        }
      : [],
  );

/** What they give back once. */
export const onceClaims = (): Claim[] =>
  realmLevels().flatMap((row) =>
    row.giveback
      ? {
          key: `realm once ${row.id}`,
          title: `通关${row.level}层`,
          reward: row.giveback,
          state: stateOf(row, gd.zhenfamijing.huiKuiRewardList),
          claim: () => TongtianroadModel.ins().send12(row.id),
        }
      : [],
  );
