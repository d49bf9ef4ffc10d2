/*
 * Plays the field panels and the notices around them in a test game. A test enters a map, opens a
 * panel by its kind, feeds it server messages by number and compares the texts on screen or the
 * messages sent. The tables below are the configuration that the game starts with, so expected
 * names and counts trace back to them. `game` is replaced before each test and ended after it.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { panelOf, panelWindows } from '../../../../tests/harness/panels';
import { textsOf } from '../../../../tests/harness/texts';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, gd, uim } from '#registry';
import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';
import { WildBoss } from '#ui/hud/screen/WildBoss';
import type { SidePanel } from '#ui/units/panels/SidePanel';
import type { FireMonkeyNotice } from './FireMonkeyNotice';
import type { HongHuangBossInfoView } from './HongHuangBossInfoView';
import { panels } from './panels';
import type { WildBossPanel } from './WildBossPanel';

const [ZONE, INVADED, YARD] = [5, 6, 7];
const MONKEY = 845;
const MONKEY_MAP = 121249;
const [STAMINA, POTION] = [800, 20010351];
/**
 * An awakened boss has its id plus 10, so boss 3 wakes as monster 13. `more` is spread last and
 * can override a field, as boss 9 does to lie in another map.
 */
const boss = (id: number, more: object = {}) => ({
  id,
  type: 1,
  mapCfgId: ZONE,
  boss: id,
  awakeBoss: id + 10,
  bossName: `首领${id}`,
  xy: '10#20',
  cost: '800#1',
  ...more,
});
/**
 * Monster 13 is listed as the awakened form of boss 3, but there is no 17 for boss 7: a test that
 * wakes boss 7 must add it. Monsters 30 and 31 belong to no boss row.
 */
const tables = {
  map: Object.fromEntries([ZONE, INVADED, YARD].map((id) => [id, { id }])),
  honghuangconfig: { 3: boss(3, { list: 1 }), 7: boss(7), 9: boss(9, { mapCfgId: 99 }) },
  monster: Object.fromEntries([3, 7, 13, 30, 31].map((id) => [id, { id, name: `妖${id}`, head: '' }])),
  global: {
    43304: { value: '800#0#10' },
    43034: { value: '31#60#3#4&30#60#1#2' },
    43058: { value: '39#5#6' },
    43310: { value: `${ZONE}` },
  },
  fuliboss: { 3: { id: 3, duplicateid: YARD, times: 3 } },
  item: { [STAMINA]: { 0: STAMINA, 1: 3 }, [POTION]: { 0: POTION, 1: 3 } },
};
let game: Game;
beforeEach(async () => {
  game = await startGame({ tables, windows: panelWindows(panels) });
});
afterEach(() => game.end());

/**
 * The map is entered first because panels read `gd.map.curMapId` while they build their content.
 */
const open = <P extends SidePanel>(kind: number, map: number): P => {
  gd.map.enter(map);
  return game.open<P>(panelOf(kind));
};

it('a wild zone lists its bosses once, tells when one returns, and leads to those that live', () => {
  // The walk is replaced by a stub, so the tap is judged by its arguments alone.
  const walk = vi.spyOn(gd.map, 'gotoStagePoint').mockReturnValue(undefined as never);
  const panel = open<WildBossPanel>(Kind.hongHuangShenYu, ZONE);
  const reliveTime = Math.ceil(serverNow() / 1000) + 90;
  game.receive(108005, [{ mapId: ZONE, bossInfo: [{ monsterId: 3, reliveTime }] }]);
  // Boss 9 is missing since its `mapCfgId` is 99. Boss 3 returns in 90 seconds, hence 00:01:30,
  // while boss 7 has no return time and invites to fight.
  expect(textsOf(panel.lines)).toEqual(['首领3', '00:01:30', '首领7', '前往击杀']);
  game.tap(panel.lines.rowOf(1)!);
  expect([walk.mock.calls, panel.selected?.id]).toEqual([[[10, 20, ZONE, true]], 7]);
  expect([gd.arpgInst.soughtBoss, gd.arpgInst.autoFightType]).toEqual([7, AutoFight.FIGHT]);
  // Index 0 chooses boss 3 in place of 7. Index -1 finds no boss, so the method returns false and
  // leaves the choice as it was.
  expect([panel.setListSelectIndex(0), panel.selected?.id, panel.setListSelectIndex(-1)]).toEqual([
    true,
    3,
    false,
  ]);
});

it('stamina is bought with potions, as long as there is room for it', () => {
  const panel = open(Kind.hongHuangShenYu, ZONE);
  const lack = vi.spyOn(gd.using, 'showLack').mockReturnValue();
  game.tap(panel.bar.btn_buy);
  // With no stamina or potions put in the bag, the first tap has to name the potion as lacking.
  // After the bag holds 10 stamina, the second has to answer with the notice that it is full.
  expect(lack).toHaveBeenCalledWith(POTION);
  fillBag({ itemId: STAMINA, count: 10 });
  gd.bag.sendNotif(5);
  game.stage.settle();
  game.tap(panel.bar.btn_buy);
  expect([panel.bar.txt_left.text, game.data.notices]).toEqual(['10/10', ['当前体力已满']]);
});

it('a boss of the zone that is chosen in the world has its board, awake or not; other monsters have none', () => {
  gd.map.enter(ZONE);
  const board = () => game.uim.getUI(210) as unknown as HongHuangBossInfoView | null;
  const choose = (monsterid: number) =>
    new WildBoss().pick({ monsterObject: { monsterid, config: cm.monster[monsterid] } } as never);
  // 30 is neither the `boss` nor the `awakeBoss` of a row in this zone, so no board opens.
  choose(30);
  expect(board()).toBeNull();
  choose(13);
  game.stage.step(1000);
  // 13 was picked, yet the board says 妖3: it has its name from the row, and boss 3 has not been
  // reported awake.
  expect(board()?.txt_name.text).toBe('妖3');
});

it('the board of a boss ranks who has hurt him, and knows him when he awakes', () => {
  const board = game.open<HongHuangBossInfoView>(210, { data: tables.honghuangconfig[3], args: [] });
  const place = (rank: number) => ({
    rank,
    rid: Long.fromNumber(rank),
    playName: `人${rank}`,
    unionName: '',
    hurt: Long.fromNumber(9),
  });
  const tell = (monsterCfgId: number) =>
    game.receive(67084, { monsterCfgId, rankBeanList: [place(2), place(1)] });
  // The board stands for boss 3, so a ranking for monster 7 must leave it empty.
  tell(7);
  expect(board.txt_none.visible).toBe(true);
  // The ranking of 13 arrives before boss 3 is known to be awake. It has to be kept under its
  // monster id, to be found once message 275009 switches the board from 3 to 13. The places are
  // sent as 2, 1 and expected as 1, 2.
  tell(13);
  game.receive(275009, [{ key: 3, value: 1 }]);
  expect([board.txt_name.text, textsOf(board.list_rank)]).toEqual([
    '妖13',
    ['medal_1', '人1', '9', 'medal_2', '人2', '9'],
  ]);
});

it('demons of another map don’t count; a dead one returns in its time', () => {
  const panel = open(Kind.tianmolaixi, INVADED);
  game.stage.step(1000);
  const died = Math.round(serverNow());
  // Both calls send the same health and times, with only the map id changed. Monster 30 has 40
  // health left and 31 has none.
  const tell = (mapCfgId: number) => {
    const hpList = [
      { key: 30, value: 40 },
      { key: 31, value: 0 },
    ];
    game.receive(251004, { mapCfgId, hpList, monsterList: [], monsterTimeList: ['30#0', `31#${died}`] });
    return textsOf(panel.lines).slice(5, 8);
  };
  // For the other map nothing is counted as alive and 31 is merely dead. For the map the hero is
  // in, one of two lives and 31 shows a minute until its return.
  expect(tell(ZONE)).toEqual(['0/2', '妖31', '已击杀']);
  expect(tell(INVADED)).toEqual(['1/2', '妖31', '00:01:00']);
});

it('a welfare boss tells its owner, or when it returns', () => {
  const panel = open(Kind.fuli_boss, YARD);
  // 3/3 comes from `times: 3` in the `fuliboss` row whose `duplicateid` is the yard.
  expect(textsOf(panel.lines)).toEqual(['当前归属：', '当前无归属', '今日归属次数：', '3/3']);
  const reliveTime = Math.ceil(serverNow() / 1000) + 5;
  game.receive(108005, [{ mapId: YARD, bossInfo: [{ monsterId: 3, reliveTime }] }]);
  // A return time takes the place of the owner in the first line.
  expect(textsOf(panel.lines).slice(0, 2)).toEqual(['复活倒计时：', '00:00:05']);
});

it('the trial of the guilds ranks them while they fight', () => {
  const panel = open(Kind.bhlz, YARD);
  const [unionId, totalHurt] = [Long.fromNumber(5), Long.fromNumber(177)];
  const unionRankList = [{ rank: 1, unionId, unionName: '听雨楼', totalHurt }];
  game.receive(157002, { unionRankList, playerRankList: [] });
  expect(textsOf(panel)).toEqual(expect.arrayContaining(['听雨楼(行会)', '177']));
});

it('who leaves the monkeys fights as he did before, also when he was lost there', () => {
  open(Kind.FireMonkey, ZONE).closeUI();
  game.receive(67030, 4);
  const panel = open(Kind.FireMonkey, ZONE);
  // The hero is already in another map when the second panel closes, and the log must still end
  // with 0.
  gd.map.enter(YARD);
  panel.closeUI();
  expect(game.sent()).toEqual([
    [67029, 4],
    [67029, 4],
    [67029, 0],
  ]);
});

it('who has found the true monkey sees how long he may still pick up what lies there', () => {
  const panel = open(Kind.FireMonkey, ZONE);
  Object.assign(gd.running, { dupstate: 2, endTime: Math.ceil(serverNow() / 1000) + 60 });
  gd.bossMaps.fireMonkeyInfo = { wave: 7 } as never;
  // The fields are set directly, so the notice has to be sent by hand, and `settle` run before the
  // texts are read.
  gd.bossMaps.sendNotif(549);
  game.stage.settle();
  expect(textsOf(panel.lines)).toEqual(expect.arrayContaining(['离开倒计时：', '00:01:00']));
});

it('the clue of the monkey counts down for its latest owner, on its map alone', () => {
  // Sets the server clock to 1,000 seconds, whatever the local clock says. An owner time of 3700
  // then leaves 2700 seconds, or 45 minutes.
  gd.serv.servertime = 1_000_000 - clock.now;
  gd.map.curMapId = MONKEY_MAP;
  const own = (ownerTime: number) => game.open<FireMonkeyNotice>(MONKEY, { data: ownerTime, args: [] });
  // Opening it again must reuse the same window and take over the later time.
  expect(own(1100)).toBe(own(3700));
  expect(own(3700).txt_time.text).toBe('本轮归属倒计时:00:45:00');
  gd.arpgInst.sendNotif(228);
  expect(uim.getUI(MONKEY)).not.toBeNull();
  gd.map.curMapId = 1;
  gd.arpgInst.sendNotif(228);
  expect(uim.getUI(MONKEY)).toBeNull();
  // 10 seconds remain, and the step of 11 goes past them.
  own(1010);
  game.stage.step(11_000);
  expect(uim.getUI(MONKEY)).toBeNull();
});
