/** Bosses whose fall an event of the day is about. */
import { cm, gd } from '#registry';
import { numbers } from '../text/joined';
import { isRunning } from '../time/dailyEvents';
import { bossAt } from './bosses';
import { rewardsLeft } from './bossRewards';

/** The boss to whom an event leads, if he still leaves the hero something today. */
function bossOf(id: number): { boss: number; mapId: number } | undefined {
  const [, door = 0] = numbers(cm.dailyActivityShow[id]?.links);
  const mapId = cm.deliver[door]?.toMapId ?? 0;
  const boss = bossAt(door);
  return boss > 0 && (rewardsLeft(mapId, boss) ?? 0) > 0 ? { boss, mapId } : undefined;
}

/** His rewards are counted by the day: who comes before the event has none left for it. */
export const isTooEarly = (id: number): boolean => !isRunning(id) && !!bossOf(id);

/** An event is on that is about a boss of this map: there is more to be had from him. */
export const isFeasted = (boss: number): boolean =>
  Object.values(cm.dailyActivityShow).some(({ activityId: id }) => {
    const host = isRunning(id) ? bossOf(id) : undefined;
    return host?.boss === boss && host.mapId === gd.map.curMapId;
  });
