/**
 * The training grounds: whoever has felled somebody there is taught, once a visit and a few times a day. One hall is open
 * only to those who have paid.
 */
import type { RowOf } from '#config/tables';
import { RoleModel } from '#net/models/RoleModel';
import { content, setting } from '../../../content';
import { DAY } from '../../../world/days';
import { when } from '../../../world/happenings';
import type { Hero } from '../../../world/Hero';
import { ofHero } from '../../../world/ofHero';
import { closes } from '../../../world/travel';
import { addsDropsFor, isUsedUp, takeDrop } from '../../gear/bossDrops';
import { onVisit } from '../visits';

/** Rows of `global`: what the privilege is paid with, and what comes with it. */
const Privilege = { RECHARGE: 46224, GIFT: 46225 } as const;
const MONTH = 30 * DAY;
/** The rows of `droplimit` that count lessons, by the kind of ground. */
const counters: Readonly<Record<string, number>> = { 1: 6, 2: 7 };

/** The server second at which it ends. */
const privilege = ofHero(() => ({ end: 0 }));
const isPrivileged = (hero: Hero): boolean => privilege(hero).end > hero.world.seconds();
const tell = (hero: Hero): void => hero.send(RoleModel, 74, isPrivileged(hero) ? privilege(hero).end : 0);
when('entered', tell);
when('dawned', tell);

when('paid', (hero, rechargeId) => {
  if (rechargeId !== Number(setting(Privilege.RECHARGE))) return;
  privilege(hero).end = Math.max(hero.world.seconds(), privilege(hero).end) + MONTH;
  hero.gainAll(setting(Privilege.GIFT));
  tell(hero);
});

/** The types of these limits. */
for (const limitType of [5, 6]) addsDropsFor(limitType, isPrivileged);

type Ground = RowOf<'chuangong'>[number];

const groundsOf = (mapId: number): { ground: Ground; limitId: number }[] =>
  Object.entries(content.tables.chuangong).flatMap(([kind, grounds]) =>
    grounds
      .filter(({ deliverId }) => content.tables.deliver[deliverId]?.toMapId === mapId)
      .map((ground) => ({ ground, limitId: counters[kind] ?? 0 })),
  );

closes((hero, mapId) => {
  const isClosed = groundsOf(mapId).some(({ ground }) => ground.tequan && !isPrivileged(hero));
  return isClosed ? '这里只收有传功特权的徒弟' : undefined;
});

/** The lesson that waits for a hero where he is. */
const lessons = ofHero((): { now?: { ground: Ground; limitId: number } | undefined } => ({}));

onVisit((hero, mapId) => {
  lessons(hero).now = groundsOf(mapId)[0];
});

when('killed', (hero) => {
  const { now } = lessons(hero);
  if (!now) return;
  lessons(hero).now = undefined;
  if (isUsedUp(hero, now.limitId)) return hero.warn('今日的传功次数已经用完');
  takeDrop(hero, now.limitId);
  hero.gainAll(now.ground.showReward);
});
