import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { toNumber } from '#logic/text/joined';
import { MingyunzhilunModel } from '#net/models/MingyunzhilunModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { activityOf, draw, Offers } from '../activities/shapes';
import { yuanToday } from '../orders';
import { store } from './huntWarehouse';

const PAGE = 20005;
/** Yuan that earn a spin, and the most spins. */
const Setting = { YUAN: 43165, MOST: 43166 } as const;

/** Those made today, and those that earlier days have left. */
const spins = ofHero(() => ({ used: 0, kept: 0 }));
function earned(hero: Hero): number {
  const today = Math.floor(yuanToday(hero) / toNumber(setting(Setting.YUAN)));
  return Math.min(toNumber(setting(Setting.MOST)), spins(hero).kept + today);
}

const sureRows = () => inOrder(content.tables.zhuanpanbaodi[activityOf(PAGE)]);
const sure = new Offers<RowOf<'zhuanpanbaodi'>[number]>(
  ({ id }) => id,
  ({ times, item }, hero) => ({ reward: item, isReached: spins(hero).used >= times }),
).daily({ of: '命运之轮', rows: sureRows });
when('dawning', (hero) => {
  spins(hero).kept = earned(hero) - spins(hero).used;
  spins(hero).used = 0;
});
when('dawned', (hero) => tell(hero));

function tell(hero: Hero): void {
  hero.send(MingyunzhilunModel, 1, {
    totalCount: earned(hero),
    usedCount: spins(hero).used,
    rewardList: sure.had(hero, sureRows()).map(({ id }) => id),
  });
}
when('entered', tell);
when('paid', tell);

on(MingyunzhilunModel, 2, (hero, { activityId, spins: wanted }) => {
  const prizes = inOrder(content.tables.fuliwheel[activityId]);
  const isOffered = activityId === activityOf(PAGE) && (wanted === 1 || wanted === 10);
  if (!isOffered || earned(hero) - spins(hero).used < wanted) return hero.warn('抽奖次数不足');
  spins(hero).used += wanted;
  const won = Array.from({ length: wanted }, () => itemCounts(draw(hero.world, prizes)?.item)).flat();
  store(hero, won);
  hero.send(MingyunzhilunModel, 3, won);
  tell(hero);
});

on(MingyunzhilunModel, 4, (hero, { rewardId }) => {
  const row = sureRows().find(({ id }) => id === rewardId);
  if (sure.take(hero, row)) tell(hero);
});
