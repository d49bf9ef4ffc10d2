/*
 * Lets heroes into a single map while its event is running and holds a contest of points and kills
 * there. The contest keeps the scores; `tell` sends a hero his own together with both rankings, on
 * request and on arrival. The best of either ranking are handed on for prizes by place, and
 * claimed rewards go back to the same contest.
 */
import { DiyuzhiluModel } from '#net/models/DiyuzhiluModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { isRunning } from '../../world/calendar';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { contest } from './contest';
import { paysPlaces } from '../podium';
import { visit } from './visits';

/** The road to hell: its map, the event of the day, and the rows that reward the slaying of heroes. */
const ROAD = 180002;
const EVENT = 18;
const KILLS = 3;
/** Those that reward places. */
const Places = { SCORE: 1, KILLS: 2 } as const;

const road = contest((mapId) => mapId === ROAD, tell, {
  name: '地狱之路',
  rows: () => Object.values(content.tables.diyuReward[KILLS] ?? {}),
});

paysPlaces((world) => [
  {
    title: '地狱之路积分榜',
    ranked: road.best(world),
    // Places count from 1 and rows from 0, so place 1 reads row 0; a place beyond the rows has no
    // prize.
    prizeOf: (place) => content.tables.diyuReward[Places.SCORE]?.[place - 1]?.reward,
  },
  {
    title: '地狱之路击杀榜',
    ranked: road.best(world, 'kills'),
    prizeOf: (place) => content.tables.diyuReward[Places.KILLS]?.[place - 1]?.reward,
  },
]);

function tell(hero: Hero): void {
  hero.send(DiyuzhiluModel, 4, road.scores(hero));
  hero.send(DiyuzhiluModel, 6, {
    jiFenRank: road.ranking(hero, 'jiFen'),
    killRank: road.ranking(hero, 'killCount'),
  });
}
on(DiyuzhiluModel, 3, tell);
on(DiyuzhiluModel, 5, tell);
when('arrived', (hero) => {
  if (hero.place?.id === ROAD) tell(hero);
});

on(DiyuzhiluModel, 1, (hero) => {
  if (isRunning(hero.world, EVENT)) visit(hero, ROAD);
  else hero.warn('活动未开启');
});

on(DiyuzhiluModel, 2, (hero, { rewardId }) => road.claim(hero, rewardId));
