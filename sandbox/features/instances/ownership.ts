import { entries, numberAt, numbers } from '#logic/text/joined';
import { BossModel } from '#net/models/BossModel';
import { setting } from '../../content';
import { on } from '../../server/messages';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';

/** The settings: how many ownerships can be bought a day, what each costs, and the maps whose bosses take one. */
const Setting = { LIMIT: 500, PRICES: 501, MAPS: 41731 } as const;
const FREE = 3;

/** How often a hero may still own a boss of the hidden lands today, and how often he has bought that. */
const owned = ofDay(() => ({ affiliationCount: FREE, bugAffiliationCount: 0 }), {
  tell: (hero) => tell(hero),
});
const tell = (hero: Hero): void => hero.send(BossModel, 16, owned(hero));
when('entered', tell);

when('killed', (hero, { isBoss }) => {
  if (!isBoss || !numbers(setting(Setting.MAPS)).includes(hero.place?.id ?? 0)) return;
  owned(hero).affiliationCount = Math.max(0, owned(hero).affiliationCount - 1);
  tell(hero);
});

on(BossModel, 17, (hero) => {
  const count = owned(hero);
  if (count.bugAffiliationCount >= numberAt(setting(Setting.LIMIT), 1)) return hero.warn('购买次数已达上限!');
  if (!hero.pays(entries(setting(Setting.PRICES))[count.bugAffiliationCount] ?? '')) return;
  count.bugAffiliationCount++;
  count.affiliationCount++;
  tell(hero);
});
