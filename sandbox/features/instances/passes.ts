/*
 * Keeps one trial per land for each hero and leads him through its layers. A pass is either fought
 * in an instance or swept for a price, and both ways end in the same function, which gives the
 * reward, moves the layer on and adds to the progress towards the boxes. Wishes chosen beforehand
 * can add to a reward, and dawn turns the passes won into sweeps. Whatever changes a trial is
 * followed by sending the whole listing again.
 */
import { Global } from '#logic/globals';
import { inOrder } from '#logic/rows';
import { itemCounts, sumCounts } from '#logic/text/items';
import { fields, numbers } from '#logic/text/joined';
import { TianguanModel } from '#net/models/TianguanModel';
import { content, setting } from '../../content';
import { blankListing } from '../../server/blank';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { enterInstance } from './entries';

/** The settings: what a sweep costs, wished items, and their drops. */
const Setting = { SWEEP: 43228, WISHES: 43227, DROPS: 43236 } as const;
const MOST_WISHES = 3;
/** The chance that a pass gives one of the wished things besides. */
const LUCK = 0.3;

/** By continent. Each day begins at the first pass; as many as were won the day before can be swept, which were two at first. */
const trials = ofHero(
  () =>
    new Map(
      Object.keys(content.tables.tianguan).map((land) => [
        Number(land),
        {
          layer: 0,
          won: 0,
          saoDang: 2,
          boxProgress: 0,
          boxReward: [] as number[],
          yuanWangList: [] as number[],
        },
      ]),
    ),
);

const blankPasses = blankListing(TianguanModel, 1)[0]!;

function tell(hero: Hero): void {
  const boxes = Object.values(content.tables.tianguanbaoxiang);
  const beans = [...trials(hero)].map(([dalu, trial]) => {
    // The first box still out of reach; once progress is past them all, the first box of the
    // table.
    const box = boxes.find(({ expUp }) => expUp > trial.boxProgress) ?? boxes[0];
    return { ...blankPasses, dalu, ...trial, boxRound: box?.id ?? 0 };
  });
  hero.send(TianguanModel, 1, beans);
}
on(TianguanModel, 2, tell);
when('dawned', (hero) => {
  // The new values are read before any is written, so won 5 becomes saoDang 5 and won 0. Sweeps
  // left over are lost, while box progress and wishes outlast the day.
  for (const trial of trials(hero).values()) Object.assign(trial, { layer: 0, won: 0, saoDang: trial.won });
  tell(hero);
});

/** The next pass is behind him: what it gives, and the blessing. After the last one a new round begins. */
function pass(hero: Hero, land: number): string {
  const trial = trials(hero).get(land)!;
  const layers = content.tables.tianguan[land]!;
  const reward = fields(layers[trial.layer]?.showReward, '|');
  // Drops and wished items are two settings matched by position; message 8 lets in only drops that
  // are listed there.
  const wished = trial.yuanWangList.map((drop) => {
    const place = numbers(setting(Setting.DROPS)).indexOf(drop);
    return `${numbers(setting(Setting.WISHES))[place]}#1`;
  });
  if (wished.length > 0 && hero.world.chance(LUCK)) reward.push(hero.world.pick(wished));
  trial.layer = (trial.layer + 1) % layers.length;
  // Swept passes count as won too, and the cap keeps the next day's sweeps within one round.
  trial.won = Math.min(trial.won + 1, layers.length);
  trial.boxProgress += Object.values(content.tables.tianguanbaoxiang).at(-1)?.exp ?? 0;
  hero.gainAll(reward.join('&'));
  return reward.join('&');
}

on(TianguanModel, 3, (hero, { dalu }) => {
  const trial = trials(hero).get(dalu);
  const layer = content.tables.tianguan[dalu]?.[trial?.layer ?? 0];
  if (!layer) return;
  enterInstance(hero, layer.duplicate, {
    won() {
      pass(hero, dalu);
      tell(hero);
    },
  });
});

on(TianguanModel, 5, (hero, { dalu, quick }) => {
  const trial = trials(hero).get(dalu);
  if (!trial || trial.saoDang <= 0) return hero.warn('没有可以扫荡的关卡');
  // A quick sweep pays one price for all that are left: with saoDang 4 it makes 4 passes and
  // leaves 0.
  if (!hero.pays(setting(quick ? Global.QUICK_SWEEP : Setting.SWEEP))) return;
  const passes = quick ? trial.saoDang : 1;
  trial.saoDang -= passes;
  const rewards = Array.from({ length: passes }, () => pass(hero, dalu)).join('&');
  hero.send(
    TianguanModel,
    6,
    [...sumCounts(itemCounts(rewards))].map(([key, value]) => ({ key, value })),
  );
  tell(hero);
});

on(TianguanModel, 7, (hero, { dalu, boxId }) => {
  const trial = trials(hero).get(dalu);
  const box = content.tables.tianguanbaoxiang[boxId];
  if (!trial || !box || trial.boxProgress < box.expUp) return hero.warn('祝福值未达到领取条件');
  if (trial.boxReward.includes(boxId)) return hero.warn('已领取');
  trial.boxReward.push(boxId);
  hero.gainAll(box.reward);
  const boxes = inOrder(content.tables.tianguanbaoxiang);
  // Progress is not spent box by box but once, when all are claimed, and the rest carries over:
  // with a last expUp of 100, 130 leaves 30. It cannot fall below zero, since the last box was
  // claimed with at least that much.
  if (trial.boxReward.length === boxes.length) {
    trial.boxProgress -= boxes.at(-1)!.expUp;
    trial.boxReward = [];
  }
  tell(hero);
});

on(TianguanModel, 8, (hero, { dalu, itemIds }) => {
  const trial = trials(hero).get(dalu);
  const known = numbers(setting(Setting.DROPS));
  // One unknown id refuses the whole list, and repeats count towards the limit; an empty list
  // clears the wishes.
  if (!trial || itemIds.length > MOST_WISHES || !itemIds.every((id) => known.includes(id))) return;
  trial.yuanWangList = [...new Set(itemIds)];
  tell(hero);
});
