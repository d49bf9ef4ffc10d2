/*
 * Compares the marks of the activity tabs before and after each page has been opened once. A page
 * that lights up only through being opened is a failure, as the player could not have known of it.
 */
import { expect, test } from 'vitest';
import { listed } from '#logic/activities/listed';
import { tabMark } from '#logic/activities/tabMark';
import { cm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { PlayedGame } from '../../harness/played';

const HUB = 536;

test('whoever has just come knows from the red dots what waits on each activity page, before he looks', async () => {
  const game = await PlayedGame.start('mobile', { veterans: true });
  game.order({ do: 'level', level: 60 });
  await game.pass(10_000);
  const groups = [...new Set(Object.values(cm.activitys).map(({ group }) => group))];
  const rows = groups.flatMap((group) => listed(group));
  const lit = (): string[] => rows.filter((row) => tabMark(row)).map(({ id, name }) => `${id} ${name}`);
  // Some dots are asked for when they are first looked at.
  lit();
  // The call above sends the questions; this pause leaves time for answers before the list that
  // counts is taken.
  await game.pass(100);
  const before = lit();
  for (const { group, id } of rows) {
    uim.show(HUB, new UIData(null, group, id));
    await game.pass(100);
    uim.hide(HUB);
  }
  // Dots that went out by looking are allowed: just the pages missing from the earlier list are
  // reported.
  expect(lit().filter((page) => !before.includes(page))).toEqual([]);
}, 120_000);
