import { Global } from '#logic/globals';
import { entries, lists, numberAt } from '#logic/text/joined';
import { BossModel } from '#net/models/BossModel';
import { setting } from '../../content';
import { on } from '../../server/messages';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { holdsBack } from '../../world/loot';
import type { Monster } from '../../world/Monster';
import { paidTries } from '../../world/paidTries';
import { artifactOf } from '../../world/artifacts';

/** The settings: how many ownerships can be bought a day, and what each costs. */
const Setting = { LIMIT: 500, PRICES: 501 } as const;
const FREE = 3;

/** How often a hero has owned a boss of the hidden lands today, and how often he has bought that. */
const owned = ofDay(() => ({ used: 0, bought: 0 }), {
  end: (hero, { bought }) => paid.endDay(hero, { bought, left: leftOf(hero) }),
  tell: (hero) => tellOwnership(hero),
});
const paid = paidTries();

/** Artifacts let him own more. */
function leftOf(hero: Hero): number {
  const { used, bought } = owned(hero);
  const more = artifactOf(hero)?.bosstimes ?? 0;
  return Math.max(0, FREE + more + bought + paid.of(hero) - used);
}

export const tellOwnership = (hero: Hero): void =>
  hero.send(BossModel, 16, {
    affiliationCount: leftOf(hero),
    bugAffiliationCount: owned(hero).bought,
  });
when('entered', tellOwnership);

const isCounted = ({ isBoss, place }: Monster): boolean =>
  isBoss && lists(setting(Global.OWNED_BOSSES), place?.id ?? 0);

holdsBack((hero, monster) => isCounted(monster) && leftOf(hero) === 0);
when('killed', (hero, monster) => {
  if (!isCounted(monster)) return;
  if (leftOf(hero) > 0) owned(hero).used++;
  tellOwnership(hero);
});

on(BossModel, 17, (hero) => {
  const today = owned(hero);
  if (today.bought >= numberAt(setting(Setting.LIMIT), 1)) return hero.warn('购买次数已达上限!');
  if (!hero.pays(entries(setting(Setting.PRICES))[today.bought] ?? '')) return;
  today.bought++;
  tellOwnership(hero);
});
