import { rowsWith } from '#logic/rows';
import { LiantiModel } from '#net/models/LiantiModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { Attribute } from '../../world/balance';
import { boon } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { spawn } from '../../world/Lair';
import type { Monster } from '../../world/Monster';
import { ofHero } from '../../world/ofHero';
import { Ladder } from '../../world/Ladder';
import { promised } from '../../world/promised';
import { tellTrial } from '../demons';
import { onInstance, payOut } from '../instances/entries';
import { gifts } from '../trade/commonGifts';

/** Who comes when a refining boss is called. */
const GUARDIAN = 6102;
const REALMS = 1;
const FAILED = -1;
/** The kind of the altar's instances, and the activity whose packs teach skills. */
const [ALTAR, LESSONS] = [83, 420002];

const refining = new Ladder({
  rows: (type) => Object.values(content.tables.lianti).filter((row) => row.type === type),
  price: ({ item: cost, pr: chance }) => ({ cost, chance }),
  gives: (row) => row.attribute,
});
const bosses = ofHero(() => ({ killed: 0 }));

/** The packs that teach skills, in their order. */
const lessons = () => rowsWith(content.tables.tongyong, 'activityid', LESSONS);
const learnedBy = (hero: Hero): number[] =>
  lessons().flatMap((row, i) => (gifts.count(hero, row) > 0 ? i + 1 : []));

const tell = (hero: Hero): void =>
  hero.send(LiantiModel, 2, {
    lianTiInfo: refining.reached(hero).map(([key, { id }]) => ({ key, value: id })),
    bossKillCount: bosses(hero).killed,
    pack: learnedBy(hero),
  });
on(LiantiModel, 1, tell);

when('paid', (hero, rechargeId) => {
  if (!lessons().some(({ recharge }) => recharge === rechargeId)) return;
  hero.refresh();
  tell(hero);
});

/** Every realm lets its hero strike monsters harder, up to the third: so many hundredths. */
const [HARDER, HARDEST_REALM] = [3, 3];
boon((hero) => {
  const realm = refining.reached(hero).find(([type]) => type === REALMS)?.[1].type2 ?? 0;
  return [`${Attribute.AGAINST_MONSTERS}#${HARDER * Math.min(HARDEST_REALM, realm) * 100}`];
});

/** What the skills do. The first one hardens its hero with every refining boss, the second one heals. */
const Skill = { HARDENED: 1, HEALING: 2 } as const;
const HARDEST = 20;
const HEALED = 0.02;
boon((hero) => {
  const skills = learnedBy(hero);
  const hardened = skills.includes(Skill.HARDENED) ? Math.min(HARDEST, bosses(hero).killed) : 0;
  return [
    `${Attribute.REDUCTION}#${hardened}`,
    ...skills.map((skill) => promised(content.tables.liantibuff[skill]?.desc, hero.career)),
  ];
});
when('killed', (hero) => {
  if (hero.hp < hero.maxHp && learnedBy(hero).includes(Skill.HEALING)) {
    hero.heal(hero.maxHp * HEALED);
    hero.tellHealth();
  }
});

/** The altar lets heroes in for its price, and who wins there breaks through to the next realm. */
onInstance(ALTAR, (row) => ({
  won(hero) {
    payOut(hero, row);
    const { link, showCost = '' } = refining.rowOf(hero, REALMS) ?? {};
    if ((showCost && !hero.pays(showCost)) || !link) return;
    refining.put(hero, REALMS, refining.placeOf(hero, REALMS) + 1);
    hero.send(LiantiModel, 4, { type: REALMS, cfgId: refining.rowOf(hero, REALMS)!.id });
  },
}));

on(LiantiModel, 3, (hero, { type }) => {
  if (refining.rowOf(hero, type)?.link) return hero.warn('先去战神坛突破');
  const isDone = refining.climb(hero, type);
  if (isDone) hero.send(LiantiModel, 4, { type, cfgId: refining.rowOf(hero, type)!.id });
  else hero.send(LiantiModel, 4, { type: FAILED, cfgId: 0 });
});

const called = new WeakMap<Monster, Hero>();

on(LiantiModel, 5, (hero) => {
  const { place, x, y } = hero;
  if (!place || place.row.safe === 1) return hero.warn('此地不能召唤');
  if (!hero.pays(refining.rowOf(hero, REALMS)?.monsterCost ?? '')) return;
  called.set(spawn(place, GUARDIAN, { x, y, range: 2 }), hero);
  tellTrial(hero);
});
when('killed', (_, monster) => {
  const caller = called.get(monster);
  if (!caller) return;
  bosses(caller).killed++;
  tell(caller);
  caller.refresh();
});
