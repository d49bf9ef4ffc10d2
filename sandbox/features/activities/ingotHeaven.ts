import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import { ofHero } from '../../world/ofHero';
import { enterInstance } from '../instances/entries';
import { state } from './shapes';

/** The heaven that a hero has opened with a ticket: it stands until its time or its boss is over. */
const heavens = ofHero(() => ({ cid: 0, mapCreateTime: 0 }));

const tell = state(ActivityModel, 221, 222, (hero) => heavens(hero));

function enter(hero: Hero): void {
  const heaven = heavens(hero);
  const row = content.tables.heaven[heaven.cid];
  const seconds = row ? heaven.mapCreateTime + row.mapExist - hero.world.seconds() : 0;
  if (!row || seconds <= 0) return hero.warn('元宝天堂已经关闭');
  // Who is there already doesn't get a fresh boss.
  if (hero.place instanceof Instance && hero.place.rules.id === row.id && !hero.place.isOver) return;
  enterInstance(hero, row.id, {
    seconds,
    won(winner) {
      winner.gainAll(row.zonesRate);
      heaven.mapCreateTime = 0;
      tell(winner);
    },
  });
}
on(ActivityModel, 220, enter);

on(ActivityModel, 219, (hero, { configId }) => {
  const row = content.tables.heaven[configId];
  if (!row) return hero.warn('没有这个天堂');
  const { cid, mapCreateTime } = heavens(hero);
  const end = mapCreateTime + (content.tables.heaven[cid]?.mapExist ?? 0);
  // Another ticket would only take its boss away.
  if (hero.world.seconds() < end) return enter(hero);
  if (!hero.pays(`${row.useItem}#1`, row.conditions)) return;
  Object.assign(heavens(hero), { cid: row.id, mapCreateTime: hero.world.seconds() });
  tell(hero);
  enter(hero);
});
