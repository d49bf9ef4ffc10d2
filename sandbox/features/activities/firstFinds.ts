/*
 * Rewards heroes for the first time they gain a listed piece, both on a page of their own and in a
 * race across the world. A gain is noted in the hero's set of finds, which opens his own offer;
 * the same gain may put his name on the world's list and send him mail. Own rewards wait to be
 * claimed, singly or all at once.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofEach, ofHero } from '../../world/ofHero';
import type { World } from '../../world/World';
import { sendMail } from '../mail';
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
/** Who has found each piece, the first before the others. */
const finders = ofEach((_world: World) => new Map<number, string[]>());
const findersOf = ({ world }: Hero, equipId: number): string[] => finders(world).get(equipId) ?? [];
const tellServer = telling(ActivityModel, 65, (hero) =>
  piecesOf(Finds.SERVER).map(({ id, equipId }) => ({
    recycleCfgId: id,
    status: 0,
    playNames: findersOf(hero, equipId),
  })),
);
/** The first of the server are named for ever, and thanked by mail. */
function name(hero: Hero, equipId: number): void {
  const piece = piecesOf(Finds.SERVER).find((one) => one.equipId === equipId);
  const before = findersOf(hero, equipId);
  // The limit of three also keeps the index into '一二三' below within its characters: 0, 1 or 2
  // earlier finders give 一, 二 or 三.
  if (!piece || before.length >= FINDERS) return;
  finders(hero.world).set(equipId, [...before, hero.name]);
  // Here `found` and `content` are local texts that hide the module's own.
  const found = itemRow(equipId)?.[ItemColumn.name] ?? '';
  const content = `全服第${'一二三'[before.length]}个找到“${found}”的人是您，名字已经刻上去了。`;
  sendMail(hero, { title: '首爆大奖', content, items: piece.reward });
  // The list is shared, so all heroes of the world get it again, not only the finder.
  for (const other of hero.world.heroes) tellServer(other);
}

function tell(hero: Hero): void {
  tellOwn(hero);
  tellServer(hero);
}
when('entered', tell);
when('gained', (hero, itemId, _, from) => {
  if (from) return;
  const isRewarded = Object.values(content.tables.huishouQuanFu).some(({ equipId }) => equipId === itemId);
  if (!isRewarded || found(hero).has(itemId)) return;
  // Noted before the naming, so a second gain of the item stops above and can't name the hero
  // twice for one piece.
  found(hero).add(itemId);
  name(hero, itemId);
  tell(hero);
});

gives(ActivityModel, 193, own, ({ configId }) => piecesOf(Finds.OWN).find(({ id }) => id === configId), tell);
on(ActivityModel, 194, (hero) => {
  if (own.takeAll(hero, piecesOf(Finds.OWN))) tell(hero);
});
