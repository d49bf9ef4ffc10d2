import type { RowOf } from '#config/tables';
import { numberAt, toNumber } from '#logic/text/joined';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { FightMode } from '#scene/relations';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { count, counted } from '../../world/counters';
import { Drop } from '../../world/Drop';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Instance, type Plan } from '../../world/Instance';
import { ofEach, ofHero } from '../../world/ofHero';
import type { Place } from '../../world/Place';
import { strikesThere } from '../../world/relations';
import { openBox } from '../../world/useItem';
import { Walker } from '../../world/Walker';

type Row = RowOf<'duplicate'>;

/** The counter of entries, by the group that the rows name. */
const ENTRIES = 9;

export interface Kind extends Plan {
  /** Who meets in it; without, each hero has his own. */
  company?: 'team' | 'all';
  /** Why somebody can't go there, besides what the row says. */
  refusal?(hero: Hero): string | undefined;
  /** Puts there what stands there from the start. */
  furnish?(instance: Instance): void;
}

const kinds = new Map<number, (row: Row, hero: Hero) => Kind>();

/** Says what becomes of the instances of a kind (`duplicateType`) that players enter by themselves. */
export const onInstance = (kind: number, plan: (row: Row, hero: Hero) => Kind): void =>
  void kinds.set(kind, plan);

/** Gives what the box that an instance shows holds, and shows it unless the hero sees a ranking instead. */
export function payOut(hero: Hero, { id, name, showRewards }: Row, hasRanking = false): void {
  const rewards = openBox(hero, toNumber(showRewards));
  if (hero.isAway) hero.inform(`${name}通关了，奖励已放进背包`);
  hero.send(DuplicateModel, 9, { duplicateId: id, success: 1, rank: 1, rewards });
  if (rewards.length > 0 && !hasRanking) hero.send(DuplicateModel, 53, rewards);
}

export const entriesOf = (hero: Hero, { groupId }: Row): number => counted(hero, ENTRIES, groupId);

function isUsedUp(hero: Hero, row: Row): boolean {
  const most = numberAt(row.limitTimes, 1);
  return !!most && entriesOf(hero, row) >= most;
}
const USED_UP = '今日副本次数已上限';

/** Takes the price of one time, if a hero may: otherwise he hears why not. */
export function spendEntry(hero: Hero, row: Row): boolean {
  if (isUsedUp(hero, row)) hero.warn(USED_UP);
  else if (hero.pays(row.needitems, row.condition)) {
    if (numberAt(row.limitTimes, 1)) count(hero, ENTRIES, row.groupId);
    return true;
  }
  return false;
}

/** The instances to which a hero was called and hasn't come yet, and who has been in one. */
const calls = ofHero(() => new Map<Row, Instance>());
const guests = ofEach((_instance: Instance) => new Set<Hero>());

/** Where a team fights together nobody strikes his mates, whomever he strikes elsewhere. */
const ofTeams = new WeakSet<Place>();
strikesThere(({ place }) => (place && ofTeams.has(place) ? FightMode.PEACE : undefined));

/** Somebody has gone ahead: his mate is asked to follow, if he may. */
function callMate(hero: Hero, mate: Hero, instance: Instance): void {
  const row = instance.rules;
  const reason = isUsedUp(mate, row) ? USED_UP : missing(mate, row.condition);
  if (reason) return hero.inform(`${mate.name}来不了：${reason}`);
  calls(mate).set(row, instance);
  mate.send(DuplicateModel, 30, row.id);
  mate.inform(`${hero.name}去了${row.name}，等你一起`);
}
/** Whose connection was lost when his mates set out is asked when he is back. */
when('entered', (hero) => {
  for (const [row, instance] of calls(hero))
    if (hero.team?.members.some(({ spot }) => spot?.place === instance) && !instance.isOver)
      hero.send(DuplicateModel, 30, row.id);
});

/** Lets a hero into an instance, if he may and can pay. */
export function enterInstance(hero: Hero, duplicateId: number, own?: Plan): Instance | undefined {
  const row = content.tables.duplicate[duplicateId];
  if (!row) hero.warn('没有这个副本');
  if (!row) return undefined;

  const plan: Kind = own ??
    kinds.get(row.duplicateType)?.(row, hero) ?? { won: (winner) => payOut(winner, row) };
  const refusal = plan.refusal?.(hero);
  if (refusal) hero.warn(refusal);
  if (refusal) return undefined;
  const mates = plan.company === 'team' ? (hero.team?.members ?? []) : [];
  const running = [...hero.world.instances].find(
    (one) =>
      one.rules === row &&
      !one.isOver &&
      (plan.company === 'all' ||
        // Whose team is gone meanwhile comes back to those who fight on.
        (plan.company === 'team' && guests(one).has(hero) && one.guests().length > 0) ||
        mates.some(({ spot }) => spot?.place === one)),
  );
  const call = calls(hero).get(row);
  calls(hero).delete(row);
  // He agrees too late, and would go alone.
  const isLate = !running && !!call?.isOver && mates.some(({ spot }) => spot?.place === call);
  if (isLate) hero.warn(`队友已经打完${row.name}了，要自己去就再点一次`);
  if (isLate) return undefined;
  // Who has fallen or gone out for a moment comes back to what he has paid for.
  const isBack = !!running && guests(running).has(hero);
  if (!isBack && !spendEntry(hero, row)) return undefined;
  const instance = running ?? new Instance(hero.world, row, plan);
  guests(instance).add(hero);
  if (plan.company === 'team') ofTeams.add(instance);
  if (!running) plan.furnish?.(instance);
  for (const mate of running ? [] : mates)
    if (mate !== hero && !(mate instanceof Walker)) callMate(hero, mate, instance);
  instance.enter(hero);
  return instance;
}

when('arrived', (hero) => {
  if (hero.place instanceof Instance) hero.place.receive(hero);
});

/** What lies there for a hero who is away, or whose bag is full, isn't lost with the place. */
function bringAfter(hero: Hero, { things }: Instance): void {
  const drops = [...things].filter((one): one is Drop => one instanceof Drop && one.isEarnedBy(hero));
  const couldTake = drops.every(({ itemId, count }) => hero.bag.takes(itemId, count));
  if (couldTake && !hero.isAway) return;
  for (const drop of drops) {
    drop.place!.remove(drop);
    hero.gain(drop.itemId, drop.count);
  }
}

/** Whoever is out while the others fight on hears that his entry still counts, also where the door says that none is left. */
const left = ofHero((): { last?: Instance | undefined } => ({}));
when('arrived', (hero) => {
  const { place } = hero;
  const { last } = left(hero);
  left(hero).last = place instanceof Instance ? place : undefined;
  if (last && last !== place) bringAfter(hero, last);
  if (!last || last === place || last.isOver || !guests(last).has(hero)) return;
  const { name, limitTimes, needitems } = last.rules;
  const isPaid = !!numberAt(limitTimes, 1) || needitems !== '';
  if (isPaid && !last.heroes().next().done) hero.inform(`${name}还没打完，现在回去不另算次数`);
});
when('left', (hero) => {
  const { last } = left(hero);
  if (last) bringAfter(hero, last);
});

/** Fights that features open by themselves have no other door. */
const hasDoor = ({ duplicateType, limitTimes, needitems }: Row): boolean =>
  kinds.has(duplicateType) || !!limitTimes || !!needitems;

on(DuplicateModel, 2, (hero, { duplicateId }) => {
  const row = content.tables.duplicate[duplicateId];
  if (row && !hasDoor(row)) hero.warn('去不了那里');
  else enterInstance(hero, duplicateId);
});
on(DuplicateModel, 3, (hero) => void hero.goBack());
