/*
 * Opens the mini-map on a made-up map of 200 by 200 cells and checks its dots, route, texts and
 * scrolling. The people around the hero are plain objects, and the last steps change the hero's
 * place and let time pass.
 */
import { expect, test } from 'vitest';
import { startGame } from '../../../../tests/harness/game';
import { gd, install } from '#registry';
import type { HomeSmallMapCtrl } from './HomeSmallMapCtrl';

const CELL = { width: 48, height: 32 };

test('the mini-map follows the hero and shows who is near and where he goes', async () => {
  const map = {
    id: 1,
    name: '青石镇',
    img: '1',
    width: 200 * CELL.width,
    height: 200 * CELL.height,
    safe: 0,
  };
  const game = await startGame({ tables: { map: { 1: map } } });
  gd.map.curMapId = 1;
  const at = (x: number, y: number, more = {}) => ({
    x: x * CELL.width,
    y: y * CELL.height,
    uid: `${x}`,
    ...more,
  });
  const hero = at(100, 100, {
    gameObject: { gridX: 100, gridY: 100 },
    pathArr: Array.from({ length: 17 }, () => [1, 1]),
  });
  const tomb = at(3, 3, { npcObject: { npcid: 48 } });
  // The hero and number 8, who is in the team, are filtered out of the players, so only number 7
  // gets a player's dot.
  const people = { 100: hero, 7: at(7, 7), 8: at(8, 8) };
  install({
    emIns: {
      firstPlayer: hero,
      getAllNpc: () => ({ tomb, smith: at(4, 4, { npcObject: { npcid: 1 } }) }),
      getAllPlayer: () => people,
      getAllMonster: () => ({}),
    } as never,
  });
  gd.group.isTeamMenber = (uid) => uid === '8';
  const mini = game.open<HomeSmallMapCtrl>(213);
  const shown = (name: 'points' | 'route') =>
    mini[name].children[0]!.children.filter((dot) => dot.visible).map(
      (dot) => (dot as { source?: unknown }).source,
    );
  expect(shown('points')).toEqual(['icon_cursor_npc', 'icon_cursor_frame_01']);
  // One mark for every 8 steps makes 3 out of 17 points.
  expect(shown('route')).toHaveLength(3);
  expect([mini.bmp_name.text, mini.bmp_mapInfo.text, mini.img_maptype.source]).toEqual([
    '青石镇',
    '100,100',
    'word_dangerous',
  ]);
  // Each dot stands where its figure does, also when it is drawn anew.
  game.stage.step(1000);
  const ofSmith = mini['points'].children[0]!.children[0]!;
  // The smith stands at 4 * 48 = 192 world pixels, which is 12.8 on the mini-map. Half of the 7
  // pixel dot is 3.5.
  expect(ofSmith.x + 3.5).toBeCloseTo((4 * CELL.width) / 15);
  // He walks on: the picture moves under him.
  const before = mini.grp_map.x;
  // 300 world pixels are 20 on the mini-map. He starts in the middle of the map, so no edge holds
  // the picture back.
  hero.x += 15 * 20;
  game.stage.step();
  expect(mini.grp_map.x).toBeCloseTo(before - 20);
  game.end();
});
