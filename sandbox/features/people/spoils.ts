/** What the sieges of two castles bring, and how their leaders share it out. */
import { entries, numberAt, numbers } from '#logic/text/joined';
import { ShobakModel, Siege } from '#net/models/ShobakModel';
import { Long } from '#platform/Long';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofEach } from '../../world/ofHero';
import type { World } from '../../world/World';
import { sendMail } from '../mail';
import { Castle, type Spoil } from './Castle';

/** The row of `global` with the boxes of what the castle of this server brings, one for each siege. */
const SPOILS = 41713;

/** The leader hears at once what there is to share out. What he has given to nobody in time is his to keep. */
const castle = (siege: number, place: number) =>
  ofEach(
    (world: World) =>
      new Castle(world, place, {
        taken({ holder, given }) {
          holder?.members.forEach((_, hero) => tellShares(hero));
          holder?.leader.inform(
            given.size > 0
              ? '又夺回来了！这一场的战利品已经领过，不再另发'
              : '战利品到手了，一小时内到“任务大厅”的“王城”页分给大家',
          );
        },
        ended({ lord, given }) {
          const left = (spoils[siege]?.() ?? []).filter(({ key }) => !given.has(key));
          for (const { key } of left) given.add(key);
          const items = left.map(({ itemId, count }) => `${itemId}#${count}`).join('&');
          const content = '没分出去的战利品都在这里，请您代行会收好。';
          if (lord && items) sendMail(lord, { title: '攻城战利品', content, items });
          if (lord) tellShares(lord);
        },
      }),
  );
export const ownCastle = castle(Siege.OWN, 0);
export const joinedCastle = castle(Siege.JOINED, 1);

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

export const shares = (castle: Castle, siege: number) =>
  (spoils[siege]?.() ?? []).map(({ key }) => ({ itemId: key, state: Number(castle.given.has(key)) }));

/** Leaders hear what they have to share out. */
export function tellShares(hero: Hero): void {
  for (const siege of Object.values(Siege)) {
    const castle = castleOf(hero, siege);
    if (!hero.guild || hero.guild !== castle.holder) continue;
    const deadTime = Long.fromNumber(hero.world.seconds(castle.until));
    const rewardState = shares(castle, siege);
    hero.send(ShobakModel, 18, { type: siege, roleId: hero.guild.id, rewardState, deadTime });
  }
}

when('entered', tellShares);

on(ShobakModel, 17, (hero, { memberId, itemId, type }) => {
  const spoil = spoils[type]?.().find(({ key }) => key === itemId);
  const member = [...(hero.guild?.members.keys() ?? [])].find(({ lid }) => lid.equals(memberId));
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
