import type { RowOf } from '#config/tables';
import { practiceXp } from '#logic/maps/practiceRooms';
import { itemCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { Group79Model } from '#net/models/Group79Model';
import { MapModel } from '#net/models/MapModel';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import { Npc } from '../../world/Npc';
import { ofEach } from '../../world/ofHero';
import { givePoints } from '../trade/idle';
import { enterInstance, entriesOf, onInstance, payOut } from './entries';

/** Kinds of instances that tell more than the others, or are played in company. */
const Kind = {
  SWORDS: 25,
  MONKEYS: 61,
  TRIAL: 84,
  PRACTICE: 85,
  OWN_BOSS: 86,
  CAVE: 88,
  BEASTS: 102,
} as const;
/** Cells from which one can talk. */
const EARSHOT = 6;

type Row = RowOf<'duplicate'>;

onInstance(Kind.CAVE, (row) => ({ company: 'team', won: (hero) => payOut(hero, row) }));

/** Seconds until the first spirits rise, and the points for activity that they are worth. */
const CALM = 10;
const SPIRIT_POINTS = 20;

for (const kind of [Kind.SWORDS, Kind.BEASTS]) {
  onInstance(kind, (row) => ({
    company: 'team',
    calm: CALM,
    won(hero) {
      payOut(hero, row);
      givePoints(hero, SPIRIT_POINTS);
    },
  }));
}

/** The caves are entered through those who guard them. */
on(DuplicateModel, 81, (hero, { npcLid, dupCfgId }) => {
  const guard = hero.place?.find(Npc, npcLid);
  if (!guard || guard.distance(hero) > EARSHOT) hero.warn('离得太远了');
  else if (guard.bean().dupCfgId === dupCfgId) enterInstance(hero, dupCfgId);
});

// ---- bosses of the own: how often each can still be challenged today

const ownBosses = (): Row[] =>
  Object.values(content.tables.duplicate).filter(({ duplicateType }) => duplicateType === Kind.OWN_BOSS);
const entriesLeft = (hero: Hero, row: Row): number => numberAt(row.limitTimes, 1) - entriesOf(hero, row);

function tellLeft(hero: Hero): void {
  const left = ownBosses().map((row) => ({ key: row.id, value: entriesLeft(hero, row) }));
  hero.send(DuplicateModel, 61, left);
  const bosses = left.map(({ key, value }) => ({ duplicateId: key, count: value, reliveTime: 0 }));
  hero.send(DuplicateModel, 43, bosses);
}
when('entered', tellLeft);
when('dawned', tellLeft);
when('arrived', (hero) => {
  if (!(hero.place instanceof Instance) || hero.place.rules.duplicateType !== Kind.OWN_BOSS) return;
  hero.send(Group79Model, 13, Number(hero.place.isWon));
  tellLeft(hero);
});

// ---- the practice rooms

const practice = ({ id }: Row) => ({
  won(hero: Hero) {
    const reward = content.tables.newlgf[id]?.item ?? '';
    hero.gainAll(reward);
    hero.learn(practiceXp(content.tables.liangongfang[id]?.pointXp, hero.level));
    const rewards = itemCounts(reward).map(({ itemId, count }) => ({ key: itemId, value: count }));
    hero.send(DuplicateModel, 80, rewards);
  },
});
for (const kind of [Kind.TRIAL, Kind.PRACTICE]) onInstance(kind, practice);

// ---- true and false monkeys: who has slain the last one carries the fire for a while

const FIRE_TIME = 30;
const OVER = 7;

const fires = ofEach<Instance, { holder?: Hero; until: number }>(() => ({ until: 0 }));

function tellFire(place: Instance): void {
  const { holder, until } = fires(place);
  const info = {
    wave: place.isOver ? OVER : place.wave,
    nextWaveTime: 0,
    realMonsterState: Number(place.isOver),
    buffOwner: holder?.lid ?? Long.Zero,
    skillOwner: Long.Zero,
    // Once it is over, nobody has to hold it any longer.
    ownerTime: place.isOver ? 0 : until,
  };
  for (const hero of place.heroes()) hero.send(DuplicateModel, 65, info);
}
onInstance(Kind.MONKEYS, (row) => ({
  company: 'all',
  won(hero) {
    payOut(hero, row);
    tellFire(hero.place as Instance);
  },
}));

/** Lent to whoever looks for the true one. */
const TRUE_SIGHT = { skillId: 19001, level: 1 } as const;

when('arrived', (hero) => {
  const { place } = hero;
  hero.skills.delete(TRUE_SIGHT.skillId);
  if (!(place instanceof Instance) || place.rules.duplicateType !== Kind.MONKEYS) return;
  tellFire(place);
  hero.skills.set(TRUE_SIGHT.skillId, TRUE_SIGHT.level);
  hero.send(MapModel, 57, TRUE_SIGHT);
});

/** Takes the fire from its bearer: he has to fall first. */
on(DuplicateModel, 63, (hero) => {
  const holder = hero.place instanceof Instance && fires(hero.place).holder;
  if (holder && holder !== hero) hero.warn(`火种在${holder.name}手里，先追上再说`);
});

// ---- what a kill counts for

const kills: Readonly<Record<number, (hero: Hero, place: Instance) => void>> = {
  [Kind.OWN_BOSS]: (hero) => hero.send(Group79Model, 13, 1),
  [Kind.PRACTICE]: (hero, place) => hero.send(DuplicateModel, 79, ++practised(place).kills),
  [Kind.MONKEYS](hero, place) {
    const until = Math.ceil(hero.world.timeAt() / 1000) + FIRE_TIME;
    Object.assign(fires(place), { holder: hero, until });
    tellFire(place);
  },
};
const practised = ofEach<Instance, { kills: number }>(() => ({ kills: 0 }));
when('arrived', (hero) => {
  const { place } = hero;
  const isBack = place instanceof Instance && place.rules.duplicateType === Kind.PRACTICE;
  if (isBack && practised(place).kills > 0) hero.send(DuplicateModel, 79, practised(place).kills);
});

when('killed', (hero, { place }) => {
  if (place instanceof Instance) kills[place.rules.duplicateType]?.(hero, place);
});
