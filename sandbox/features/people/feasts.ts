/** Hours of the day at which monsters carry something more, as the calendar says. */
import { entries, numbers } from '#logic/text/joined';
import { content } from '../../content';
import { eventWords, isRunning } from '../../world/calendar';
import { when } from '../../world/happenings';
import { leavesMore } from '../../world/loot';

const SHARE = 0.2;
/** Rows of `dailyActivityShow` with the maps where they take place. One is for the boss alone. */
const feasts = [
  { event: 11, mapId: 1002 },
  { event: 12, mapId: 1002, isForBoss: true },
  { event: 13, mapId: 1004 },
] as const satisfies readonly { event: number; mapId: number; isForBoss?: boolean }[];

leavesMore(({ world }, monster) =>
  feasts.flatMap((feast) => {
    const isMeant = feast.mapId === monster.place?.id && (monster.isBoss || !('isForBoss' in feast));
    if (!isMeant || monster.isPlant || !isRunning(world, feast.event)) return [];
    if (!monster.isBoss && !world.chance(SHARE)) return [];
    const gifts = entries(content.tables.dailyActivityShow[feast.event]?.showReward, '&');
    const [itemId = 0, count = 1] = numbers(world.pick(gifts));
    return [[itemId, count] as [number, number]];
  }),
);

when('over', (world, eventId) => {
  const feast = feasts.find(({ event }) => event === eventId);
  for (const hero of world.places.get(feast?.mapId ?? 0)?.heroes() ?? [])
    hero.inform(`${eventWords(eventId)[0]}结束了，下次再来。`);
});
