/*
 * Turns the server's last message about each pass into reward states, using the config tables and
 * the begin time held in gd.openings. Nothing derived is stored: each query works out the day, the
 * cards held and the claims again, so an answer can change at a day's turn without a new message.
 * The hint and claimed checks run through isIn to getZhanLingRewardState, which is the one place
 * where the rules for a reward meet.
 */
import type { RowOf } from '#config/tables';
import { callsForPay } from '#logic/items/costs';
import { present } from '#logic/lists';
import { rowsBy } from '#logic/rows';
import { daysBetween } from '#logic/time/dailyEvents';
import { serverNow } from '#logic/time/server';
import { cm, gd } from '#registry';
import { goalState, READY_FIRST } from '../shapes/goals';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';

type PassReward = RowOf<'zhanlingReward'>[number];
const states = READY_FIRST;

/** Passes whose days give something, and more to who holds their cards. */
export class PassesData extends EventData {
  zhanLingData: Record<number, Sent<357> | undefined> = {};

  /**
   * A message without an activity id is dropped. The pass must be stored before the rechecks,
   * because the hints read zhanLingData.
   */
  updateZhanLingData(pass: Sent<357>): void {
    const { activityId } = pass;
    if (!activityId) return;
    this.put(this.zhanLingData, pass, 841);
    const row = cm.activitys[activityId];
    if (!row?.group) return;
    this.recheck(activityId);
    // The argument is the row's showType, not the activity id.
    gd.activityDots.checkActHintById(row.showType);
  }

  /** The rewards by day. */
  getZhanLingDayConfig(activityId: number): Record<number, readonly PassReward[]> {
    // The key is the reward's limit, so a reward with limit 3 is found under 3. Days without
    // rewards have no key, and an unknown activity gives an empty record.
    return Object.fromEntries(rowsBy(cm.zhanlingReward[activityId] ?? [], 'limit'));
  }

  getZhanLingDayConfigByDay(activityId: number, day: number): readonly PassReward[] | undefined {
    return this.getZhanLingDayConfig(activityId)[day];
  }

  /** The day of a pass; 0 before its first. */
  getActivityZhanLingOpenDay(activityId: number): number {
    // beginTime is in seconds and serverNow in milliseconds. Without a window begin stays 0, which
    // ends as day 0.
    const begin = (gd.openings.conditionActivityExt[activityId]?.beginTime ?? 0) * 1000;
    const days = daysBetween(begin, serverNow());
    const isAhead = begin > serverNow() && days > 0;
    // The begin day counts as day 1, so 2 days since the begin make day 3. A begin later than now
    // is ahead only if days is above 0; with 0 it is day 1 already.
    return begin && !isAhead ? days + 1 : 0;
  }

  /** The player holds a card of the pass. */
  checkOpenZhanLingTeQuan(activityId: number, cardId: number): boolean {
    return present(this.zhanLingData[activityId]?.cardBeanList).some(
      ({ key, value }) => key === cardId && value.toNumber() > 0,
    );
  }

  checkCanBuyZhanLingTeQuan(activityId: number, cardId: number): boolean {
    const card = cm.zhanlingGrade[activityId]?.find(({ id }) => id === cardId);
    return !!card && callsForPay(card.cost) && !this.checkOpenZhanLingTeQuan(activityId, cardId);
  }

  /** Whether a reward can be claimed (0), is ahead or needs a card (1), or is claimed (2). */
  getZhanLingRewardState(activityId: number, reward: PassReward | undefined): number {
    const day = this.getActivityZhanLingOpenDay(activityId);
    // The day is tested first: on day 2 a reward with limit 3 is ahead, whatever cards or claims
    // there are. A lingQuCard of 0 needs no card.
    if (!reward || day <= 0 || day < reward.limit) return states.ahead;
    const hasCard = !reward.lingQuCard || this.checkOpenZhanLingTeQuan(activityId, reward.lingQuCard);
    const isClaimed = !!this.zhanLingData[activityId]?.rewardList.includes(reward.id);
    return states[goalState(hasCard, isClaimed)];
  }

  private isIn(state: number, activityId: number, rewardId: number): boolean {
    const reward = cm.zhanlingReward[activityId]?.find(({ id }) => id === rewardId);
    // Without the pass's message no claims are known, and a reward that needs no card would look
    // ready; hence the first test. An unknown reward id counts as ahead, so it matches neither
    // ready nor claimed.
    return !!this.zhanLingData[activityId] && this.getZhanLingRewardState(activityId, reward) === state;
  }

  checkZhanLingHintByCfgId(activityId: number, rewardId: number): boolean {
    return this.isIn(states.ready, activityId, rewardId);
  }

  checkZhanLingHasGetByCfgId(activityId: number, rewardId: number): boolean {
    return this.isIn(states.claimed, activityId, rewardId);
  }

  /** Every reward of a day is claimed. */
  checkZhanLingDayHint(activityId: number, day: number): boolean {
    const rewards = this.getZhanLingDayConfigByDay(activityId, day);
    // A day without rewards gives false here, while checkGetAllZhanLingReward gives true for an
    // activity without any.
    return !!rewards?.every(({ id }) => this.checkZhanLingHasGetByCfgId(activityId, id));
  }

  checkGetAllZhanLingReward(activityId: number): boolean {
    return (cm.zhanlingReward[activityId] ?? []).every(({ id }) =>
      this.checkZhanLingHasGetByCfgId(activityId, id),
    );
  }

  /** A card can be bought with items, or a reward claimed. */
  checkZhanLingHint(activityId: number): boolean {
    return (
      gd.openings.checkConditionActivityOpen(activityId) &&
      ((cm.zhanlingGrade[activityId] ?? []).some(({ id }) =>
        this.checkCanBuyZhanLingTeQuan(activityId, id),
      ) ||
        (cm.zhanlingReward[activityId] ?? []).some(({ id }) => this.checkZhanLingHintByCfgId(activityId, id)))
    );
  }
}
