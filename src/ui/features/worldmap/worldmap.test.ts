/*
 * Plays the world map and the treasure guide in a started game, by taps, server messages and
 * notifications. `beforeEach` builds a new game from `tables` and puts a simple `hero` in place of
 * the real entities, so a test moves him by writing to that object. `open` enters a map and
 * records walks in `walks` instead of making them. What goes to the server is read with
 * `game.sent()`, which also empties the record, so many tests call it once before the step that
 * matters.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { textsOf } from '../../../../tests/harness/texts';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, gd, install, uim } from '#registry';
import { MapGrid } from '#scene/map/MapGrid';
import type { MapMarkers } from '#ui/units/MapMarkers';
import { MapScale } from '#ui/units/MapScale';
import { UIData } from '#ui/framework/UIData';
import type { CangBaoTuCtrl } from './CangBaoTuCtrl';
import type { MapPanel } from './MapPanel';
import type { MiniMapPop } from './MiniMapPop';
import type { TravelRender } from './TravelRender';

const MAP = 804;
const FIELD = 1;
const CAVE = 2;
const TIMED = 121293;
/** 100 by 100 cells. */
const size = { width: 4800, height: 3200, img: 'a' };
/**
 * The three maps differ in what the panel branches on: the field allows flying and has points, the
 * cave is a battle map that bans flying, and the third has timed monsters.
 */
const tables = {
  map: {
    [FIELD]: { id: FIELD, name: '落枫原', ...size, homeXY: '1#1', safe: 1, deathDrop: '0#0' },
    [CAVE]: {
      id: CAVE,
      name: '地宫',
      ...size,
      homeXY: '',
      random: 1,
      cls: 61,
      deathDrop: '0#1',
      banFlyingShoes: 1,
    },
    [TIMED]: { id: TIMED, name: '谷', ...size, homeXY: '', deathDrop: '' },
  },
  minimap: {
    [FIELD]: [
      { type: 2, x: 10, y: 10, name: '东门', condition: FAILS },
      { type: 2, x: 20, y: 10, name: '西门', condition: HOLDS },
      { type: 2, x: 30, y: 10, name: '南门' },
      { type: 1, x: 50, y: 50, name: '大王<br>五级', miniicon: 2 },
      { type: 3, x: 5, y: 80, name: '猎户', condition: FAILS },
    ],
  },
  mapnpc: { 9: { id: 9, mapid: FIELD, x: 5, y: 80 } },
  monster: { 7: { name: '大王' }, 77: { name: '小王' } },
  kuafumonster: {
    [TIMED]: [
      { mid: '77#8', minimap: 1 },
      { mid: '9', minimap: 0 },
    ],
  },
  deliver: { 5: { toMapId: FIELD } },
  effect: { 9203: { id: 9203, model: 9203, x: 0, y: 0 } },
  item: Object.fromEntries([404, 407, 8276, 8277].map((id) => [id, { 0: id, 1: 3, 2: `石${id}`, 21: 11 }])),
  mengzhuling: { 3: { id: 3 } },
};

let game: Game;
const walks: unknown[][] = [];
/**
 * Shared by all tests; `beforeEach` resets just the path, so a changed cell stays for the tests
 * after it.
 */
const hero = { x: 24, y: 16, gameObject: { gridX: 0, gridY: 0, dir: 2 }, pathArr: [] as [number, number][] };

function open(mapId: number): MapPanel {
  gd.map.enter(mapId);
  // Replaced after entering the map and before the window opens, so that every walk of the panel
  // lands in `walks`.
  gd.map.gotoStagePoint = (...way) => void walks.push(way);
  return game.open<MiniMapPop>(MAP).page as MapPanel;
}
/** The names in a layer; pictures that nobody has drawn for tests show theirs too. */
const marks = (layer: MapMarkers): string[] => {
  game.stage.settle();
  // Drops texts made of Latin letters, digits and underscores alone, which are picture names; the
  // Chinese names stay.
  return textsOf(layer).filter((text) => !/^\w+$/.test(text));
};
const tapCell = (page: MapPanel, x: number, y: number): void => {
  const { x: left, y: top } = page.mapImg.toGlobal({ x: 0, y: 0 });
  // The picture is 604 by 445 for 100 by 100 cells, so a cell takes 6.04 by 4.45; the added half
  // hits its middle.
  game.tap({ x: left + (x + 0.5) * 6.04, y: top + (y + 0.5) * 4.45 });
};

beforeEach(async () => {
  game = await startGame({ tables, data: { funds: { checkOpenYuekaByActId: () => true } } });
  walks.length = 0;
  hero.pathArr = [];
  install({
    emIns: { firstPlayer: hero, changeAI() {}, getAllNpc: () => ({}), getAllMonster: () => ({}) } as never,
  });
});
afterEach(() => game.end());

it('places cells on the picture, and finds the cell under a point', () => {
  const scale = new MapScale(604, 445);
  scale.enter({ width: 12000, height: 8192 });
  // A cell is 48 by 32 pixels, so this map has 250 by 256 cells. The middle of cell 125 lies at
  // 125.5 / 250 * 604 = 303.2, that of 128 at 128.5 / 256 * 445 = 223.4.
  const at = scale.ofCell(125, 128);
  expect([at.x.toFixed(1), at.y.toFixed(1), scale.cellAt(at)]).toEqual(['303.2', '223.4', [125, 128]]);
});

it('shows the places whose conditions hold; of the gates one, when one is named', () => {
  const page = open(FIELD);
  // The east gate and the hunter are missing because their conditions fail; both other gates stay
  // as long as none is named.
  expect(marks(page.grp_icon)).toEqual(['西门', '南门', '大王\n五级']);
  gd.map.mapTransmitPointData = { mapId: FIELD, x: 30, y: 10 };
  // Writing the named gate redraws nothing by itself; the panel has to be told.
  gd.player.sendNotif(508);
  gd.crossunionoccupy.sendNotif(579);
  expect(marks(page.grp_icon)).toEqual(['南门', '大王\n五级']);
  expect(page.txt_tip.text).toBe('安全地图\n死亡不掉装');
});

it('writes what there is room for, in short and within the picture, and first who waits for the hero', () => {
  const people = ['铁匠·大锤', '药师·白芷', '掌柜·钱串子', '镇长·杜三更'];
  const crowd = people.map((name, i) => ({ mapid: FIELD, type: 3, x: 95 + i, y: 50, name }));
  // With the four people these make 13 points, one above the limit up to which names are written
  // large.
  const others = Array.from({ length: 9 }, () => ({ mapid: FIELD, type: 3, x: 5, y: 5, name: '' }));
  const keeper = { id: 8, npcId: 8, mapid: FIELD, x: 98, y: 50 };
  Object.assign(cm, {
    minimap: { [FIELD]: [...crowd, ...others] },
    mapnpc: { 8: keeper },
    task: { 1: { fnpc: 8 } },
  });
  // The task waits for NPC 8, who stands on the mayor's cell, so the last of the four is sorted to
  // the front and keeps his name.
  gd.task.currentMainTask = { id: 1, type: 1, state: 1, goalDataList: [] };
  const page = open(FIELD);
  const [first, ...more] = marks(page.grp_icon);
  // Names are cut at the dot, and of the four neighbours one finds no room.
  expect([first, more.length]).toEqual(['镇长', 2]);
  for (const label of page.grp_icon.children[1]!.children)
    expect(label.x + label.width).toBeLessThanOrEqual(page.grp_icon.width);
});

it('lists all places by kind; a tap walks there, and to who is there', () => {
  // Tabs follow the first appearance of each kind in the table: gates are 0, the boss 1, the
  // hunter 2. The list doesn't check conditions, so the hunter is there although the picture
  // leaves him out.
  for (const kind of [1, 2]) {
    const page = open(FIELD);
    game.tap(page.btn0);
    game.tap(page.list_type.children[kind]!);
    expect(textsOf(page.obj_gro)).toContain(['大王五级', '猎户'][kind - 1]);
    game.tap(page.obj_gro.children[0]!);
    expect([gd.arpgInst.findNPCid, uim.getUI(MAP)]).toEqual([[0, 9][kind - 1], null]);
    game.stage.step(500);
  }
  expect(walks).toEqual([
    [50, 50, FIELD, true],
    [5, 80, FIELD, true],
  ]);
});

it('leads to a chest to open it', () => {
  const [CHEST, BOAR] = [6, 8];
  Object.assign(cm, {
    minimap: { [FIELD]: [{ type: 4, x: 50, y: 50, name: '宝箱' }] },
    monster: { [CHEST]: { gather: 1 }, [BOAR]: {} },
    mongen: { [FIELD]: [BOAR, CHEST].map((mid) => ({ mid, x: 52, y: 50, range: 4 })) },
  });
  const page = open(FIELD);
  // Set after opening, which restores the switch; a flying hero would be taken to the cell without
  // gathering.
  gd.map.isOpenMaTaFeiYan = false;
  tapCell(page, 50, 50);
  expect(gd.arpgInst.soughtBoss, 'by its mark').toBe(CHEST);
  // Cleared so that the second way, through the list, has to set it again.
  gd.arpgInst.soughtBoss = 0;
  game.stage.step(500);
  game.tap(page.btn0);
  game.tap(page.obj_gro.children[0]!);
  expect([walks.length, walks[0], gd.arpgInst.soughtBoss]).toEqual([2, [50, 50, FIELD, true], CHEST]);
});

it('shows the monsters that live now', () => {
  const page = open(TIMED);
  expect(game.sent()).toEqual([[67087], [67079, TIMED]]);
  const monsters = [{ lid: Long.fromNumber(1), cfgId: 7, point: { x: 5, y: 5 } }];
  game.receive(67086, { isRequest: true, action: 1, monsters });
  // Just the first entry passes: 7 is not in the map's table, 8 has a time above 0, the next has
  // no id, and the row of 9 isn't meant for the map. '77#8' in the table stands for both 77 and 8.
  const timed = ['77#-1#5#50#0', '7#-1#5#60#0', '8#100#5#70#0', '0#-1#5#70#0', '9#-1#5#80#0'];
  gd.inst.updateMonsterPanelInfo({ mapId: TIMED, monsterList: [], monsterTimeList: timed });
  expect(marks(page.grp_monster)).toEqual(['大王', '小王']);
  // Action 2 takes the monster away again, while the timed one stays.
  game.receive(67086, { isRequest: false, action: 2, monsters });
  expect(marks(page.grp_monster)).toEqual(['小王']);
});

it('walks to a tapped cell, or flies when the player may and the map lets him', () => {
  let page = open(FIELD);
  game.sent();
  // Nothing is stored yet, which counts as switched on, and the harness grants the card.
  expect(page.check_fly.selected).toBe(true);
  // The hero stands on this cell, so nothing may be sent or said.
  tapCell(page, 0, 0);
  // The right half is a lake.
  const cells = Uint8Array.from({ length: 10_000 }, (_, i) => Number(i % 100 >= 50));
  // Cells are stored row by row, so `i % 100` is the column; 1 marks a cell where nobody can
  // stand.
  gd.map.grid = new MapGrid(100, 100, cells);
  // The last column of land is 49, eleven cells away and beyond the four that a finger may miss.
  // From 51 it is two, so the next tap flies to the shore.
  tapCell(page, 60, 30);
  expect([game.sent(), game.data.notices.splice(0)]).toEqual([[], ['该地点无法落脚']]);
  tapCell(page, 51, 30);
  expect(game.sent(), 'the shore').toEqual([[72004, 49, 30, 1]]);
  tapCell(page, 40, 30);
  expect([game.sent(), page.grp_endP.visible]).toEqual([[[72004, 40, 30, 1]], true]);
  game.tap(page.check_fly);
  expect([page.check_fly.selected, gd.map.isOpenMaTaFeiYan, game.data.notices]).toEqual([false, false, []]);
  // With the right gone, the tap is refused and the box stays off.
  gd.funds.checkOpenYuekaByActId = () => false;
  game.tap(page.check_fly);
  expect([page.check_fly.selected, game.data.notices]).toEqual([false, ['未激活王者特权']]);

  uim.hide(MAP);
  page = open(CAVE);
  expect([page.check_fly.visible, page.txt_link2.visible]).toEqual([false, true]);
  tapCell(page, 40, 30);
  expect(walks).toEqual([[40, 30, CAVE, true]]);
});

it('flies to a tapped boss to fight it, and doesn’t lie over the fight', () => {
  cm.mongen = { [FIELD]: [{ x: 50, y: 50, mid: 7 }] } as never;
  Object.assign(cm.monster[7]!, { type: 4 });
  const page = open(FIELD);
  game.sent();
  tapCell(page, 50, 50);
  // The flight starts, the boss is noted and the window is closed, all from one tap.
  expect([game.sent(), gd.arpgInst.soughtBoss, uim.getUI(MAP)]).toEqual([[[72004, 50, 50, 1]], 7, null]);
});

it('goes through a gate that is tapped, though its picture ends at the edge', () => {
  cm.minimap = { [FIELD]: [{ mapid: FIELD, type: 2, x: 99, y: 50, name: '东门' }] } as never;
  const page = open(FIELD);
  game.sent();
  // Cell 95 is tapped, at about 577 of 604 pixels. That is still on the gate's picture, 44 wide,
  // so the goal is the gate's cell 99 and not 95.
  tapCell(page, 95, 50);
  expect(game.sent()).toEqual([[72004, 99, 50, 1]]);
});

/**
 * Counts what is visible in the layer's first child; the names are in its second.
 */
const shownIn = (layer: MapMarkers): number =>
  layer.children[0]!.children.filter(({ visible }) => visible).length;

it('shows those of the team who are on this map, from the start and until they leave', () => {
  const place = (id: number, mapId = FIELD) => ({ rid: Long.fromNumber(id), mapId, x: 9, y: 9 });
  let team = ['1', '2', '3'];
  gd.group.isTeamMenber = (uid) => team.includes(uid);
  gd.player.uid = Long.fromNumber(1);
  // Of these just player 2 is drawn: 1 is the hero himself, 4 is not in the team, and 3 moves to
  // the cave below.
  gd.group.placeUpdate([place(1), place(2), place(3), place(4)]);
  gd.group.placeUpdate([place(3, CAVE)]);
  const page = open(FIELD);
  expect(shownIn(page.grp_team)).toBe(1);
  team = [];
  gd.group.sendNotif(350);
  expect(shownIn(page.grp_team)).toBe(0);
});

it('draws every fourth cell of the way until it is walked', () => {
  const page = open(FIELD);
  hero.pathArr = Array.from({ length: 10 }, (_, i) => [i, 0]);
  tapCell(page, 9, 0);
  const dots = () => shownIn(page.grp_trans);
  // Ten cells at a step of four make three dots.
  expect([dots(), page.grp_endP.visible]).toEqual([3, true]);
  hero.pathArr = [];
  // A little more than the two seconds between redraws, so the timer alone clears the dots and the
  // goal.
  clock.advance(2100);
  expect([dots(), page.grp_endP.visible]).toEqual([0, false]);
});

it('uses travel items that work here, one a tap', () => {
  const page = open(CAVE);
  const items = page.list_travel.children as TravelRender[];
  const used: unknown[][] = [];
  gd.using.sendReqUseItem = (...use) => void used.push(use);
  // The cave has no home cell and no `convene`, but `random` is 1, so of the four taps only the
  // one on 404 uses something.
  for (const { item } of items) game.tap(item);
  gd.using.itemCDs[404] = clock.now + 100;
  game.tap(items[1]!.item);
  expect([used, game.data.notices]).toEqual([[[1, 404]], ['物品使用过于频繁']]);
});

it('begins anew on another map, and lets go of the battle that it watched', () => {
  const before = open(CAVE);
  expect(game.sent()).toEqual([[144013], [67087]]);
  gd.map.enter(FIELD);
  gd.arpgInst.sendNotif(228, FIELD);
  game.stage.settle();
  const page = (uim.getUI(MAP) as MiniMapPop).page as MapPanel;
  expect([before.disposed, page.txt_mapName.text]).toEqual([true, '落枫原']);
  uim.hide(MAP);
  // The order shows that the old page stops watching before the new one asks for its data. Hiding
  // the field's page sends nothing more, as it never watched.
  expect(game.sent()).toEqual([[144014], [67087]]);
});

it('a treasure map leads to its spot, where the hero digs as long as nobody moves him', () => {
  open(FIELD);
  game.uim.hide(MAP);
  const guide = game.open<CangBaoTuCtrl>(3202, new UIData({ x: 20, y: 9, deliverId: 5 }));
  const stand = (gridX: number, gridY: number): string => {
    Object.assign(hero.gameObject, { gridX, gridY });
    gd.player.sendNotif(229);
    return guide.posLabel.text;
  };
  expect(stand(10, 10)).toBe('点击寻找');
  game.tap(guide.posLabel);
  expect([guide.posLabel.text, walks.at(-1)?.slice(0, 3)]).toEqual(['寻路中', [20, 9, FIELD]]);
  // Five cells from the spot he is still on his way; at four in both directions he can dig.
  expect([stand(15, 9), stand(16, 13)]).toEqual(['寻路中', '开启宝藏']);
  gd.map.enter(CAVE);
  gd.arpgInst.sendNotif(231);
  expect(guide.posLabel.text).toBe('点击寻找');
  gd.map.enter(FIELD);
  expect(stand(16, 13)).toBe('开启宝藏');
  game.sent();
  // He fights by himself, and lets go of that while he digs.
  gd.arpgInst.setAutoFight(AutoFight.FIGHT);
  game.tap(guide.group);
  // Not yet long enough to finish, so the notification that follows breaks the digging off and
  // nothing is sent even after three more seconds.
  game.stage.step(2000);
  expect(gd.arpgInst.autoFightType).toBe(AutoFight.HALTED);
  gd.arpgInst.sendNotif(381);
  game.stage.step(3000);
  expect([game.sent(), game.data.notices]).toEqual([[], ['挖宝中断']]);
  game.tap(guide.group);
  // Left alone this time, he finishes: the message goes out, the guide closes and the automatic
  // fight resumes.
  game.stage.step(4100);
  expect([game.sent(), game.uim.getUI(3202)]).toEqual([[[67047]], null]);
  expect(gd.arpgInst.autoFightType).toBe(AutoFight.FIGHT);
});
