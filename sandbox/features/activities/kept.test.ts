import { expect, test, vi } from 'vitest';
import { GOAL_012 } from '#data/shapes/goals';
import { itemCounts, sumCounts } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { EmailModel } from '#net/models/EmailModel';
import { content } from '../../content';
import { handlers } from '../../server/messages';
import { stillWorld, TestPlayer } from '../../TestPlayer';
import { dawn } from '../../world/days';
import { happened } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import type { Monster } from '../../world/Monster';
import { order } from '../orders';
import { runs } from './running';
import { Offers } from './shapes';

type Row = Record<string, unknown>;

/** After so many days he comes again: on the day after his first week, after the first month of the server, and after his own. */
const AWAY = [1, 6, 16, 1, 6, 1];
/** A pack that can be bought again and again. */
const PACK = 503;

/** Whose page a row stands on. Steps of a road know it by their number only. */
function pageOf(row: Row): number {
  const road = content.tables.xiuxingroad[Number(row.id)]?.activityId;
  const ids = [road, row.activityId, row.activityID, row.activityid, row.actType, row.id].map(Number);
  return ids.find((id) => content.tables.activitys[id]) ?? 0;
}

/** Whoever counts how often a row was had knows the row. */
function watchRows(): Map<Offers<Row>, Map<unknown, Row>> {
  const known = new Map<Offers<Row>, Map<unknown, Row>>();
  const { count } = Offers.prototype;
  vi.spyOn(Offers.prototype, 'count').mockImplementation(function (this: Offers<unknown>, hero, row) {
    const offers = this as Offers<Row>;
    const rows = known.get(offers) ?? new Map<unknown, Row>();
    known.set(offers, rows.set(offers['keyOf'](row as Row), row as Row));
    return count.call(this, hero, row);
  });
  return known;
}

/** Asks for the state of every activity, as its page does. */
function lookAtAll(hero: Hero): void {
  const asking = Object.entries(ActivityModel.requests).filter(
    ([, fields]) => fields.length === 1 && fields[0]?.name === 'activityId',
  );
  for (const { id: activityId } of Object.values(content.tables.activitys)) {
    for (const [n] of asking) {
      const handler = handlers.get(ActivityModel.group * 1000 + Number(n));
      if (handler && 'ofHero' in handler) handler.ofHero(hero, { activityId } as never);
    }
  }
}

/** He buys all that pays day by day, and brings down one monster of each kind. */
function earn(hero: Hero): void {
  const { touzinew, activitytouzi, monster } = content.tables;
  const funds = [...Object.values(touzinew), ...Object.values(activitytouzi).flat()];
  for (const product of new Set([PACK, ...funds.map(({ recharge }) => recharge)])) order(hero, product);
  for (const { id, type } of Object.values(monster)) {
    happened('killed', hero, { monsterId: id, isBoss: type > 2, row: { type } } as Monster);
  }
}

test('what was earned and not taken is still there when he comes again, or has come by mail', async () => {
  const known = watchRows();
  const sandbox = await stillWorld();
  const hero = sandbox.world.find(await (await TestPlayer.connect(sandbox)).enter())!;
  hero.level = 60;
  hero.rise();
  happened('levelled', hero);
  lookAtAll(hero);

  const waits = (offers: Offers<Row>, row: Row): boolean => {
    const page = pageOf(row);
    const isThere = !page || runs(hero, page) || page in content.tables.activitytouzi;
    return isThere && offers.state(hero, row) === GOAL_012.ready;
  };
  const told = vi.spyOn(hero, 'send');
  const lost: string[] = [];
  for (const days of AWAY) {
    earn(hero);
    const earned = [...known].flatMap(([offers, rows]) =>
      [...rows.values()].flatMap((row) => {
        const { reward, price, condition, isReached = !!condition } = offers['offerOf'](row, hero);
        const isSold = !!price || !!row.recharge || !!row.rechargeid;
        return reward && isReached && !isSold && waits(offers, row) ? { offers, row, reward } : [];
      }),
    );
    told.mockClear();
    sandbox.world.skip(days);
    dawn(hero);
    const mails = told.mock.calls.flatMap(([model, n, mail]) =>
      (model as unknown) === EmailModel && n === 4 ? (mail as unknown as { items: string }) : [],
    );
    const sent = sumCounts([...new Set(mails)].flatMap(({ items }) => itemCounts(items)));
    const gone = earned.filter(({ offers, row }) => !waits(offers, row));
    for (const [itemId, count] of sumCounts(gone.flatMap(({ reward }) => itemCounts(reward)))) {
      if (count <= (sent.get(itemId) ?? 0)) continue;
      const from = gone.filter(({ reward }) => itemCounts(reward).some((one) => one.itemId === itemId));
      lost.push(`${itemId}, of one of ${[...new Set(from.map(({ row }) => pageOf(row)))].join()}`);
    }
  }
  await sandbox.close();
  expect(lost).toEqual([]);
});
