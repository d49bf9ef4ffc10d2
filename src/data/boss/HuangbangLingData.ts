import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { type ImperialedictchallengeModel, EdictState } from '#net/models/ImperialedictchallengeModel';
import { cm, uim } from '#registry';
import { DataBase } from '../DataBase';

type Order = Reply<typeof ImperialedictchallengeModel, 4>;

const ORDER_WINDOW = 452;
/** An order that began longer ago doesn't open its window any more. */
const FRESH = 10_000;

/** The order of the edict token: one monster to kill in time. */
export class HuangbangLingData extends DataBase {
  /** `time`: the server second at which it ends; 0 for never. */
  data?: Order;

  updateData(order: Order): void {
    const hasBegun = order.state === EdictState.RUNNING && isValid(order) && isFresh(order);
    const isDone = order.state === EdictState.DONE && this.data?.state === EdictState.RUNNING;
    this.data = order;
    this.sendNotif(637);
    if (hasBegun || isDone) uim.show(ORDER_WINDOW);
  }

  /** There is an order whose time has not run out, or a reward that waits. */
  checkData(): boolean {
    return !!this.data && isValid(this.data);
  }

  /** The server second until which the hunt lasts; 0 for never. A reward waits until it is taken. */
  get huntEnd(): number {
    return this.data ? endOf(this.data) : 0;
  }
}

const endOf = ({ state, time }: Order): number => (state === EdictState.DONE ? 0 : time);
const isValid = (order: Order): boolean =>
  order.configId > 0 && (endOf(order) === 0 || endOf(order) * 1000 > serverNow());

function isFresh({ configId, time }: Order): boolean {
  const row = cm.huangbanglingCfg[configId];
  return !!row && serverNow() - 1000 * (time - row.times) < FRESH;
}
