/*
 * Gives a hero an order to bring down a random boss within a time limit, and pays for it on
 * request. Using the token starts an order, a kill in time marks it done, and claiming pays and
 * clears it; giving up or running out clears it unpaid. All steps change the hero's one order
 * object in place, which the timer relies on, and then send it to him.
 */
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { ImperialedictchallengeModel, EdictState } from '#net/models/ImperialedictchallengeModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { strikersOf } from '../../world/strikers';
import { refusalOf } from '../../world/travel';
import { onUse } from '../../world/useItem';
import { doors } from '../instances/fields';

/** The kind of items that give an order, and how many orders of a day pay. */
const TOKEN = 2131;
const DAILY = 3;
const Kill = { OWN: 1, HELP: 2 } as const;
/** Typed links of this kind lead to a place. */
const TO_PLACE = 2;

/**
 * Has no count of the day's orders, so assigning it over an order clears that order and leaves the
 * count alone.
 */
const NO_ORDER = {
  configId: 0,
  monsterConfigId: 0,
  state: EdictState.NONE as number,
  time: 0,
  type: 0,
  linkID: '',
};
const orders = ofHero(() => ({ ...NO_ORDER, done: 0 }));

function tell(hero: Hero): void {
  const { done, ...order } = orders(hero);
  hero.send(ImperialedictchallengeModel, 4, {
    ...order,
    killCount: DAILY - done,
    aidCount: 0,
    refreshCount: 0,
  });
}
when('entered', tell);
// Only the count starts anew; an order that is running or waits for its reward outlasts the night.
when('dawned', (hero) => {
  orders(hero).done = 0;
  tell(hero);
});

/** Bosses of the open world whom the hero may challenge, and to whom he can go at once and for nothing. */
const targets = (hero: Hero) =>
  inOrder(content.tables.bossTiaoZhan).filter(({ showid, mapid, deliver, conditionTab }) => {
    const mapId = numberAt(mapid, 0);
    const lairs = hero.world.places.get(mapId)?.lairs ?? [];
    const livesThere = lairs.some(({ monsterId }) => monsterId === numberAt(showid, 0));
    const way = content.tables.deliver[numberAt(deliver, 0)];
    // The way must end on the boss's own map. Once this holds, way is known to exist, which the
    // next line needs.
    const isOpen = way?.toMapId === mapId && !way.cost && !doors.has(mapId) && !refusalOf(hero, mapId);
    return livesThere && isOpen && !missing(hero, way.condition) && !missing(hero, conditionTab);
  });

onUse(TOKEN, (hero) => {
  const order = orders(hero);
  const boss = hero.world.pick(targets(hero));
  const row = hero.world.pick(inOrder(content.tables.huangbanglingCfg));
  // A finished order blocks until its reward is claimed; a running one only until its time is up.
  const isBusy =
    order.state === EdictState.DONE ||
    (order.state === EdictState.RUNNING && order.time > hero.world.seconds());
  const refusal = isBusy ? '先办完手上这张皇榜' : order.done >= DAILY ? '今日皇榜次数已用完' : undefined;
  if (refusal || !boss || !row) {
    hero.warn(refusal ?? '没有合适的首领');
    return 0;
  }
  // The order keeps the table's key, because claiming looks the row up by it.
  const configId = Number(Object.entries(content.tables.huangbanglingCfg).find(([, one]) => one === row)![0]);
  Object.assign(order, {
    configId,
    monsterConfigId: numberAt(boss.showid, 0),
    state: EdictState.RUNNING,
    time: hero.world.seconds() + row.times,
    type: Kill.OWN,
    linkID: `${TO_PLACE}#${numberAt(boss.deliver, 0)}`,
  });
  tell(hero);
  // The deadline tells this order from a later one: if it was given up and another taken since,
  // the times differ and the old timer leaves the new order alone.
  const { time } = order;
  hero.world.clock.after(row.times * 1000, () => {
    if (order.state !== EdictState.RUNNING || order.time !== time) return;
    Object.assign(order, NO_ORDER);
    tell(hero);
    hero.warn('皇榜到期了，首领还在逍遥');
  });
  return 1;
});

when('killed', (owner, monster) => {
  // The owner is added to those who struck, so the kill counts for him in any case, and for the
  // others as help.
  for (const hero of strikersOf(monster).add(owner)) {
    const order = orders(hero);
    const isWanted = order.state === EdictState.RUNNING && order.monsterConfigId === monster.monsterId;
    if (!isWanted || order.time < hero.world.seconds()) continue;
    Object.assign(order, { state: EdictState.DONE, type: hero === owner ? Kill.OWN : Kill.HELP });
    tell(hero);
  }
});

/** Gives the order up. */
on(ImperialedictchallengeModel, 2, (hero) => {
  // A finished order can't be given up, so its reward isn't lost this way.
  if (orders(hero).state !== EdictState.RUNNING) return;
  Object.assign(orders(hero), NO_ORDER);
  tell(hero);
});

on(ImperialedictchallengeModel, 5, (hero, { doubled }) => {
  const order = orders(hero);
  const row = content.tables.huangbanglingCfg[order.configId];
  if (!row || order.state !== EdictState.DONE) return hero.warn('没有可以领取的奖励');
  if (doubled && !hero.pays(row.cost)) return;
  const reward = order.type === Kill.OWN ? row.reward : row.aidReward;
  for (let i = 0; i < (doubled ? 2 : 1); i++) hero.gainAll(reward);
  // The count rises only here: orders given up or run out use up none of the day's three.
  Object.assign(order, NO_ORDER, { done: order.done + 1 });
  tell(hero);
});
