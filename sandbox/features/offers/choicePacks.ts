/*
 * Sells packs whose reward is partly the hero's own choice. A request stores the choice by pack
 * id, and the offer reads it when it puts the reward together, so the choice has to be made before
 * the pack is bought. Each week the purchase counts are forgotten, while the choices stay.
 */
import type { RowOf } from '#config/tables';
import { entries } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { hadMonday } from '../../world/days';
import { when } from '../../world/happenings';
import { ofHero } from '../../world/ofHero';
import { activitiesOf, Offers, sells, telling, tellWithGroup } from '../activities/shapes';

const PAGE = 20008;
type Pack = RowOf<'libaozixuan'>[number] & { activityId: number };
/**
 * The copies carry their activity along. Each call makes new objects, so packs are told apart by
 * id.
 */
const packsOf = (activityId: number): Pack[] =>
  (content.tables.libaozixuan[activityId] ?? []).map((row) => ({ ...row, activityId }));
/** The reward chosen for a pack, from 1; the first, if it isn't said. */
const choices = ofHero(() => new Map<number, number>());
const packs = new Offers<Pack>(
  ({ id }) => id,
  ({ id, reward, extraReward, conditions, count }, hero) => {
    // Choices count from 1 and the list from 0: a choice of 2 takes the entry at index 1.
    const chosen = entries(extraReward, '|')[(choices(hero).get(id) ?? 1) - 1];
    return { reward: `${reward}&${chosen}`, condition: conditions, limit: count };
  },
);
const tellChoices = telling(ActivityModel, 249, (hero, activityId) => ({
  buyTimes: packsOf(activityId).map((pack) => ({ key: pack.id, value: packs.count(hero, pack) })),
  selectReward: [...choices(hero)].map(([key, value]) => ({ key, value })),
}));
tellWithGroup(PAGE, tellChoices);
on(ActivityModel, 248, (hero, { activityId, configId, choice }) => {
  const pack = packsOf(activityId).find(({ id }) => id === configId);
  // Only a choice that has an entry is stored; a 0 looks at index -1, finds nothing and is
  // refused.
  if (!pack || !entries(pack.extraReward, '|')[choice - 1]) return hero.warn('没有这项奖励');
  choices(hero).set(configId, choice);
  tellChoices(hero, activityId);
});
sells(
  packs,
  () => Object.keys(content.tables.libaozixuan).flatMap((id) => packsOf(Number(id))),
  ({ recharge }) => recharge,
  (hero, { activityId }) => tellChoices(hero, activityId),
);
// Each week they are sold anew.
when('dawned', (hero, passed) => {
  if (!hadMonday(hero.world, passed)) return;
  for (const activityId of activitiesOf(PAGE)) {
    packs.forget(hero, packsOf(activityId));
    tellChoices(hero, activityId);
  }
});
