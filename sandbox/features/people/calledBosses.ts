import { numbers } from '#logic/text/joined';
import { NpcModel } from '#net/models/NpcModel';
import { PlayModel } from '#net/models/PlayModel';
import type { Cell } from '#scene/map/MapGrid';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { GuildEvent } from '../../world/Guild';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { spawn } from '../../world/Lair';
import type { Monster } from '../../world/Monster';
import { ofHero } from '../../world/ofHero';
import { proclaim } from '../../world/say';
import { tellMembers } from './guildNews';

/** The announcement that invites the others. */
const CALLED = 3939;

/** The boss that a hero has called, and who was asked to come. */
const called = ofHero((): { boss?: Monster; asked: Hero[] } => ({ asked: [] }));

const EARSHOT = 16;

/** The nearest ground on which a hero may fight. */
function wildNear({ place, x, y }: Hero): Cell | undefined {
  const steps = Array.from({ length: 2 * EARSHOT + 1 }, (_, i) => i - EARSHOT);
  return steps
    .flatMap((dx) => steps.map((dy): Cell => [dx, dy]))
    .toSorted(([a, b], [c, d]) => Math.hypot(a, b) - Math.hypot(c, d))
    .map(([dx, dy]): Cell => [x + dx, y + dy])
    .find(
      (cell) =>
        place?.isFree(...cell) && !place.isSafe(...cell) && place.grid.nearestReachable([x, y], cell, 0),
    );
}

/** An NPC calls the boss of a row of `bossTiaoZhan`, one at a time. The caller's companions are asked to come. */
on(NpcModel, 1, (hero: Hero, { bossRowId }) => {
  const row = content.tables.bossTiaoZhan[bossRowId];
  const [monsterId = 0] = numbers(row?.showid);
  const { place } = hero;
  if (!row || !content.tables.monster[monsterId] || !place) return hero.warn('它不肯出来');
  const reason = missing(hero, row.conditionTab);
  if (reason) return hero.warn(reason);
  const { boss } = called(hero);
  if (boss && !boss.isDead && boss.place) return hero.warn(`${boss.name}还没倒下呢`);
  const [x, y] = wildNear(hero) ?? [];
  if (x === undefined || y === undefined) return hero.warn('城里不许叫怪物');
  const monster = spawn(place, monsterId, { x, y, range: 0 });
  proclaim(hero.world.heroes, CALLED, hero.name, place.row.name, monster.name);
  const companions = new Set([...(hero.team?.members ?? []), ...(hero.guild?.members.keys() ?? [])]);
  const asked = [...companions].filter((other) => other.place !== place);
  for (const other of asked) other.send(PlayModel, 34, { mapId: place.id, monsterId });
  Object.assign(called(hero), { boss: monster, asked });
});

/** The guild of who has called it hears that it is done, and so does whoever still thinks about coming. */
when('killed', ({ world }, monster) => {
  const caller = [...world.heroes].find((hero) => called(hero).boss === monster);
  if (!caller) return;
  for (const other of called(caller).asked)
    if (other.place !== monster.place) other.inform(`${monster.name}已经倒下，不用赶来了`);
  delete called(caller).boss;
  if (!caller.guild) return;
  caller.guild.note(caller, { announceId: GuildEvent.BOSS_FELL });
  tellMembers(caller.guild);
});
