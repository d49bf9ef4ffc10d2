import { FcmModel } from '#net/models/FcmModel';
import { MapModel } from '#net/models/MapModel';
import { RoleModel } from '#net/models/RoleModel';
import { UserModel } from '#net/models/UserModel';
import { Long } from '#platform/Long';
import { blankReply } from '../server/blank';
import { on } from '../server/messages';
import { measureCondition } from '../world/conditions';
import { DAY, dayOf, openDay, openedAt, WEEK } from '../world/days';
import { when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { ofHero } from '../world/ofHero';
import { past } from '../world/past';

measureCondition(9, ({ world }) => openDay(world));

const born = ofHero((hero) => hero.world.seconds() - past(hero, 2 * DAY));
/** The hero's day since he was made: the first is 1. */
export const dayOfLife = (hero: Hero): number => dayOf(hero, born(hero));

/** A hero's own weeks begin with the day on which he was made: so many days of this one are over, or were so many days ago. */
export const daysOfWeek = (hero: Hero, ago = 0): number => (dayOfLife(hero) - ago - 1) % WEEK;
/** Whether one of the days that have just passed was the last of his week. */
export const beginsWeek = (hero: Hero, passed: number): boolean => daysOfWeek(hero) < passed;

/** The days on which he has played, in all and in his week. Veterans are in their third. */
const played = ofHero((hero) => ({ days: 1 + past(hero, 2), ofWeek: 1 + past(hero, 2) }));
when('dawned', (hero, passed) => {
  const { days, ofWeek } = played(hero);
  Object.assign(played(hero), { days: days + 1, ofWeek: beginsWeek(hero, passed) ? 1 : ofWeek + 1 });
});
export const daysPlayed = (hero: Hero): number => played(hero).days;
export const daysPlayedInWeek = (hero: Hero): number => played(hero).ofWeek;

const firstWeek = ofHero((hero) => ({ day: 1 + past(hero, 2) }));
when('dawned', (hero) => {
  if (dayOfLife(hero) <= WEEK) firstWeek(hero).day = dayOfLife(hero);
});
/** The last day of his first week on which a hero was here: what its days give is for those who come. */
export const lastFirstDay = (hero: Hero): number => firstWeek(hero).day;

// Nobody has to prove his age to practise.
when('entered', (hero) => hero.send(FcmModel, 1, true));

function tellCalendar(hero: Hero): void {
  const { world } = hero;
  const opened = Long.fromNumber(openedAt(world));
  hero.send(UserModel, 10, Long.fromNumber(world.timeAt()));
  hero.send(UserModel, 16, {
    ...blankReply(UserModel, 16),
    day: openDay(world),
    time: opened,
    // It was merged with another one on its first day.
    combineDay: openDay(world),
    combineTime: opened,
    mergeCount: 1,
    createDays: dayOfLife(hero),
    todayZeroTime: Long.fromNumber(world.midnight),
    todayWeek: new Date(world.timeAt()).getDay() || 7,
  });
}
when('dawned', tellCalendar);

when('entered', (hero) => {
  const { name, sex, career, level } = hero;
  tellCalendar(hero);
  hero.send(RoleModel, 1, {
    ...blankReply(RoleModel, 1),
    uid: hero.lid,
    roleName: name,
    sex,
    career,
    level,
    exp: hero.experience.curExp,
    upgrade: hero.experience.upgrade,
    sid: 1,
    unionid: hero.guild?.id ?? Long.Zero,
    asuramid: '0_0',
    roleCreateTime: born(hero),
    punishmentNum: hero.punishment,
  });
  hero.send(RoleModel, 2, hero.attributeMessage);
  hero.send(MapModel, 30, hero.fightMode);
});

// The hero's own stored numbers and texts.
const numbers = ofHero(() => new Map<number, number>());
const texts = ofHero(() => new Map<number, string>());
const moreTexts = ofHero(() => new Map<number, string>());
const cardEnds = ofHero(() => new Map<number, number>());

const pairs = <T>(kept: Map<number, T>) => [...kept].map(([key, value]) => ({ key, value }));

on(RoleModel, 77, (hero, { key, value }) => {
  numbers(hero).set(key, value);
  hero.send(RoleModel, 79, pairs(numbers(hero)));
});
on(RoleModel, 78, (hero) => hero.send(RoleModel, 79, pairs(numbers(hero))));
on(RoleModel, 82, (hero, { key, value }) => {
  texts(hero).set(key, value);
  hero.send(RoleModel, 84, pairs(texts(hero)));
});
on(RoleModel, 83, (hero) => hero.send(RoleModel, 84, pairs(texts(hero))));
on(RoleModel, 87, (hero, { key, value }) => {
  moreTexts(hero).set(key, value);
  hero.send(RoleModel, 89, pairs(moreTexts(hero)));
});
on(RoleModel, 88, (hero) => hero.send(RoleModel, 89, pairs(moreTexts(hero))));
on(RoleModel, 66, (hero, { slot, value }) => {
  cardEnds(hero).set(slot, value);
  hero.send(RoleModel, 67, pairs(cardEnds(hero)));
});
on(RoleModel, 68, (hero) => hero.send(RoleModel, 67, pairs(cardEnds(hero))));

// What he may have for a while, and has not.
on(RoleModel, 85, (hero) => hero.send(RoleModel, 86, 0));
on(MapModel, 92, (hero) => hero.send(MapModel, 93, { roleId: hero.uid, planGroup: 0 }));
