import { entries, lists, numbers } from '#logic/text/joined';
import { itemCounts } from '#logic/text/items';
import { RoleModel } from '#net/models/RoleModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { holdsBack } from '../../world/loot';
import type { Monster } from '../../world/Monster';
import { ofHero } from '../../world/ofHero';

/** Prices that differ from purchase to purchase stand in a list. */
const PRICE_EACH = 2;

/** What a hero has taken and bought today, by row of `droplimit`. */
const today = ofDay(() => ({ taken: new Map<number, number>(), bought: new Map<number, number>() }), {
  tell: (hero) => tell(hero),
});

const tell = (hero: Hero): void =>
  hero.send(
    RoleModel,
    70,
    Object.values(content.tables.droplimit).map(({ id }) => ({
      configId: id,
      count: today(hero).taken.get(id) ?? 0,
      buyCount: today(hero).bought.get(id) ?? 0,
    })),
  );
on(RoleModel, 69, tell);

export function takeDrop(hero: Hero, limitId: number): void {
  today(hero).taken.set(limitId, (today(hero).taken.get(limitId) ?? 0) + 1);
  tell(hero);
}

/** The row that limits what a boss leaves to a hero; 0 for none. */
const limitOf = ({ place, monsterId }: Monster): number =>
  Object.values(content.tables.bossTiaoZhan).find(
    ({ showid, mapid }) => lists(showid, monsterId) && lists(mapid, place?.id ?? 0),
  )?.dropid ?? 0;

/** Conditions that a hero meets add to what he may take. */
function isUsedUp(hero: Hero, limitId: number): boolean {
  const { freeCount = 0, conditionCount = '' } = content.tables.droplimit[limitId] ?? {};
  const added = entries(conditionCount, '|').map((entry) => {
    const [condition = 0, count = 0] = numbers(entry);
    return missing(hero, String(condition)) ? 0 : count;
  });
  const all = added.reduce((sum, count) => sum + count, freeCount + (today(hero).bought.get(limitId) ?? 0));
  return (today(hero).taken.get(limitId) ?? 0) >= all;
}

holdsBack((hero, monster) => {
  const limitId = limitOf(monster);
  return limitId > 0 && isUsedUp(hero, limitId);
});
when('killed', (hero, monster) => {
  const limitId = limitOf(monster);
  if (limitId > 0 && !isUsedUp(hero, limitId)) takeDrop(hero, limitId);
});

on(RoleModel, 71, (hero, { dropCfgId }) => {
  const row = content.tables.droplimit[dropCfgId];
  const before = today(hero).bought.get(dropCfgId) ?? 0;
  if (!row || before >= row.buyCount) return hero.warn('今日购买次数已达上限');
  const next = `${before + 1}#`;
  const each = entries(row.buyCost).find((price) => price.startsWith(next));
  if (!hero.pays(row.costType === PRICE_EACH ? (each?.slice(next.length) ?? '') : row.buyCost)) return;
  today(hero).bought.set(dropCfgId, before + 1);
  tell(hero);
});

// ---- welfare bosses: those that the hero has owned today, and those of which he wants to hear

const reminders = ofHero(() => new Set<number>());
const owned = ofDay(() => ({ fuLiGuiShuCount: 0 }), { tell: (hero) => tellReminders(hero) });

const tellReminders = (hero: Hero): void =>
  hero.send(RoleModel, 93, { ...owned(hero), beanList: [], tips: [...reminders(hero)] });
when('killed', (hero, { monsterId }) => {
  const row = content.tables.fuliboss[monsterId];
  if (!row) return;
  owned(hero).fuLiGuiShuCount++;
  hero.gainAll(row.max);
  hero.send(RoleModel, 90, itemCounts(row.max));
  tellReminders(hero);
});
on(RoleModel, 92, tellReminders);
on(RoleModel, 91, (hero, { bossCfgId, remind }) => {
  if (remind) reminders(hero).add(bossCfgId);
  else reminders(hero).delete(bossCfgId);
  tellReminders(hero);
});
