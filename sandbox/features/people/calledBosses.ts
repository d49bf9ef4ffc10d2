import { numbers } from '#logic/text/joined';
import { ChatModel } from '#net/models/ChatModel';
import { NpcModel } from '#net/models/NpcModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import type { Hero } from '../../world/Hero';
import { spawn } from '../../world/Lair';
import type { Monster } from '../../world/Monster';
import { ofHero } from '../../world/ofHero';

/** The announcement that invites the others. */
const CALLED = 3939;

/** The boss that a hero has called. */
const called = ofHero((): { boss?: Monster } => ({}));

/** An NPC calls the boss of a row of `bossTiaoZhan`, one at a time. */
on(NpcModel, 1, (hero: Hero, { bossRowId }) => {
  const row = content.tables.bossTiaoZhan[bossRowId];
  const [monsterId = 0] = numbers(row?.showid);
  const { place, x, y } = hero;
  if (!row || !content.tables.monster[monsterId] || !place) return hero.warn('它不肯出来');
  const reason = missing(hero, row.conditionTab);
  if (reason) return hero.warn(reason);
  const { boss } = called(hero);
  if (boss && !boss.isDead && boss.place) return hero.warn(`${boss.name}还没倒下呢`);
  if (place.isSafe(x, y)) return hero.warn('城里不许叫怪物');
  const monster = spawn(place, monsterId, { x, y, range: 4 });
  called(hero).boss = monster;
  const parts = [CALLED, hero.name, place.row.name, monster.name];
  for (const other of hero.world.heroes) other.send(ChatModel, 8, parts.map(String));
});
