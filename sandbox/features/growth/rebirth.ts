/*
 * Takes a hero through rebirths, each with a chain of nodes to light before the next. Tempering
 * and wicks move lit along the chain, and beginNewLife checks that its end is reached before it
 * hands over to beReborn; a second message gets there by payment and skips the nodes. The state is
 * just cfgId and lit, from which the level, the points for the client and the attributes are
 * worked out. Since lit is a position within the current level, it has to go back to 0 whenever
 * cfgId moves on.
 */
import { inOrder } from '#logic/rows';
import { entries } from '#logic/text/joined';
import { RoleModel } from '#net/models/RoleModel';
import { ZhuanshengModel, Tempered } from '#net/models/ZhuanshengModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { measureCondition, missing } from '../../world/conditions';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { paysStep } from '../../world/paysStep';
import { onUse } from '../../world/useItem';
import { reveal } from '../../world/views';

/** The kind of condition that asks for a level of rebirth. */
const REBORN = 3;
/** Items of this kind help with the tempering. */
const WICK = 303;

/** The row of rebirth, and the nodes that are lit on the way to the next. */
export const lives = ofHero(() => ({ cfgId: 0, lit: 0 }));
const rowOf = (hero: Hero) => content.tables.zhuanshengtype[lives(hero).cfgId]!;
export const rebirths = (hero: Hero): number => rowOf(hero).level;
measureCondition(REBORN, rebirths);
reveal((hero) => ({ rein: lives(hero).cfgId }));

/**
 * The order matters, because lit is an index into this list.
 */
const nodes = (level: number) => inOrder(content.tables.zhuanshengnew[level]);

function tell(hero: Hero): void {
  const { cfgId, lit } = lives(hero);
  const now = rebirths(hero);
  // Levels left behind show their last node, the current one the node at lit. After two rebirths
  // the keys are 0, 1 and 2, and just key 2 depends on lit.
  const points = Array.from({ length: now + 1 }, (_, level) => ({
    key: level,
    value: (level < now ? nodes(level).at(-1) : nodes(level)[lit])?.id ?? 0,
  }));
  hero.send(ZhuanshengModel, 2, {
    zhuanSheng: cfgId,
    canZhuanSheng: Number(!!rowOf(hero).nextId && lit === nodes(now).length - 1),
    zhuanShengPoint: points,
    mapId: [],
  });
}
on(ZhuanshengModel, 1, tell);

export function beReborn(hero: Hero, cfgId: number): void {
  // Taken before the state changes: the reward belongs to the row that is being left, though its
  // condition is measured on the reborn hero.
  const { rewardCcondition, reward, mark } = rowOf(hero);
  Object.assign(lives(hero), { cfgId, lit: 0 });
  hero.refresh();
  tell(hero);
  if (!rewardCcondition || missing(hero, rewardCcondition)) return;
  hero.inform(`圣龙使者送来了${mark}`);
  hero.gainAll(reward);
}

/** Tempering lights one node after another, with some luck. */
on(ZhuanshengModel, 3, (hero) => {
  const life = lives(hero);
  // The node at lit holds the price and the chance, the one after it is the goal. At the end of
  // the chain next is undefined.
  const [row, next] = nodes(rebirths(hero)).slice(life.lit, life.lit + 2);
  if (!row || !paysStep(hero, rowOf(hero).nextId && next, { cost: row.costitem, condition: row.conditions }))
    return;
  // The rate is in percent: 85 gives a chance of 0.85. The price has been paid by now and isn't
  // returned on a failure.
  const isLit = hero.world.chance(row.successrate / 100);
  if (isLit) life.lit++;
  else hero.warn('圣龙淬体失败');
  hero.refresh();
  hero.send(ZhuanshengModel, 8, isLit ? Tempered.DONE : Tempered.FAILED);
  tell(hero);
});

/** A wick lights a node by itself. */
onUse(WICK, (hero) => {
  const life = lives(hero);
  // The last index is the end: with 11 nodes lit stops at 10. No wick is used up then, as 0 is
  // returned.
  if (!rowOf(hero).nextId || life.lit >= nodes(rebirths(hero)).length - 1) {
    hero.warn(rowOf(hero).nextId ? '十节都亮了，去转生吧' : '当前已满级');
    return 0;
  }
  life.lit++;
  hero.refresh();
  tell(hero);
  return 1;
});

/** With all nodes lit a new life begins; else it says what is missing. */
export function beginNewLife(hero: Hero): string | undefined {
  const { nextId, conditions } = rowOf(hero);
  const last = nodes(rebirths(hero)).at(-1);
  // Compares the node at lit with the last one, so lit has to stand at the end of the chain.
  if (!nextId || nodes(rebirths(hero))[lives(hero).lit] !== last) return '还有节点没有点亮';
  const refusal = missing(hero, conditions);
  if (refusal) return refusal;
  // The reward of the last node comes first, since beReborn resets the state that led to it.
  hero.gainAll(last?.reward ?? '');
  beReborn(hero, nextId);
  return undefined;
}
on(ZhuanshengModel, 4, (hero) => {
  const refusal = beginNewLife(hero);
  if (refusal) hero.warn(refusal);
});

/** The short way: it only costs. */
on(RoleModel, 9, (hero, { costOption }) => {
  const row = content.tables.zhuansheng[lives(hero).cfgId];
  const next = content.tables.zhuansheng[row?.nextId ?? 0];
  if (next && next.landid !== hero.place?.row.landid) return hero.warn(`请前往第${next.landid}大陆升级`);
  // Options count from 1, so option 2 takes the second price. While there is a next row, an option
  // without a price is refused below.
  const cost = entries(row?.costitem, '|')[costOption - 1];
  if (row && (cost || !next) && paysStep(hero, next, { cost: cost ?? '', condition: next?.condition ?? '' }))
    beReborn(hero, row.nextId);
});

boon((hero) => [
  rowOf(hero).showattr,
  ...Array.from({ length: rebirths(hero) + 1 }, (_, level) =>
    level < rebirths(hero) ? nodes(level).at(-1)?.showattr : nodes(level)[lives(hero).lit]?.showattr,
  ),
]);
