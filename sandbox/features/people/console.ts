/*
 * Carries out orders typed as one line of text. The first word picks an entry from a table of
 * functions, the words after it become numbers, and the chosen function acts on the hero who typed
 * the line. What it returns is shown to him as a warning, while undefined means there is nothing
 * to say.
 */
import { openDay } from '../../world/days';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { Monster } from '../../world/Monster';
import { content } from '../../content';
import { beReborn, lives } from '../growth/rebirth';
import { enterInstance } from '../instances/entries';

/** Obeys, or says what there is to say. */
type Order = (hero: Hero, first: number, second: number) => string | undefined;

const TOWN = 1001;
/** An instance that anybody can enter. */
const TRIAL = 39005001;

/** What the console of those who test the game can order. */
const orders: Readonly<Record<string, Order>> = {
  生产(hero, itemId, count) {
    if (!itemRow(itemId)) return `没有编号为${itemId}的物品`;
    // Without a count on the line, 0 arrives here and one piece is given.
    hero.gain(itemId, count || 1);
    return undefined;
  },
  清空背包(hero) {
    for (const item of hero.bag.items.values()) hero.bag.remove(item);
    return undefined;
  },
  时间: ({ world }) => new Date(world.seconds() * 1000).toLocaleString('zh-CN'),
  查看开服天数: ({ world }) => `开服第${openDay(world)}天`,
  查看合服时间: ({ world }) => `合服第${openDay(world)}天`,
  测试副本(hero) {
    enterInstance(hero, TRIAL);
    return undefined;
  },
  升100级(hero) {
    // Adds to the level instead of setting it: 30 becomes 130.
    hero.level += 100;
    hero.exp = 0;
    hero.rise();
    return undefined;
  },
  转生10级(hero) {
    // The row is looked up anew for every step, because each rebirth starts from where the last
    // one led. Steps already made stay when the chain ends early.
    for (let i = 0; i < 10; i++) {
      const next = content.tables.zhuanshengtype[lives(hero).cfgId]?.nextId;
      if (!next) return '当前已满级';
      beReborn(hero, next);
    }
    return undefined;
  },
  kill(hero) {
    for (const thing of hero.seen) {
      if (!(thing instanceof Monster)) continue;
      thing.lose(thing.hp);
      thing.feel(0, hero);
    }
    return undefined;
  },
  进入地图(hero, mapId) {
    // An unknown or omitted map leads to the town.
    const place = hero.world.places.get(mapId) ?? hero.world.places.get(TOWN);
    if (place) hero.headFor(place, ...place.roomAt(60, 60));
    return undefined;
  },
};

export function obey(hero: Hero, line: string): void {
  const [name = '', ...details] = line.trim().split(/\s+/);
  const order = orders[name];
  // Words left out become 0, so orders need no check for undefined. "生产 5001 3" gives 5001 and 3.
  const [first = 0, second = 0] = details.map(Number);
  const answer = order ? order(hero, first, second) : `练习场没有“${name}”这条命令`;
  if (answer) hero.warn(answer);
}
