/** The training grounds: a few visits a day count, and one hall is open only to those who have paid. */
import { RoleModel } from '#net/models/RoleModel';
import { content, setting } from '../../../content';
import { DAY } from '../../../world/days';
import { when } from '../../../world/happenings';
import type { Hero } from '../../../world/Hero';
import { ofHero } from '../../../world/ofHero';
import { takeDrop } from '../../gear/bossDrops';
import { closes } from '../../../world/travel';
import { onVisit } from '../visits';

/** Rows of `global`: what the privilege is paid with, and what comes with it. */
const Privilege = { RECHARGE: 46224, GIFT: 46225 } as const;
const MONTH = 30 * DAY;
/** The rows of `droplimit` that count visits, by the kind of ground. */
const counters: Readonly<Record<string, number>> = { 1: 6, 2: 7 };

/** The server second at which it ends. */
const privilege = ofHero(() => ({ end: 0 }));
const isPrivileged = (hero: Hero): boolean => privilege(hero).end > hero.world.seconds();
const tell = (hero: Hero): void => hero.send(RoleModel, 74, isPrivileged(hero) ? privilege(hero).end : 0);
when('entered', tell);

when('paid', (hero, rechargeId) => {
  if (rechargeId !== Number(setting(Privilege.RECHARGE))) return;
  privilege(hero).end = Math.max(hero.world.seconds(), privilege(hero).end) + MONTH;
  hero.gainAll(setting(Privilege.GIFT));
  tell(hero);
});

const groundsOf = (mapId: number) =>
  Object.entries(content.tables.chuangong).flatMap(([kind, grounds]) =>
    grounds
      .filter(({ deliverId }) => content.tables.deliver[deliverId]?.toMapId === mapId)
      .map(({ tequan }) => ({ kind, isPrivileged: !!tequan })),
  );

closes((hero, mapId) => {
  const isClosed = groundsOf(mapId).some((ground) => ground.isPrivileged && !isPrivileged(hero));
  return isClosed ? '这里只收有传功特权的徒弟' : undefined;
});
onVisit((hero, mapId) => {
  for (const { kind } of groundsOf(mapId)) takeDrop(hero, counters[kind] ?? 0);
});
