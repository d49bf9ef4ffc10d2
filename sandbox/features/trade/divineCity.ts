import { toNumber } from '#logic/text/joined';
import { ShenbingchengModel } from '#net/models/ShenbingchengModel';
import { setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import { ofHero } from '../../world/ofHero';
import { state } from '../activities/shapes';
import { addsDropsFor } from '../gear/bossDrops';
import { sendLeftovers } from '../mail';

/** What buys the privilege of the city of divine weapons, and what it gives a day. */
const Setting = { RECHARGE: 46084, REWARD: 46085 } as const;

/** 1 for bought, and for today's reward taken. */
const privileges = ofHero(() => ({ privilege: 0, reward: 0 }));
const tell = state(ShenbingchengModel, 2, 3, privileges);
/** The type of limits of the bosses who live there. */
const CITY_BOSSES = 4;
addsDropsFor(CITY_BOSSES, (hero) => privileges(hero).privilege === 1);

when('dawned', (hero, days) => {
  const { privilege, reward } = privileges(hero);
  const missed = privilege ? days - reward : 0;
  sendLeftovers(hero, '神兵城特权', Array<string>(missed).fill(setting(Setting.REWARD)).join('&'));
  privileges(hero).reward = 0;
  tell(hero);
});
when('paid', (hero, rechargeId) => {
  if (rechargeId !== toNumber(setting(Setting.RECHARGE)) || privileges(hero).privilege) return;
  privileges(hero).privilege = 1;
  tell(hero);
});

on(ShenbingchengModel, 1, (hero) => {
  const { privilege, reward } = privileges(hero);
  if (!privilege || reward) return hero.warn(privilege ? '今日已领取' : '请先购买特权');
  privileges(hero).reward = 1;
  hero.gainAll(setting(Setting.REWARD));
  tell(hero);
});
