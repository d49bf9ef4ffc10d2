import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { toNumber } from '#logic/text/joined';
import { TreasuremapModel } from '#net/models/TreasuremapModel';
import { content } from '../../content';
import { ofDay } from '../../world/days';
import { happened, when } from '../../world/happenings';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { Npc } from '../../world/Npc';
import { ofHero } from '../../world/ofHero';
import { onUse, openBox } from '../../world/useItem';
import { TREASURE_MAP } from '../tasks';
import { gives, Offers, sells } from '../activities/shapes';
import { someOf } from './shelves';
import { whyTooMany } from './once';

/** How many maps can be followed in a day. */
const DAILY = 10;
/** The destinations near which treasures lie. */
const PLACES = [1201, 1202, 1203, 1205, 1206];
const RANGE = 12;
const REACH = 4;
/** How often a pedlar comes to a hole, who he is and how long he stays. */
const DRAWN = 0.3;
const PEDLAR = 2022;
const STAYS = 300_000;

interface Spot {
  /** Better maps lead to more than one. */
  chests: number;
  itemId: number;
  deliverId: number;
  mapId: number;
  x: number;
  y: number;
}
const maps = ofHero((): { used: number; spot?: Spot } => ({ used: 0 }));
const tellLeft = (hero: Hero): void => hero.send(TreasuremapModel, 4, DAILY - maps(hero).used);
function tellSpot(hero: Hero): void {
  const { spot } = maps(hero);
  if (spot) hero.send(TreasuremapModel, 2, { deliverId: spot.deliverId, x: spot.x, y: spot.y });
}
when('entered', (hero) => {
  tellLeft(hero);
  tellSpot(hero);
});
when('dawned', (hero) => {
  maps(hero).used = 0;
  tellLeft(hero);
});

onUse(TREASURE_MAP, (hero, row) => {
  const { world } = hero;
  // Another map would lead away from what still lies there.
  if (maps(hero).spot) {
    hero.warn('上一张图的宝还没挖，先去挖了它');
    tellSpot(hero);
    return 0;
  }
  const deliverId = world.pick(PLACES);
  const to = content.tables.deliver[deliverId];
  const place = to && world.places.get(to.toMapId);
  if (maps(hero).used >= DAILY || !place) {
    hero.warn('今日藏宝图次数已用完');
    return 0;
  }
  const [x, y] = place.somewhere(to.x ?? 0, to.y ?? 0, RANGE);
  const chests = toNumber(row[ItemColumn.useParam]) || 1;
  maps(hero).spot = { chests, itemId: row[ItemColumn.id], deliverId, mapId: place.id, x, y };
  maps(hero).used++;
  tellLeft(hero);
  tellSpot(hero);
  return 1;
});

/** Digs out what the hero's map has led him to. Says whether he stands there. */
export function digTreasure(hero: Hero): boolean {
  const { spot } = maps(hero);
  if (!spot || hero.place?.id !== spot.mapId || hero.distance(spot) > REACH) return false;
  delete maps(hero).spot;
  happened('unearthed', hero, spot.itemId);
  const finds = Array.from({ length: spot.chests }, () => hero.world.pick(inOrder(content.tables.cangbaotu)));
  hero.send(
    TreasuremapModel,
    3,
    finds.flatMap(({ param }) => openBox(hero, toNumber(param))),
  );
  if (hero.world.chance(DRAWN)) bringPedlar(hero);
  return true;
}

/** A pedlar has heard the spade, and sets up his stall beside the hole for a while. */
function bringPedlar(hero: Hero): void {
  const { world, place, lid, name } = hero;
  if (!place) return;
  const [x, y] = place.somewhere(hero.x, hero.y, 2);
  const npc = new Npc({ id: PEDLAR, npcId: PEDLAR, mapid: place.id, x, y, dir: 4, condition: '' });
  place.add(npc, x, y);
  world.clock.after(STAYS, () => place.remove(npc));
  const at = { mapCfgId: place.id, x, y };
  hero.send(TreasuremapModel, 8, { rid: lid, name, npcCfgId: PEDLAR, npcId: npc.lid, ...at });
  hero.inform(`${content.tables.npc[PEDLAR]?.name}闻声赶来，摆开了货摊`);
}

// ---- the mystery shop: a few things a day, each once

const OFFERS = 6;
type Goods = RowOf<'shenMiStore'>;

const stalls = ofDay(({ world }) => ({ goods: someOf(world, inOrder(content.tables.shenMiStore), OFFERS) }), {
  tell: (hero) => tellStall(hero),
});
const sold = new Offers<Goods>(
  ({ id }) => id,
  ({ id, itemId, moneyType, price, rmb }, hero) => ({
    reward: itemId,
    price: rmb ? '' : `${moneyType}#${price}`,
    isReached: stalls(hero).goods.some((one) => one.id === id),
    refusal: whyTooMany(hero, itemId),
  }),
).daily();

function tellStall(hero: Hero): void {
  const { goods } = stalls(hero);
  hero.send(TreasuremapModel, 7, {
    randomCfgId: goods.map(({ id }) => id),
    buyItem: sold.had(hero, goods).map(({ id }) => id),
  });
}
on(TreasuremapModel, 6, tellStall);

const goodsFor = (isMoney: boolean): Goods[] =>
  inOrder(content.tables.shenMiStore).filter(({ rmb }) => !!rmb === isMoney);
gives(
  TreasuremapModel,
  5,
  sold,
  ({ storeId }) => goodsFor(false).find(({ id }) => id === storeId),
  tellStall,
);
sells(
  sold,
  () => goodsFor(true),
  ({ rmb }) => rmb,
  tellStall,
);
