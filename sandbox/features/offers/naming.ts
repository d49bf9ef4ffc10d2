/** The right to name the server: who has paid most since it was last given has it. */
import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { knownHeroes } from '../../world/known';
import { Walker } from '../../world/Walker';
import type { World } from '../../world/World';
import { runs } from '../activities/running';
import { gives, Offers, state } from '../activities/shapes';
import { sendLeftovers } from '../mail';
import { paid } from '../orders';
import { openedAt } from '../../world/days';

/** The activity of a young server, and that of the first days of each month. */
const [FIRST, MONTHLY] = [180001, 180002];
const YOUNG = 15 * 86_400_000;
const RESET_DAY = 4;

/** When the present title could first be given: each month, once the server isn't young any more. */
export function namingRound(world: World): number {
  const today = new Date(world.timeAt());
  const dayOfMonth = (day: number) => new Date(today.getFullYear(), today.getMonth(), day).getTime();
  return openedAt(world) + YOUNG < dayOfMonth(RESET_DAY) ? dayOfMonth(1) : 0;
}
const activityNow = (world: World): number => (namingRound(world) ? MONTHLY : FIRST);

const rounds = ofHero(({ world }) => ({ round: namingRound(world), before: 0 }));
const paidInRound = (hero: Hero): number => paid(hero).yuan - rounds(hero).before;
/** The yuan that count for the title. Who hasn't been here since the last round has paid for that one. */
export const paidForNaming = (hero: Hero): number =>
  rounds(hero).round === namingRound(hero.world) ? paidInRound(hero) : 0;

const gifts = new Offers<RowOf<'guanming'>>(
  () => 'naming',
  ({ reward, condition }, hero) => ({ reward, isReached: paidInRound(hero) >= condition }),
);
const rows = ({ world }: Hero) => {
  const row = content.tables.guanming[activityNow(world)];
  return row ? [row] : [];
};

export const mayName = (hero: Hero): boolean => {
  const yuan = paidForNaming(hero);
  return yuan > 0 && knownHeroes(hero.world).every((one) => paidForNaming(one) <= yuan);
};

const tell = state(ActivityModel, 331, 332, (hero) => ({
  hasGuanMingPower: mayName(hero),
  required: gifts.had(hero, rows(hero)).length > 0,
  rechargeProgress: paidForNaming(hero),
}));
gives(
  ActivityModel,
  330,
  gifts,
  () => content.tables.guanming[FIRST],
  (hero) => tell(hero),
);
when('paid', (hero) => tell(hero));
// He takes part from now on.
when('entered', (hero) => void rounds(hero));

when('dawned', (hero) => {
  if (hero instanceof Walker) return;
  const round = namingRound(hero.world);
  const isNew = rounds(hero).round !== round;
  if (isNew || !runs(hero, activityNow(hero.world)))
    sendLeftovers(hero, '区服冠名', gifts.collect(hero, rows(hero)));
  if (!isNew) return;
  gifts.forget(hero, rows(hero));
  Object.assign(rounds(hero), { round, before: paid(hero).yuan });
  tell(hero);
});
