import { entries } from '#logic/text/joined';
import { RoleModel } from '#net/models/RoleModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';

/** Prices that differ from purchase to purchase stand in a list. */
const PRICE_EACH = 2;

/** Drops of bosses that a hero has bought today, by row of `droplimit`. */
const bought = ofHero(() => new Map<number, number>());

const tell = (hero: Hero): void =>
  hero.send(
    RoleModel,
    70,
    Object.values(content.tables.droplimit).map(({ id }) => ({
      configId: id,
      count: 0,
      buyCount: bought(hero).get(id) ?? 0,
    })),
  );
on(RoleModel, 69, tell);

on(RoleModel, 71, (hero, { dropCfgId }) => {
  const row = content.tables.droplimit[dropCfgId];
  const before = bought(hero).get(dropCfgId) ?? 0;
  if (!row || before >= row.buyCount) return hero.warn('今日购买次数已达上限');
  const next = `${before + 1}#`;
  const each = entries(row.buyCost).find((price) => price.startsWith(next));
  if (!hero.pays(row.costType === PRICE_EACH ? (each?.slice(next.length) ?? '') : row.buyCost)) return;
  bought(hero).set(dropCfgId, before + 1);
  tell(hero);
});

// ---- welfare bosses: those that the hero has owned today, and those of which he wants to hear

const reminders = ofHero(() => new Set<number>());
const owned = ofHero(() => ({ fuLiGuiShuCount: 0 }));

const tellReminders = (hero: Hero): void =>
  hero.send(RoleModel, 93, { ...owned(hero), beanList: [], tips: [...reminders(hero)] });
when('killed', (hero, { monsterId }) => {
  if (!content.tables.fuliboss[monsterId]) return;
  owned(hero).fuLiGuiShuCount++;
  tellReminders(hero);
});
on(RoleModel, 92, tellReminders);
on(RoleModel, 91, (hero, { bossCfgId, remind }) => {
  if (remind) reminders(hero).add(bossCfgId);
  else reminders(hero).delete(bossCfgId);
  tellReminders(hero);
});
