import { ActivityModel } from '#net/models/ActivityModel';
import { on } from '../../server/messages';

/** Requests of activities that are over for good: no page has them any more. */
const closed = [
  127, 129, 130, 132, 133, 137, 143, 145, 148, 154, 155, 156, 158, 160, 161, 168, 171, 172, 175, 176, 178,
  179, 180, 182, 189, 252, 254, 255, 257, 258,
] as const;
for (const request of closed) on(ActivityModel, request, (hero) => hero.warn('活动已结束'));
