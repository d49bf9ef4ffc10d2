import { ArtifactHelp } from '#config/rows/killVip';
import { lastReached } from '#logic/rows';
import { careerPart } from '#logic/text/career';
import { itemCount, itemCounts } from '#logic/text/items';
import { entries, numberAt, numbers } from '#logic/text/joined';
import { Magiccircle2Model } from '#net/models/Magiccircle2Model';
import { MagiccircleModel } from '#net/models/MagiccircleModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { artifacts } from '../../world/artifacts';
import { boon } from '../../world/boons';
import { missing } from '../../world/conditions';
import { count, counted } from '../../world/counters';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { lessonOf } from '../../world/reward';
import { Walker } from '../../world/Walker';
import { ofHero } from '../../world/ofHero';
import { Ladder } from '../../world/Ladder';
import { giveLook, showLook } from './looks';
import { promised } from '../../world/promised';
import { reveal } from '../../world/views';

const FORMATION = 1;
const FOOTPRINTS = 3;
/** How often a star counts twice. */
const DOUBLE = 0.2;
/** The lists of lines have a place for each up to the last. */
const LINES = [1, 2, 3, 4, 5, 6, 7, 8];

const circles = new Ladder({
  rows: (type) => Object.values(content.tables.zhenfa[type] ?? {}),
  price: ({ costitem, condition }) => ({ cost: costitem, condition }),
  gives: (row) => row.attribute,
});
/** Each stage also lends something. */
boon((hero) =>
  circles.reached(hero).map(([type, { showlevel }]) => {
    const tier = lastReached(content.tables.zhenhunBuff[type], ({ needlevel }) => needlevel <= showlevel);
    return promised(tier?.buffdesc, hero.career);
  }),
);
/** How far a hero's formation has come; that of somebody who plays by himself follows his level. */
export const formationOf = (hero: Hero): number =>
  hero instanceof Walker ? Math.floor(hero.level * 0.4) : circles.placeOf(hero, 1);
/** How many banners he has planted for it. */
export const spentOnFormation = (hero: Hero): number =>
  Object.values(content.tables.zhenfa[FORMATION] ?? {})
    .slice(0, formationOf(hero))
    .reduce((sum, { costitem }) => sum + (itemCount(costitem)?.count ?? 0), 0);
reveal((hero) => ({ zhenFaLV: formationOf(hero) }));

const weapons = new Ladder({
  rows: (type) => Object.values(content.tables.wxsb[type] ?? {}),
  price: ({ costitem }) => ({ cost: costitem }),
  gives: (row) => row.attribute,
});

/** The two great weapons give more together. */
boon((hero) => {
  const suit = lastReached(content.tables.wxsbSuit, ({ condition }) =>
    entries(condition).every((id) => {
      const [type = 0, level = 0] = numbers(content.tables.conditions[id]?.conditionParam);
      return (weapons.rowOf(hero, type)?.level ?? 0) >= level;
    }),
  );
  return [promised(careerPart(suit?.desc, '|', 'orFirst', hero.career), hero.career)];
});

/**
 * Souls go into battle with their hero, who learns more from it: a counter of the day says how often, up to the last of a
 * setting's numbers.
 */
const BATTLES = { kind: 255, key: 1, setting: 43602 } as const;
const FIRST_SOUL = 4;
const LEARNS_MORE = 0.1;
when('killed', (hero, monster) => {
  const { kind, key, setting: row } = BATTLES;
  const hasSoul = circles.reached(hero).some(([type]) => type >= FIRST_SOUL);
  const lesson = lessonOf(hero, monster);
  if (!hasSoul || lesson === 0 || counted(hero, kind, key) >= numberAt(setting(row), 2)) return;
  count(hero, kind, key);
  hero.learn(Math.ceil(lesson * LEARNS_MORE));
});

/** Rewards that a hero has had: those of single souls, and those for all together. */
const taken = ofHero(() => ({ ofSouls: new Set<number>(), ofAll: new Set<number>() }));

const bean = (type: number, level: number, rewardList: number[] = []) => ({
  type,
  level,
  rewardList,
  zhuFuTime: 0,
  baoJi: 0,
  progress: 0,
});

function tellCircles(hero: Hero): void {
  const { ofSouls, ofAll } = taken(hero);
  const rewardsOf = (type: number) =>
    [...ofSouls].filter((id) => content.tables.zhenhunReward[id]?.type === type);
  hero.send(MagiccircleModel, 3, {
    circleSuitConfigId: 0,
    magicCircleBeanList: LINES.map((type) => bean(type, circles.placeOf(hero, type), rewardsOf(type))),
    rewardList: [...ofAll],
  });
}
on(MagiccircleModel, 1, tellCircles);

/** The formation and the footprints of a stage are looks, which show at once. */
function wearStage(hero: Hero, type: number): void {
  const [titleId = 0] = numbers(entries(circles.rowOf(hero, type)?.texiao)[0]);
  if (![FORMATION, FOOTPRINTS].includes(type) || !content.tables.title[titleId]) return;
  if ([...hero.shown.values()].includes(titleId)) return;
  giveLook(hero, titleId);
  showLook(hero, titleId);
}

/** With the help of an artifact a star may bring the next one of its stage along. */
function maybeDouble(hero: Hero): void {
  const { showlevel } = circles.rowOf(hero, FORMATION)!;
  const place = circles.placeOf(hero, FORMATION) + 1;
  const next = Object.values(content.tables.zhenfa[FORMATION] ?? {})[place];
  const isHelped = artifacts(hero).level >= ArtifactHelp.FORMATION;
  if (!isHelped || next?.showlevel !== showlevel || !hero.world.chance(DOUBLE)) return;
  circles.put(hero, FORMATION, place);
  hero.inform('暴击！阵法连升两星');
}

on(MagiccircleModel, 2, (hero, { type }) => {
  const before = circles.rowOf(hero, type)?.showlevel;
  if (!circles.climb(hero, type)) return;
  if (type === FORMATION) maybeDouble(hero);
  if (circles.rowOf(hero, type)?.showlevel !== before) wearStage(hero, type);
  tellCircles(hero);
});

function reward(hero: Hero, had: Set<number>, row: { id: number; reward: string } | undefined): void {
  if (!row || had.has(row.id)) return;
  had.add(row.id);
  for (const { itemId, count } of itemCounts(row.reward)) hero.gain(itemId, count);
  tellCircles(hero);
}

on(MagiccircleModel, 4, (hero, { taskId }) => {
  const row = content.tables.zhenhunReward[taskId];
  const [type = 0, level = 0] = numbers(content.tables.conditions[row?.condition ?? '']?.conditionParam);
  if (circles.placeOf(hero, type) < level || missing(hero, row?.condition ?? '')) return hero.warn('未达成');
  reward(hero, taken(hero).ofSouls, row);
});

on(MagiccircleModel, 5, (hero, { rewardId }) => {
  const row = content.tables.zhenhunReward2[rewardId];
  const stages = numbers(row?.typeCount).map((type) => circles.rowOf(hero, type)?.showlevel ?? 0);
  if (stages.reduce((sum, stage) => sum + stage, 0) < (row?.total ?? 0)) return hero.warn('未达成');
  reward(hero, taken(hero).ofAll, row);
});

// ---- the divine weapons

const tellWeapons = (hero: Hero): void =>
  hero.send(Magiccircle2Model, 3, {
    circleSuitConfigId: 0,
    magicCircleBeanList: weapons.reached(hero).map(([type, { level }]) => bean(type, level)),
    rewardList: [],
  });
on(Magiccircle2Model, 1, tellWeapons);
on(Magiccircle2Model, 2, (hero, { type }) => {
  if (weapons.climb(hero, type)) tellWeapons(hero);
});
