import { ItemColumn } from '#config/rows/item';
import { Channel } from '#logic/chat/channels';
import { ChatModel } from '#net/models/ChatModel';
import { PeopleList } from '#net/models/FriendModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { answerTo } from '../../world/chatter';
import { happened } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow, worn } from '../../world/items';
import { canHear, say, utter } from '../../world/say';
import { Walker } from '../../world/Walker';
import { hasDrawn } from '../gear/surpriseBox';
import { obey } from './console';
import { ignores, list, peopleOn } from './friends';

const LONGEST = 120;
/** An emoji that falls differently each time. */
const DICE = '#091';

/** Whether somebody can be whispered to; the speaker is told why not. */
function hears(to: Hero | undefined, hero: Hero): boolean {
  if (to && !to.isAway) return !ignores(to, hero);
  hero.warn('对方不在线');
  return false;
}

on(ChatModel, 3, (hero, { targetId, channel, text, itemLids, equipIndexes }) => {
  const to = hero.world.find(targetId);
  if (channel === Channel.PRIVATE && !hears(to, hero)) return;
  const items = [
    ...itemLids.flatMap((lid) => hero.bag.find(lid) ?? []),
    ...equipIndexes.flatMap((slot) => hero.worn.get(slot) ?? []),
  ].map((item) => ({ ...worn(item, 0), count: item.count }));
  if (text === '' && items.length === 0) return;
  // What one tells himself with an "@" is an order.
  if (channel === Channel.PRIVATE && to === hero && text.startsWith('@')) return obey(hero, text.slice(1));
  const dice = text === DICE ? 1 + Math.floor(hero.world.random() * 6) : 0;
  say(hero, channel, text.slice(0, LONGEST), to, items, dice);
  happened('said', hero);
  if (channel === Channel.PRIVATE && to && to !== hero) {
    list(hero, PeopleList.RECENT, to);
    list(to, PeopleList.RECENT, hero);
  }
  answer(hero, channel, text, to);
});

/** Now and then one of the others has something to say to that. Whoever is asked in private always has. */
function answer(hero: Hero, channel: number, text: string, to?: Hero): void {
  const { world } = hero;
  const others = [...world.heroes].filter((one) => one instanceof Walker && canHear(hero, one, channel));
  const answerer = to ?? (world.chance(0.6) ? world.pick(others) : undefined);
  if (!(answerer instanceof Walker)) return;
  world.clock.after(world.between(1500, 5000), () => {
    if (world.heroes.has(answerer)) say(answerer, channel, answerTo(answerer, text), to && hero);
  });
}

/** The announcement that tells where a player is. */
const POSITION = 6309;

on(ChatModel, 11, (hero, { announceId, channel, targetId }) => {
  const { place, x, y, lid, name, world } = hero;
  const to = world.find(targetId);
  if (announceId !== POSITION || !place) return;
  if (channel === Channel.PRIVATE && !hears(to, hero)) return;
  const parts = [POSITION, lid, name, place.id, x, y, channel];
  utter({ speaker: hero, channel, to }, ChatModel, 8, parts.map(String));
});

/** A hero's luck with a box. He can only boast of what he has drawn. */
on(ChatModel, 14, (hero, { announceId, itemId, boxItemId }) => {
  const [item, box] = [itemRow(itemId), itemRow(boxItemId)];
  if (!item || !box || !content.tables.announce[announceId] || !hasDrawn(hero, itemId)) return;
  const parts = [String(announceId), hero.name, box[ItemColumn.name], item[ItemColumn.name]];
  utter({ speaker: hero, channel: Channel.WORLD }, ChatModel, 8, parts);
});

// ---- whom to whisper with

const partner = (one: Hero) => ({
  uid: one.lid,
  name: one.name,
  sex: one.sex,
  career: one.career,
  level: one.level,
  online: !one.isAway,
});

on(ChatModel, 15, (hero, { name }) => {
  const other = hero.world.find(name.trim());
  if (!other || other === hero) return hero.warn('没有这位玩家，或者他不在线');
  hero.send(ChatModel, 16, partner(other));
});

on(ChatModel, 17, (hero) => hero.send(ChatModel, 18, peopleOn(hero, PeopleList.RECENT).map(partner)));
