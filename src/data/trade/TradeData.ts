import { keyOf } from '#logic/keys';
import { secondsLeft } from '#logic/time/server';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import { TradeModel, TradeState } from '#net/models/TradeModel';
import { ncm, uim } from '#registry';
import { DataBase } from '../DataBase';
import { tellAsker } from '../social/askers';

type Trade<N extends keyof (typeof TradeModel)['replies']> = Reply<typeof TradeModel, N>;

const TRADE_WINDOW = 543;

/** Trade with another player; what both offer lies in the bag's data. */
export class TradeData extends DataBase {
  /** Who wants to trade: the last one to ask. */
  invitator?: Trade<2> | undefined;
  /** Those who have asked before him and still wait. */
  private earlier: Trade<2>[] = [];
  /** By the text of the players' ids. */
  tradeState: Record<string, number | undefined> = {};
  /** The partner; empty without a trade. */
  tradeTargetUid = '';
  tradeTargetName = '';
  /** The last trade is over. */
  tradeClose = false;

  invitUpdate(invitation: Trade<2>): void {
    const { invitator: last } = this;
    const others = [...this.earlier, ...(last ? [last] : [])];
    this.earlier = others.filter(({ uid }) => !uid.equals(invitation.uid));
    this.invitator = invitation;
    tellAsker(invitation.name, '邀请你交易');
    this.sendNotif(355, Math.max(0, secondsLeft(invitation.endTime)));
  }

  /** One has his answer: whoever else has asked comes next. */
  answered({ uid: answered }: Trade<2>): void {
    const all = [...this.earlier, ...(this.invitator ? [this.invitator] : [])];
    this.earlier = all.filter(({ uid, endTime }) => !uid.equals(answered) && secondsLeft(endTime) > 0);
    this.invitator = this.earlier.pop();
    if (this.invitator) this.sendNotif(355, secondsLeft(this.invitator.endTime));
  }

  stateUpdate({ uid, state }: Trade<5>): void {
    this.tradeState[keyOf(uid)] = state;
    this.sendNotif(357);
  }

  begin({ uid, name }: Trade<7>): void {
    this.tradeTargetUid = keyOf(uid);
    this.tradeTargetName = name;
    this.tradeState = {};
    // One trade at a time.
    this.invitator = undefined;
    this.earlier = [];
    this.tradeClose = false;
    withAll(({ storage }) => storage.clearTrade());
    uim.show(TRADE_WINDOW);
    this.sendNotif(357);
  }

  end(done: number): void {
    this.close(done ? '交易完成' : '交易已取消');
  }

  private close(outcome: string): void {
    this.tradeTargetUid = '';
    this.tradeClose = true;
    uim.hide(TRADE_WINDOW);
    withAll(({ storage }) => storage.clearTrade());
    ncm.show(outcome);
    this.sendNotif(357);
  }

  /** Nobody waits with a trade for a player who was away. */
  override askAnew(): void {
    super.askAnew();
    if (!this.tradeTargetUid) return;
    // Whoever was lost after a confirmation may have missed the end of it.
    const mayBeDone = Object.values(this.tradeState).includes(TradeState.CONFIRMED);
    TradeModel.ins().send6(TradeState.GONE);
    this.close(mayBeDone ? '交易已结束，请查看背包' : '交易已取消');
  }
}
