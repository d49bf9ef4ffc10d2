/*
 * Takes pieces of gear out of a hero's bag for a reward, each row up to its limit per week. A
 * request passes all checks before the bag is touched; then the item goes, the row is counted and
 * rewarded through `Offers`, and the log and the client are brought up to date.
 */
import type { RowOf } from '#config/tables';
import { itemCounts } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { hadMonday } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { salvage } from '../../world/insets';
import { Offers, telling, tellWithGroup } from './shapes';
import { isInsured } from '../gear/insurance';

type Piece = RowOf<'huishouQuanFu'>;

const pages = [418, 419, 420];

const log = ofHero(() => [] as { name: string; itemId: number; count: number; time: number }[]);
/**
 * A `count` of 0 in the table sets no limit.
 */
const pieces = new Offers<Piece>(
  ({ id }) => id,
  ({ reward, condition, count }) => ({ reward, condition, limit: count || Infinity }),
);

const bean = (hero: Hero, piece: Piece) => ({ recycleCfgId: piece.id, times: pieces.count(hero, piece) });
const tell = telling(ActivityModel, 64, (hero) =>
  Object.values(content.tables.huishouQuanFu).map((piece) => bean(hero, piece)),
);
for (const page of pages) tellWithGroup(page, tell);
/** Every week as much is taken again. */
when('dawned', (hero, passed) => {
  if (!hadMonday(hero.world, passed)) return;
  pieces.forget(hero, Object.values(content.tables.huishouQuanFu));
  tell(hero);
});

/** A piece goes, its reward comes. */
on(ActivityModel, 63, (hero, { configId, lid }) => {
  const piece = content.tables.huishouQuanFu[configId];
  // The client names both the row and the item, so the item must be in the bag and be the one that
  // the row takes.
  const item = hero.bag.find(lid);
  if (!piece || !item || item.itemId !== piece.equipId) return hero.warn('没有可以回收的装备');
  if (isInsured(hero, lid)) return hero.warn('投保中的装备不能回收');
  // Asked before the item goes, because `take` would refuse only when it was already lost.
  const refusal = pieces.why(hero, piece);
  if (refusal) return hero.warn(refusal);
  // Its place in the bag is free for the reward.
  hero.bag.takeFrom(item, 1);
  salvage(hero, item);
  pieces.take(hero, piece);
  const rewards = itemCounts(piece.reward);
  // Each reward gets its own entry, with the newest exchange in front.
  log(hero).unshift(...rewards.map((reward) => ({ name: hero.name, time: hero.world.seconds(), ...reward })));
  // Only the row that changed is sent; message 64 carries them all.
  hero.send(ActivityModel, 66, bean(hero, piece));
});

on(ActivityModel, 67, (hero) => hero.send(ActivityModel, 72, log(hero)));
