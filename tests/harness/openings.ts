/** What the windows are opened with when all of them are looked at. Those without an entry open with nothing. */
import { Long } from '#platform/Long';
import { cm, type WindowArgs } from '#registry';

const of = (data: unknown, ...args: unknown[]): WindowArgs => ({ data, args });

const rules = Array.from(
  { length: 14 },
  (_, i) => `${i + 1}. 活动期间，击败首领可获得<font color="#01f801">积分</font>，积分越高奖励越好。`,
).join('<br>');

export const openings: Readonly<Record<number, () => WindowArgs>> = {
  428: () =>
    of('<font color="#ffd76a">人皇BOSS</font>已经现身，各路英雄速来共战！<br>奖励：仙玉、元宝、稀有装备。'),
  634: () => of({ id: 1, type: 1, itemid1: '101#3', product: '103#1' }),
  683: () => of(3, [101, Long.fromNumber(5), -1, 36]),
  711: () => of({ storeId: Number(Object.keys(cm.store)[0]), initNum: 3 }),
  727: () =>
    of({
      items: [101, 102, 103].map((itemId) => ({ itemId, lid: Long.fromNumber(itemId) })),
      cfg: Object.values(cm.store)[0],
      count: 2,
    }),
  737: () => of({ rcfg: { id: 1, rmb: 30 }, type: 1 }),
  749: () => of(0, rules),
  856: () => of({ pox: 400, poy: 300, info: { buffId: 14101, endTime: 4_000_000_000 } }),
  992: () => of({ killerId: Long.Zero, killerName: '血手人屠', time: 30, cost: 20 }),
  2000: () => of('亲爱的玩家：<br><br>服务器将于今晚23:00进行维护，预计1小时，请提前下线。'),
};
