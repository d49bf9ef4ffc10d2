/*
 * Changes a hero's career, a limited number of times and with an hour between changes. All
 * refusals come before the first change of state. After that, gear, skills and school are brought
 * in line with the new career, and the client is told of each.
 */
import { MapModel } from '#net/models/MapModel';
import { RoleModel } from '#net/models/RoleModel';
import { on } from '../../server/messages';
import { CALLED_DOG } from '../../world/cast';
import { suits } from '../../world/gear';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { firstSkills } from '../../world/newHero';
import { ofHero } from '../../world/ofHero';
import { dismiss } from '../../world/summons';
import { renewKeys } from '../settings';
import { tellSkills } from '../skills';
import { leaveSchool } from './advancement';
import { strip } from './pieces';
import { tellAwakenings } from './skillAwakening';

const CAREERS = [1, 2, 3];
/** Milliseconds between two changes. */
const COOLDOWN = 3_600_000;

/** How often a hero may still change his career, and from when on. */
const changes = ofHero(() => ({ left: 3, readyAt: 0 }));

function tell(hero: Hero): void {
  const { left, readyAt } = changes(hero);
  // Seconds for the client, rounded up so that the wait doesn't seem over too early; 0 means that
  // he hasn't changed yet.
  const cdEndTime = readyAt ? Math.ceil(hero.world.timeAt(readyAt) / 1000) : 0;
  hero.send(RoleModel, 54, { leftConvertCount: left, cdEndTime });
}
on(RoleModel, 53, tell);

on(RoleModel, 52, (hero, { career }) => {
  const state = changes(hero);
  const { clock } = hero.world;
  if (!CAREERS.includes(career) || career === hero.career) return;
  if (state.left === 0) return hero.warn('剩余转职次数不足！');
  if (clock.now < state.readyAt) return hero.warn('还在冷却中！');
  // A list of its own, since stripping changes what is worn while the loop runs.
  const unfit = [...hero.worn].filter(([, { itemId }]) => !suits(itemRow(itemId)!, { career }));
  // Checked up front: each unfit piece needs a free place once it is taken off.
  if (hero.bag.free < unfit.length) return hero.warn('背包已满');
  state.left--;
  state.readyAt = clock.now + COOLDOWN;
  hero.career = career;
  for (const [slot, item] of unfit) {
    strip(hero, slot);
    hero.bag.put(item);
  }
  hero.skills.clear();
  dismiss(hero, CALLED_DOG);
  hero.skills.set(firstSkills[career]!, 1);
  hero.refresh();
  hero.send(RoleModel, 37, { career, sex: hero.sex });
  tellSkills(hero);
  tellAwakenings(hero);
  renewKeys(hero);
  // Has to follow the new career and the cleared skills, because the points it reports are counted
  // from both.
  leaveSchool(hero);
  hero.send(MapModel, 16, { lid: hero.lid, ...hero.looks });
  hero.place?.renew(hero);
  tell(hero);
});
