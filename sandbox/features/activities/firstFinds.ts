import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { gives, Offers, telling } from './shapes';

type Piece = RowOf<'huishouQuanFu'>;

/** Finds are rewarded: the first of the whole server, and everybody's own. */
const Finds = { SERVER: 419, OWN: 455 } as const;
const FINDERS = 3;

const piecesOf = (activityId: number) => rowsWith(content.tables.huishouQuanFu, 'activityId', activityId);

const found = ofHero(() => new Set<number>());
const own = new Offers<Piece>(
  ({ id }) => id,
  ({ reward, condition, equipId }, hero) => ({
    reward,
    condition,
    isReached: found(hero).has(equipId),
  }),
  (piece) => piecesOf(Finds.OWN)[0] === piece,
);

const tellOwn = telling(ActivityModel, 192, (hero) => ({
  activityID: Finds.OWN,
  rewards: piecesOf(Finds.OWN).map((piece) => ({ cfgId: piece.id, state: own.state(hero, piece) })),
}));
const tellServer = telling(ActivityModel, 65, ({ world }) =>
  piecesOf(Finds.SERVER).map(({ id, equipId }) => {
    const finders = [...world.heroes].filter((one) => found(one).has(equipId));
    return { recycleCfgId: id, status: 0, playNames: finders.slice(0, FINDERS).map(({ name }) => name) };
  }),
);

function tell(hero: Hero): void {
  tellOwn(hero);
  tellServer(hero);
}
when('entered', tell);
when('gained', (hero, itemId) => {
  const isRewarded = Object.values(content.tables.huishouQuanFu).some(({ equipId }) => equipId === itemId);
  if (!isRewarded || found(hero).has(itemId)) return;
  found(hero).add(itemId);
  tell(hero);
});

gives(ActivityModel, 193, own, ({ configId }) => piecesOf(Finds.OWN).find(({ id }) => id === configId), tell);
on(ActivityModel, 194, (hero) => {
  if (own.takeAll(hero, piecesOf(Finds.OWN))) tell(hero);
});
