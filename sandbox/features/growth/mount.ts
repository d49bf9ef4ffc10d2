import { ItemColumn } from '#config/rows/item';
import { entries, numberAt } from '#logic/text/joined';
import { ZuoqiModel } from '#net/models/ZuoqiModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { onUse } from '../../world/useItem';
import { sellsForGood } from '../activities/shapes';
import { giveLook, hideLook } from './looks';
import { paysStep } from '../../world/paysStep';
import { reveal } from '../../world/views';

/** Items of this kind lift the mount to a row of its table. */
const MOUNT_CARD = 611;
/** What a spare one is changed for. */
const FODDER = { itemId: 5603, count: 40 };
/** The row of those who have no mount yet. */
const ON_FOOT = 1;
/** The setting with the privilege's recharge and reward. */
const PRIVILEGE = 46241;

/** The star of the mount, and the look that it has. */
const mounts = ofHero(() => ({ cfgId: ON_FOOT, titleId: 0, rechargeList: [] as number[] }));

export const mountStar = (hero: Hero): number => mounts(hero).cfgId;
reveal((hero) => ({ zuoQi: mountStar(hero) }));

/** Whether the hero has bought the power of the spirits. */
export const hasMountPower = (hero: Hero): boolean => mounts(hero).rechargeList.length > 0;

const tell = (hero: Hero): void => hero.send(ZuoqiModel, 2, { ...mounts(hero), exp: 0, suitLevel: 0 });
when('entered', tell);

/** Reaches a star. Each level has a look of its own, which is shown at once. */
function reach(hero: Hero, cfgId: number): void {
  const mount = mounts(hero);
  const { fashion } = content.tables.zuoqi[cfgId]!;
  const isNew = mount.cfgId === ON_FOOT || fashion !== content.tables.zuoqi[mount.cfgId]?.fashion;
  mount.cfgId = cfgId;
  if (isNew) {
    hideLook(hero, mount.titleId);
    giveLook(hero, fashion);
    mount.titleId = fashion;
  }
  hero.refresh();
  tell(hero);
}

on(ZuoqiModel, 1, (hero) => {
  const row = content.tables.zuoqi[mountStar(hero)];
  if (row && paysStep(hero, row.nextId, row)) reach(hero, row.nextId);
});

on(ZuoqiModel, 3, (hero, { lookId }) => {
  hideLook(hero, mounts(hero).titleId);
  mounts(hero).titleId = lookId;
  tell(hero);
});

/** The power of the spirits is bought once; its reward comes with it. */
when('paid', (hero, rechargeId) => {
  const [recharge, reward] = entries(setting(PRIVILEGE), '|');
  if (rechargeId !== Number(recharge) || mounts(hero).rechargeList.includes(rechargeId)) return;
  mounts(hero).rechargeList.push(rechargeId);
  hero.gainAll(reward ?? '');
  tell(hero);
});
sellsForGood((hero, rechargeId) =>
  rechargeId === numberAt(setting(PRIVILEGE), 0, '|') ? hasMountPower(hero) : undefined,
);

onUse(MOUNT_CARD, (hero, row) => {
  const star = Number(row[ItemColumn.useParam]);
  if (star <= mountStar(hero)) {
    hero.inform('已经有坐骑了，缰绳换成精料');
    hero.gain(FODDER.itemId, FODDER.count);
    return 1;
  }
  reach(hero, star);
  return 1;
});

boon((hero) => [content.tables.zuoqi[mountStar(hero)]?.attr]);
