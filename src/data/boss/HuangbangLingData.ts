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

  /** There is an order, and its time has not run out. */
  checkData(): boolean {
    return !!this.data && isValid(this.data);
  }
}

const isValid = ({ configId, time }: Order): boolean =>
  configId > 0 && (time === 0 || time * 1000 > serverNow());

function isFresh({ configId, time }: Order): boolean {
  const row = cm.huangbanglingCfg[configId];
  return !!row && serverNow() - 1000 * (time - row.times) < FRESH;
}
