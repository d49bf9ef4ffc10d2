/*
 * Keeps a hero's artifact level, sold one step at a time, and its daily reward. The level and the
 * claimed flag live in the record that artifacts(hero) returns; each handler that changes it ends
 * by sending the list again.
 */
import { FakevipModel } from '#net/models/FakevipModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { artifactOf, artifacts } from '../../world/artifacts';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { tellOwnership } from '../instances/ownership';
import { sendLeftovers } from '../mail';

function tell(hero: Hero): void {
  const { level: reached, isRewarded } = artifacts(hero);
  const levels = Object.values(content.tables.killVip).filter(({ level }) => level > 0);
  const fakeVipList = levels.map(({ level }) => ({
    level,
    isReceivePrize: Number(level <= reached),
    dayReward: Number(level === reached && isRewarded),
  }));
  hero.send(FakevipModel, 2, { fakeVipList });
}
when('entered', tell);
when('dawned', (hero) => {
  // This has to come before the flag is cleared, or those who had already claimed would get the
  // reward twice.
  if (!artifacts(hero).isRewarded) sendLeftovers(hero, '法器', artifactOf(hero)?.dayReward ?? '');
  artifacts(hero).isRewarded = false;
  tell(hero);
});

on(FakevipModel, 8, (hero, { level }) => {
  const row = content.tables.killVip[level];
  if (!row || level !== artifacts(hero).level + 1) return hero.warn('请先激活上一级');
  if (!hero.pays(row.store, row.showCondition)) return;
  // The claimed flag stays as it is: whoever claimed at level 2 and then buys level 3 gets level
  // 3's reward after the next dawn.
  artifacts(hero).level = level;
  hero.refresh();
  tell(hero);
  tellOwnership(hero);
});

on(FakevipModel, 9, (hero) => {
  const { level, isRewarded } = artifacts(hero);
  const row = content.tables.killVip[level];
  if (!row || isRewarded) return hero.warn('今日已领取');
  artifacts(hero).isRewarded = true;
  hero.gainAll(row.dayReward);
  tell(hero);
});
