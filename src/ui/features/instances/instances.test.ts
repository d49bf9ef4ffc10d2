/*
 * Plays instances through the test harness and checks the texts, buttons and messages of their
 * panels. Each test starts a fresh game on small made-up tables, enters an instance by a server
 * message and then feeds further messages or moves the clock. The helpers open a panel by its kind
 * and read its lines as plain texts.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { panelOf, panelWindows } from '../../../../tests/harness/panels';
import { textsOf } from '../../../../tests/harness/texts';
import { blankListing } from '../../../../sandbox/server/blank';
import { TianguanModel } from '#net/models/TianguanModel';
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { gd, uim } from '#registry';
import type { SidePanel } from '#ui/units/panels/SidePanel';
import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';
import { panels } from './panels';

const [ROOM, HALL, TOWER, PASS, LAST_PASS, TRIAL, SWORDS] = [1, 2, 3, 4, 5, 6, 7];
/**
 * The message that leaves an instance, as the harness records it.
 */
const LEAVE = [71003];
/**
 * Only the trial has its own duplicateType, which makes the practice panel count by waves.
 */
const tables = {
  map: { 9: { id: 9 } },
  duplicate: Object.fromEntries(
    [ROOM, HALL, TOWER, PASS, LAST_PASS, TRIAL, SWORDS].map((id) => [
      id,
      { id, mapId: 9, name: `${id}`, tips: `${id}`, totalTime: 60, duplicateType: id === TRIAL ? 84 : 85 },
    ]),
  ),
  newlgf: { [ROOM]: { num: 30 }, [TRIAL]: { num: 30 } },
  monsterWave: { 11: { mid: 1, count: 10 }, 12: { mid: 1, count: 5 } },
  monster: { 1: { name: '鼠' } },
  tianguan: { 1000: [{ duplicate: PASS }, { duplicate: LAST_PASS }] },
  item: { 61: { 2: '石' } },
};
Object.assign(tables.duplicate[HALL]!, { mWaveid: '11&12' });
Object.assign(tables.duplicate[TRIAL]!, { mWaveid: '11&12' });
Object.assign(tables.duplicate[PASS]!, { mWaveid: '11' });
// The price of the last pass, which the hero cannot pay because the test gives him no items.
Object.assign(tables.duplicate[LAST_PASS]!, { needitems: '61#2' });

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables, windows: panelWindows(panels) });
  gd.map.enter(9);
});
afterEach(() => game.end());

/** Enters an instance that runs for a while already, and opens its panel. */
function enter(kind: number, cfgId: number, ran = 20): SidePanel {
  // The instance lasts 60 seconds, so one that already ran for 20 has 40 left on its clock.
  const now = Math.floor(serverNow() / 1000);
  game.receive(71001, {
    cfgId,
    instnceId: Long.fromNumber(cfgId),
    createTime: now - ran,
    endTime: now - ran + 60,
    monsterCountInfo: [],
  });
  return show(kind);
}
function show(kind: number): SidePanel {
  // An open panel is hidden first, so that showing it builds a new one from the stored state.
  uim.hide(panelOf(kind));
  return game.open<SidePanel>(panelOf(kind));
}
const lines = (panel: SidePanel) => textsOf(panel.lines);

it('a panel that is opened again goes on with the time and the count of its instance', () => {
  const wave = (monsterTimes: number) => game.receive(71023, { monsterCount: 4, monsterTimes });
  const panel = enter(Kind.CangJinGe_PD, HALL);
  expect(lines(panel)).toEqual(['怪物波数：', '1/2', '副本倒计时：', '00:00:40']);
  wave(1);
  expect(lines(panel)[1]).toBe('2/2');
  // The hall has two waves, so the display stays at 2/2 even when the server counts further.
  wave(2);
  expect(lines(show(Kind.CangJinGe_PD)).slice(1)).toEqual(['2/2', '副本倒计时：', '00:00:40']);
  expect(lines(enter(Kind.Liangongfang, ROOM)).slice(0, 1)).toEqual(['击败怪物0/30']);
  // Entering another instance must drop the monster count of the one before.
  expect(gd.running.jianjiMonsterInfo).toBeUndefined();
});

it('a trial counts who has fallen, from none', () => {
  const panel = enter(Kind.LiangongfangTiyan, TRIAL);
  expect(lines(panel)).toEqual(['击败怪物0/30']);
  // Waves of 10 and 5 have come and 3 monsters stand: 12 are beaten.
  game.receive(206003, { wave: 2, monsterNum: 3 });
  expect(lines(panel)).toEqual(['击败怪物12/30']);
});

it('the samsara tower leads to the next floor, and out once when its time is up', () => {
  const panel = enter(Kind.lunhuita, TOWER, 50);
  game.receive(240007, { state: 0, cfgID: TOWER });
  // The panel is reopened to show that the button comes from stored state and not from the moment
  // the message arrived.
  game.tap(show(Kind.lunhuita).acts.buttonOf(0)!);
  expect(game.sent()).toContainEqual([240003]);
  // Only 10 seconds were left, so 11 run the clock out.
  game.stage.step(11_000);
  // Reading the sent messages also empties the record, so just one leave message may follow.
  expect([panel.destroyed, game.sent()]).toEqual([true, [LEAVE]]);
});

it('a heavenly pass names its guard, then the price of the next one, which must be held', () => {
  const panel = enter(Kind.TIANGONG, PASS);
  expect(lines(panel).at(-1)).toBe('击败鼠');
  // Ends the instance, which switches the panel from the fight to the offer.
  game.receive(71005);
  const next = panel.acts.buttonOf(0)!;
  // Clears the record, so that the check below sees only what the tap sends.
  game.sent();
  game.tap(next);
  expect([next.label, game.sent()]).toEqual(['进入下一层', []]);
  // The server still counts this pass as the next one: its time ran out.
  const [passes] = blankListing(TianguanModel, 1);
  game.receive(174001, [{ ...passes, dalu: 1000, layer: 0 }]);
  expect([lines(panel)[0], panel.acts.buttonOf(0)!.label]).toEqual(['时间已到，挑战失败', '再次挑战']);
  // A layer past the last pass, whose index is 1, means that it was won.
  game.receive(174001, [{ ...passes, dalu: 1000, layer: 2 }]);
  enter(Kind.TIANGONG, LAST_PASS);
  game.receive(71005);
  const end = lines(uim.getUI(panelOf(Kind.TIANGONG)) as SidePanel);
  expect(end.slice(0, 2)).toEqual(['本轮已通关', '离开倒计时：']);
});

it('the swords of the tomb are announced, then counted', () => {
  // After 4 of the 10 calm seconds the announcement still stands, followed by its countdown.
  expect(lines(enter(Kind.jianji, SWORDS, 4)).at(-2)).toBe('剑灵即将出现：');
  const told = (monsterCount: number, monsterTimes: number) => {
    game.receive(71023, { monsterCount, monsterTimes });
    // The first four texts are the clock and the reward hint, each a label with a value.
    return lines(uim.getUI(panelOf(Kind.jianji)) as SidePanel).slice(4);
  };
  expect([told(7, 1), told(0, 1), told(0, 3)]).toEqual([
    ['剑灵数量：', '7/50', '怪物波数：', '1/3'],
    ['第二波怪即将刷新'],
    ['剑灵已全部击退'],
  ]);
});

it('who has not felled the beast in time has lost, even if the instance ended a moment before its clock', () => {
  // Two seconds are left on the clock when the instance is ended.
  enter(Kind.xiongshou, ROOM, 58);
  game.receive(71005);
  // The end alone does not open the result; the panel's clock must run out first.
  expect(uim.getUI(889)).toBeNull();
  game.stage.step(3000);
  expect(uim.getUI(889)?.opd.data).toBe(-1);
});
