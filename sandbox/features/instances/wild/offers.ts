/*
 * Sells daily gifts and monthly privileges, and from the gifts derives how often a hero may still
 * enter the realm of beasts. The day's purchases and entries lie in one record per hero; the
 * remaining entries are computed from it whenever travel is checked or the client is told. Free
 * gifts come by request, the others by a payment, and both end in the same bookkeeping. A
 * privilege runs until a server second, and its daily reward is claimed by message or mailed at
 * dawn.
 */
import type { RowOf } from '#config/tables';
import { numberAt, numbers, toNumber } from '#logic/text/joined';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { content, setting } from '../../../content';
import { on } from '../../../server/messages';
import { DAY, ofDay } from '../../../world/days';
import { when } from '../../../world/happenings';
import type { Hero } from '../../../world/Hero';
import { ofHero } from '../../../world/ofHero';
import { paidTries } from '../../../world/paidTries';
import { closes } from '../../../world/travel';
import { hasMountPower } from '../../growth/mount';
import { sendLeftovers } from '../../mail';
import { onVisit } from '../visits';
import { pairs } from './pairs';

// ---- gifts, and entries to the realm of beasts

const Entries = { FREE: 46250, OF_MOUNT: 46249, REALM: 46261 } as const;
/** The first gifts are further entries. */
const LAST_ENTRY = 3;
const GIVEN = 1;

/**
 * At the day's end the unused entries and the bought ones are handed to `paid`, whose share counts
 * again in `entriesLeft`.
 */
const gifts = ofDay(() => ({ bought: new Map<number, number>(), entered: 0 }), {
  end: (hero) => paid.endDay(hero, { bought: entriesBought(hero), left: entriesLeft(hero) }),
  tell: (hero) => tellGifts(hero),
});
const paid = paidTries();

const entriesBought = (hero: Hero): number =>
  [...gifts(hero).bought].reduce((sum, [id, count]) => sum + (id <= LAST_ENTRY ? count : 0), 0);

/** How often he may still go to the realm of beasts today. */
function entriesLeft(hero: Hero): number {
  const ofMount = hasMountPower(hero) ? numberAt(setting(Entries.OF_MOUNT), 1) : 0;
  const all = toNumber(setting(Entries.FREE)) + entriesBought(hero) + ofMount + paid.of(hero);
  // With 2 free, 1 bought, none from mount or `paid`, and 1 entered, 2 are left; the floor keeps a
  // lowered sum from going below zero.
  return Math.max(0, all - gifts(hero).entered);
}

export const tellGifts = (hero: Hero): void =>
  hero.send(HonghuangModel, 11, { beanList: pairs(gifts(hero).bought), zuoQiCount: entriesLeft(hero) });
on(HonghuangModel, 10, tellGifts);
// The mount's powers are paid for.
when('paid', (hero) => tellGifts(hero));

const isRealm = (mapId: number): boolean => numbers(setting(Entries.REALM)).includes(mapId);
closes((hero, mapId) =>
  isRealm(mapId) && entriesLeft(hero) === 0 ? '挑战次数已用完，无法继续挑战' : undefined,
);
// The entry is spent on the visit itself, while `closes` merely asks, so a refused journey costs
// nothing.
onVisit((hero, mapId) => {
  if (!isRealm(mapId)) return;
  gifts(hero).entered++;
  tellGifts(hero);
});

/**
 * Checks no daily limit: whoever calls it has settled the price already.
 */
function take(hero: Hero, { id, gift }: RowOf<'honghuangtehui'>): void {
  const { bought } = gifts(hero);
  bought.set(id, (bought.get(id) ?? 0) + 1);
  hero.gainAll(gift);
  tellGifts(hero);
}

on(HonghuangModel, 12, (hero, { giftId }) => {
  const row = content.tables.honghuangtehui[giftId];
  if (row?.type !== GIVEN) hero.warn('没有这份特惠');
  else if ((gifts(hero).bought.get(giftId) ?? 0) >= row.time) hero.warn('当日已无购买次数');
  else if (hero.pays(numberAt(row.cost, 1) ? row.cost : '', row.condition)) take(hero, row);
});

// ---- the privilege: paid for a month, with a reward a day

const MONTH = 30 * DAY;
/**
 * `overdueTime` is a server second, and `count` is above zero once the reward of the current day
 * has been taken.
 */
const privileges = ofHero(() => new Map<number, { overdueTime: number; count: number }>());

/** With it his strength for the zones comes back sooner. */
export const hasZonePrivilege = (hero: Hero): boolean =>
  [...privileges(hero).values()].some(({ overdueTime }) => overdueTime > hero.world.seconds());

export function tellPrivileges(hero: Hero): void {
  const records = [...privileges(hero)].map(([configId, privilege]) => ({ configId, ...privilege }));
  hero.send(HonghuangModel, 15, records);
}

when('entered', tellPrivileges);
when('dawned', (hero, days) => {
  const today = hero.world.midnight / 1000;
  for (const [id, privilege] of privileges(hero)) {
    // It is paid for all of its days: the rewards that he forgot come by mail.
    const over = Array.from({ length: days }, (_, i) => today - (days - i) * DAY);
    // If 3 days went by, `over` holds their beginnings, oldest first. A reward taken before
    // belongs to the oldest, so that one is dropped; days that began at or after the privilege's
    // end earn nothing.
    const missed = over.slice(privilege.count > 0 ? 1 : 0).filter((day) => privilege.overdueTime > day);
    const reward = content.tables.zhuzai[id]?.gift ?? '';
    sendLeftovers(hero, '洪荒特权', missed.map(() => reward).join('&'));
    privilege.count = 0;
  }
  tellPrivileges(hero);
});

when('paid', (hero, rechargeId) => {
  for (const { id, recharge, kaiton } of Object.values(content.tables.zhuzai)) {
    if (recharge !== rechargeId) continue;
    // Paying early loses no days: with 5 days left, the new end is 35 days away. An expired
    // privilege counts from now.
    const end = Math.max(hero.world.seconds(), privileges(hero).get(id)?.overdueTime ?? 0) + MONTH;
    privileges(hero).set(id, { overdueTime: end, count: 0 });
    hero.gainAll(kaiton);
    tellPrivileges(hero);
  }
  for (const row of Object.values(content.tables.honghuangtehui)) {
    // Rows without a matching product give `undefined` and are passed over.
    const sold = content.tables.purchase[row.activity]?.[row.purchase];
    if (sold?.recharge === rechargeId) take(hero, row);
  }
});

on(HonghuangModel, 16, (hero, { privilegeId }) => {
  const privilege = privileges(hero).get(privilegeId);
  if (!privilege || privilege.overdueTime <= hero.world.seconds()) return hero.warn('尚未开通特权');
  if (privilege.count > 0) return hero.warn('已领取');
  privilege.count++;
  hero.gainAll(content.tables.zhuzai[privilegeId]?.gift ?? '');
  tellPrivileges(hero);
});
