/** The siege of the castle: whose guild breaks the gate holds it. */
import { entries, numberAt, numbers } from '#logic/text/joined';
import { ShobakModel } from '#net/models/ShobakModel';
import { Long } from '#platform/Long';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { isRunning, nextRun } from '../../world/calendar';
import { Battlefield } from '../../world/Battlefield';
import { when } from '../../world/happenings';
import { Hero } from '../../world/Hero';
import { ofEach } from '../../world/ofHero';
import { populate } from '../../world/populate';
import { deliver } from '../../world/travel';
import type { World } from '../../world/World';
import { Offers } from '../activities/shapes';
import { enterInstance, onInstance } from '../instances/entries';
import { doors } from '../instances/fields';
import { Castle, type Spoil } from './Castle';
import { guildsOf } from './guild';

/** The castle's map, which is its row of `duplicate` too, and the kind of that. */
const MAP = 1026;
const KIND = 5;
/** The rows of `dailyActivityTime` and `global` that say when it is fought, and what the first one brings. */
const HOURS = 8;
const SPOILS = 41713;
/** What the messages call the castle of this server, and the one that servers fight for. */
export const Siege = { JOINED: 0, OWN: 1 } as const;

export const ownCastle = ofEach((world: World) => new Castle(world, 0));
export const joinedCastle = ofEach((world: World) => new Castle(world, 1));

/** What each siege has brought. */
const spoils: Readonly<Record<number, () => Spoil[]>> = {
  [Siege.OWN]() {
    const box = content.tables.box[numberAt(setting(SPOILS), 0)];
    return entries(box?.items, '#').map((entry) => {
      const [itemId = 0, count = 0] = numbers(entry, '-');
      return { key: itemId, itemId, count };
    });
  },
  [Siege.JOINED]: () =>
    Object.values(content.tables.sbkkfFenpei).map(({ id, itemid }) => {
      const [itemId = 0, count = 0] = numbers(itemid);
      return { key: id, itemId, count };
    }),
};

const castleOf = (hero: Hero, siege: number): Castle =>
  (siege === Siege.OWN ? ownCastle : joinedCastle)(hero.world);

const shares = (castle: Castle, siege: number) =>
  (spoils[siege]?.() ?? []).map(({ key }) => ({ itemId: key, state: Number(castle.given.has(key)) }));

// ---- what players hear

export const figure = (hero: Hero) => {
  const { weapon, clothes, shield, headgear, wing, fashionId, weaponId, douliId } = hero.looks;
  return {
    name: hero.name,
    unionName: hero.guild?.name ?? '',
    sex: hero.sex,
    weapon,
    cloth: clothes,
    dunPai: shield,
    douLi: headgear,
    fashionWing: wing,
    fashionCloth: fashionId,
    fashionWeapon: weaponId,
    douLiFashionId: douliId,
  };
};

function tellCastle(hero: Hero): void {
  const castle = ownCastle(hero.world);
  const [leaderBean, secondBean, thirdBean] = castle.lords.map(figure);
  hero.send(ShobakModel, 4, {
    state: 0,
    leaderBean,
    secondBean,
    thirdBean,
    fiveState: 0,
    nextStartTime: Math.floor((nextRun(hero.world, HOURS)?.start ?? 0) / 1000),
    rewardState: shares(castle, Siege.OWN),
    rewardDealLineTime: Long.fromNumber(hero.world.timeAt(castle.until)),
    count: 1,
  });
}

function tellHolder(hero: Hero): void {
  const { holder } = ownCastle(hero.world);
  hero.send(ShobakModel, 9, { unionId: holder?.id ?? Long.Zero, unionName: holder?.name ?? '' });
}

/** Leaders hear what they have to share out. */
function tellShares(hero: Hero): void {
  for (const siege of Object.values(Siege)) {
    const castle = castleOf(hero, siege);
    if (!hero.guild || hero.guild !== castle.holder) continue;
    const deadTime = Long.fromNumber(Math.floor(hero.world.timeAt(castle.until) / 1000));
    const rewardState = shares(castle, siege);
    hero.send(ShobakModel, 18, { type: siege, roleId: hero.guild.id, rewardState, deadTime });
  }
}

const field = new Battlefield(
  (mapId) => mapId === MAP,
  (hero, victim) => {
    for (const other of hero.place!.heroes()) tellRanks(other);
    tellScore(hero);
    const isGate = !(victim instanceof Hero) && victim.isBoss;
    if (!isGate || !hero.guild || !isRunning(hero.world, HOURS)) return;
    ownCastle(hero.world).fallTo(hero.guild);
    for (const other of hero.world.heroes) {
      other.warn(`${hero.guild.name}攻下了王城！`);
      tellHolder(other);
      tellCastle(other);
    }
  },
);

function tellRanks(hero: Hero): void {
  const unionInfos = field.guilds(guildsOf(hero.world)).map(({ guild, rank, score }) => ({
    rank,
    unionId: guild.id,
    unionName: guild.name,
    score,
  }));
  const personInfos = field.heroes(hero.world).map(({ hero: one, rank }) => ({
    rank,
    rid: one.lid,
    roleName: one.name,
    score: field.of(one).score,
  }));
  hero.send(ShobakModel, 2, { unionInfos, personInfos });
  hero.send(ShobakModel, 6, { unionInfos, personInfos, systemScoreInfos: personInfos });
}

const rewards = new Offers<(typeof content.tables.sbkRewardpoint)[number]>(
  ({ id }) => id,
  ({ point, reward }, hero) => ({ reward, isReached: field.of(hero).score >= point }),
);

function tellScore(hero: Hero): void {
  const hasReward = rewards.had(hero, Object.values(content.tables.sbkRewardpoint)).map(({ id }) => id);
  hero.send(ShobakModel, 7, { personScore: field.of(hero).score, hasReward });
}

when('entered', tellHolder);
when('arrived', (hero) => {
  if (hero.place?.id !== MAP) return;
  tellRanks(hero);
  tellScore(hero);
});

// ---- what they ask for

on(ShobakModel, 3, (hero) => {
  tellCastle(hero);
  tellShares(hero);
});

on(ShobakModel, 15, (hero) => {
  const { holder, takenAt } = ownCastle(hero.world);
  const time = Math.floor(hero.world.timeAt(takenAt) / 1000);
  hero.send(
    ShobakModel,
    16,
    holder ? [{ time, unionName: holder.name, leaderName: holder.leader.name }] : [],
  );
});

on(ShobakModel, 19, (hero) => {
  tellHolder(hero);
  tellShares(hero);
});

/** Everybody fights in the same castle. */
onInstance(KIND, () => ({ company: 'all' }));

function enter(hero: Hero): void {
  if (!hero.guild) return hero.warn('先加入一个行会');
  if (!isRunning(hero.world, HOURS)) return hero.warn('攻城还没有开始');
  const place = enterInstance(hero, MAP);
  if (place?.lairs.length === 0) populate(place);
}
doors.set(MAP, enter);

/** The castle's own gates lead from one part of it to another. */
on(ShobakModel, 14, (hero, { deliverId }) => {
  const { toMapId, x = 0, y = 0 } = content.tables.deliver[deliverId] ?? {};
  if (toMapId === MAP && hero.place?.id === MAP) hero.jump(...hero.place.roomAt(x, y));
  else deliver(hero, deliverId);
});

on(ShobakModel, 8, (hero, { configId }) => {
  if (rewards.take(hero, content.tables.sbkRewardpoint[configId])) tellScore(hero);
});

on(ShobakModel, 17, (hero, { memberId, itemId, type }) => {
  const spoil = spoils[type]?.().find(({ key }) => key === itemId);
  const member = hero.world.find(memberId);
  if (castleOf(hero, type).share(hero, member, spoil)) tellShares(hero);
});

const MONEY = [2, 6];

/** Money is shared out as a red packet for everybody. Says whether the leader had that much to give. */
export function giveMoney(hero: Hero, money: number): boolean {
  for (const siege of Object.values(Siege)) {
    const castle = castleOf(hero, siege);
    const spoil = spoils[siege]?.().find(({ itemId, count }) => MONEY.includes(itemId) && count === money);
    if (!spoil || castle.refusal(hero, spoil)) continue;
    castle.given.add(spoil.key);
    tellShares(hero);
    return true;
  }
  return false;
}
