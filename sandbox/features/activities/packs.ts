import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { RechargeModel } from '#net/models/RechargeModel';
import { content } from '../../content';
import { hadMonday } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { activitiesOf, Offers, rowsOf, sells, telling, tellWithGroup } from './shapes';

const FREE_GEAR = 48;
const SETS = 50;

/** How often a hero has bought each pack, by the number by which the client knows it. */
const bought = ofHero(() => new Map<number, number>());

function tellBought(hero: Hero, packIds: Iterable<number>): void {
  const beans = [...packIds].map((cfgId) => ({ cfgId, state: 0, count: bought(hero).get(cfgId) ?? 0 }));
  hero.send(RechargeModel, 11, beans);
}
when('entered', (hero) => tellBought(hero, bought(hero).keys()));

export function setBought(hero: Hero, packId: number, count: number): void {
  bought(hero).set(packId, count);
  tellBought(hero, [packId]);
}

const packs = new Offers<RowOf<'purchase'>[number]>(
  ({ id }) => id,
  ({ reward, condition, time }) => ({ reward, condition, limit: time || Infinity }),
);
sells(
  packs,
  () => rowsOf(content.tables.purchase),
  ({ recharge }) => recharge,
  (hero, pack) => {
    setBought(hero, pack.id, packs.count(hero, pack));
    for (const id of activitiesOf(SETS)) if (content.tables.purchase[id]?.[pack.id]) tellSet(hero, id);
  },
);

// Some pages sell theirs anew each day, and those of events that don't end each week.
const DAILY = [41002];
const WEEKLY = [47, 49, 588, 19837, SETS];
when('dawned', (hero, passed) => {
  const pages = hadMonday(hero.world, passed) ? [...DAILY, ...WEEKLY] : DAILY;
  const anew = pages
    .flatMap(activitiesOf)
    .flatMap((activityId) => Object.values(content.tables.purchase[activityId] ?? {}));
  packs.forget(hero, anew);
  for (const { id } of anew) setBought(hero, id, 0);
  if (pages.includes(SETS)) for (const id of activitiesOf(SETS)) tellSet(hero, id);
});

/** Packs in sets: here the next set comes when all of the first are sold. */
function tellSet(hero: Hero, activityId = 0): void {
  const first = Object.values(content.tables.purchase[activityId] ?? {}).filter(({ round }) => round === 1);
  const isSoldOut = packs.had(hero, first).length === first.length;
  hero.send(ActivityModel, 333, { bean: [{ key: activityId, value: isSoldOut ? 2 : 1 }] });
}
tellWithGroup(SETS, tellSet);

// Gear whose price comes back: who has all of it gets the great prize on top.
const gear = new Offers<RowOf<'actFreeEquip'>[number]>(
  ({ id }) => id,
  ({ reward }, { career }) => ({ reward: reward.split('|')[career - 1] ?? reward }),
);
const gearOf = (activityId: number) => content.tables.actFreeEquip[activityId] ?? [];

const tellGear = telling(ActivityModel, 208, (hero, activityId) => {
  const onSale = gearOf(activityId).filter(({ group }) => group > 0);
  const buyList = gear.had(hero, onSale).map(({ id }) => id);
  return { buyList, allBuy: buyList.length === onSale.length };
});
tellWithGroup(FREE_GEAR, tellGear);
sells(
  gear,
  () => rowsOf(content.tables.actFreeEquip),
  ({ rechargeId }) => rechargeId,
  (hero, { activityId }) => {
    const rows = gearOf(activityId);
    const prize = rows.find(({ group }) => group === 0);
    if (prize && gear.had(hero, rows).length === rows.length - 1) gear.take(hero, prize);
    tellGear(hero, activityId);
  },
);
