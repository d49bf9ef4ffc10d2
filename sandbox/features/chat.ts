/*
 * Takes what a player says, with the items he shows from his bag or gear, and passes it to `say`.
 * A private message whose target isn't among the world's heroes ends in a warning instead. What
 * has been said then goes to `answer`, which may have a Walker reply after a delay on the world's
 * clock.
 */
import { ChatModel } from '#net/models/ChatModel';
import { on } from '../server/messages';
import { answerTo } from '../world/chatter';
import type { Hero } from '../world/Hero';
import { worn } from '../world/items';
import { Channel, say } from '../world/say';
import { Walker } from '../world/Walker';

const LONGEST = 120;

on(ChatModel, 3, (hero, { targetId, channel, text, itemLids, equipIndexes }) => {
  const to = [...hero.world.heroes].find(({ lid }) => lid.equals(targetId));
  if (channel === Channel.PRIVATE && !to) return hero.warn('对方不在线');
  const items = [
    ...itemLids.flatMap((lid) => hero.bag.find(lid) ?? []),
    ...equipIndexes.flatMap((slot) => hero.worn.get(slot) ?? []),
  ].map((item) => ({ ...worn(item, 0), count: item.count }));
  if (text === '' && items.length === 0) return;
  say(hero, channel, text.slice(0, LONGEST), to, items);
  answer(hero, channel, text, to);
});

/** Now and then one of the others has something to say to that. Whoever is asked in private always has. */
function answer(hero: Hero, channel: number, text: string, to?: Hero): void {
  const { world } = hero;
  const around = [...(channel === Channel.NEARBY ? hero.seen : world.heroes)];
  const others = around.filter((thing) => thing instanceof Walker);
  const answerer = to ?? (world.chance(0.6) ? world.pick(others) : undefined);
  if (!(answerer instanceof Walker)) return;
  world.clock.after(world.between(1500, 5000), () => {
    // The answerer may have left during the delay, so his presence is checked again. The reply
    // names the hero as its target only if his own message had found one.
    if (world.heroes.has(answerer)) say(answerer, channel, answerTo(answerer, text), to && hero);
  });
}
