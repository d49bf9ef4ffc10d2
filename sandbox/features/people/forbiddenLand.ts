/** The forbidden land: whoever is there hears how many monsters and bosses are left. */
import { WudichengjindiModel } from '#net/models/WudichengjindiModel';
import { on } from '../../server/messages';
import { isRunning } from '../../world/calendar';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import type { Place } from '../../world/Place';
import { doors } from '../instances/fields';
import { visit } from '../instances/visits';

const MAP = 180003;
/** The row of `dailyActivityTime` that says when it is open. */
const HOURS = 19;

function tell(hero: Hero): void {
  if (hero.place?.id !== MAP) return;
  const alive = hero.place.lairs.filter(({ lives }) => lives);
  const bossCount = alive.filter(({ isBoss }) => isBoss).length;
  hero.send(WudichengjindiModel, 2, { bossCount, monsterCount: alive.length - bossCount });
}

when('arrived', tell);
function tellAll(place: Place | undefined): void {
  if (place?.id === MAP) for (const hero of place.heroes()) tell(hero);
}
when('killed', ({ place }) => tellAll(place));
when('returned', ({ place }) => tellAll(place));

function enter(hero: Hero): void {
  if (isRunning(hero.world, HOURS)) visit(hero, MAP);
  else hero.warn('活动未开启');
}
on(WudichengjindiModel, 1, enter);
doors.set(MAP, enter);
