/*
 * Strengthens a hero in two ways: by tries at chance that move three talent lines up a table, and
 * by ranks and pills that give points to be put into kinds of pills. Requests change the state in
 * talents and pills, then refresh the hero and send him the result. The boon at the end reads
 * both, since the tier reached by all points also adds a rate on top of the talent values.
 */
import { ItemColumn } from '#config/rows/item';
import { lastReached } from '#logic/rows';
import { atRate } from '#logic/text/attributes';
import { CuitiModel } from '#net/models/CuitiModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { Attribute } from '../../world/balance';
import { boon } from '../../world/boons';
import type { Hero } from '../../world/Hero';
import { ofDay } from '../../world/days';
import { ofHero } from '../../world/ofHero';
import { paysStep } from '../../world/paysStep';
import { onUse } from '../../world/useItem';

// ---- three lines of talent

const MOST_TRIES = 10;
/**
 * The order matters: a line's place here is its place in talents and, plus one, the number that
 * requests use.
 */
const lines = [
  { cost: 'cost1', chance: 'probability1', gives: Attribute.HEALTH },
  { cost: 'cost2', chance: 'probability2', gives: Attribute.INNER },
  { cost: 'cost3', chance: 'probability3', gives: Attribute.CRITICAL },
] as const;

/** The row that each line has reached. */
const talents = ofHero((): [number, number, number] => [1, 1, 1]);
function talentsOf(hero: Hero) {
  const [tf1, tf2, perceptionConfigId] = talents(hero);
  return { tf1, tf2, perceptionConfigId };
}
on(CuitiModel, 5, (hero) => hero.send(CuitiModel, 7, talentsOf(hero)));

on(CuitiModel, 6, (hero, { line: idx, times }) => {
  const { cuiticfgs } = content.tables;
  const reached = talents(hero);
  const line = lines[idx - 1];
  if (!line) return;
  /** The press has its price, whatever it brings on the way. */
  const price = { cost: cuiticfgs[reached[idx - 1]!]?.[line.cost] ?? '' };
  let count = 0;
  let upSuccess = 0;
  // A press makes at most 10 tries, and count grows with each try that was paid for, lucky or not.
  // A break leaves it as it is, so a try that could not be paid is not reported as failed.
  for (; count < Math.min(times, MOST_TRIES); count++) {
    const id = reached[idx - 1]!;
    const row = cuiticfgs[id];
    const next = cuiticfgs[id + 1];
    // Who reaches the top on the way needs no word about it.
    if (count > 0 && !next) break;
    if (!paysStep(hero, next, price)) break;
    // The chance is given in ten-thousandths: 2500 makes 0.25. A miss costs the price all the
    // same, as it was paid above.
    if (!hero.world.chance((row?.[line.chance] ?? 0) / 10_000)) continue;
    reached[idx - 1] = id + 1;
    upSuccess++;
  }
  hero.refresh();
  const result = { idx, upSuccess, upFailed: count - upSuccess, count };
  if (count > 0) hero.send(CuitiModel, 8, { ...result, ...talentsOf(hero) });
});

// ---- ranks of title, the points that they give, and the pills that take them

const RESET_PRICE = 42955;
/** What the kinds of pills strengthen. */
const pillGives: Readonly<Record<number, number>> = {
  1: Attribute.HEALTH,
  2: Attribute.INNER,
  3: Attribute.DEFENCE,
};

const pills = ofHero(() => ({ rank: 1, points: 0, eaten: new Map<number, number>() }));
const today = ofDay(() => ({ pills: 0 }), { tell: (hero) => tell(hero) });
const eatenBy = (hero: Hero): number =>
  [...pills(hero).eaten.values()].reduce((sum, count) => sum + count, 0);
const kindOf = (type: number) => Object.values(content.tables.cuitiPoint).find((row) => row.type === type);

function tell(hero: Hero): void {
  const { rank, points, eaten } = pills(hero);
  hero.refresh();
  hero.send(CuitiModel, 2, {
    usageCount: today(hero).pills,
    remainingPoints: points,
    fengHaoId: rank,
    bean: [...eaten].map(([type, count]) => ({ type, count })),
  });
}
on(CuitiModel, 4, tell);

const PILL = 232;
const PILLS_A_DAY = 20;

/** A pill gives a point, as long as there is something left to put it into. */
onUse(PILL, (hero, row, wanted) => {
  const state = pills(hero);
  const most = Object.values(content.tables.cuitiPoint).reduce((sum, { max }) => sum + max, 0);
  // Three limits meet here: the wish, what is left of the day's allowance, and the room in the
  // table less the points eaten or still free. With 30 wanted, 5 taken today and room for 8, the
  // hero eats 8.
  const count = Math.min(wanted, PILLS_A_DAY - today(hero).pills, most - eatenBy(hero) - state.points);
  if (count <= 0) {
    hero.warn(`现在吃不下${row[ItemColumn.name]}了`);
    return 0;
  }
  today(hero).pills += count;
  state.points += count;
  tell(hero);
  return count;
});

on(CuitiModel, 1, (hero, { pills: wanted }) => {
  const state = pills(hero);
  for (const pill of wanted) {
    const held = state.eaten.get(pill?.type ?? 0) ?? 0;
    const room = (kindOf(pill?.type ?? 0)?.max ?? 0) - held;
    // The count is cut to what the kind still takes and to the free points. As held is read afresh
    // for each entry, a kind named twice in one request can't pass its max.
    const count = Math.min(pill?.count ?? 0, room, state.points);
    if (!pill || count <= 0) continue;
    state.eaten.set(pill.type, held + count);
    state.points -= count;
  }
  tell(hero);
});

/** All points are free again. */
on(CuitiModel, 3, (hero) => {
  const state = pills(hero);
  if (eatenBy(hero) === 0 || !hero.pays(setting(RESET_PRICE))) return;
  // The sum must be taken before the map is cleared, or the points would be lost.
  state.points += eatenBy(hero);
  state.eaten.clear();
  tell(hero);
});

on(CuitiModel, 9, (hero) => {
  const state = pills(hero);
  const next = content.tables.fenghao_fugu[content.tables.fenghao_fugu[state.rank]?.nextId ?? 0];
  if (!paysStep(hero, next, { cost: next?.material })) return;
  state.rank = next!.id;
  state.points += next!.gainPoint;
  tell(hero);
});

/** The tier that all points reach also lets the talents do more. */
boon((hero) => {
  const { rank, points, eaten } = pills(hero);
  // Free points count as much as those put into pills, so neither spending nor resetting them
  // changes the tier.
  const sum = points + eatenBy(hero);
  const tier = lastReached(content.tables.cuitiDanYaocfgs, ({ count }) => count <= sum);
  const talentLines = lines.map(({ gives }, i) => {
    const value = content.tables.cuiticfgs[talents(hero)[i]!]?.times ?? 0;
    return `${gives}#${value + atRate(value, tier?.spAttribute ?? 0)}`;
  });
  const pillLines = [...eaten].map(
    ([type, count]) => `${pillGives[type]}#${count * (kindOf(type)?.proportion ?? 0)}`,
  );
  return [content.tables.fenghao_fugu[rank]?.attribute, tier?.attribute, ...talentLines, ...pillLines];
});
