/*
 * Tests the idle play on a hero without a server: messages are handed in, and the requests,
 * windows and lines that result are compared. Each test gets a fresh hero, and one that needs
 * config tables replaces him by calling the start function itself. Time moves only when a test
 * advances the clock.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { GuajiModel } from '#net/models/GuajiModel';
import { MapModel } from '#net/models/MapModel';
import { RoleModel } from '#net/models/RoleModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';

let hero: TestHero;
const start = (tables: object) => {
  // The spread comes last, so a test's own global table replaces the empty one.
  hero = new TestHero({ global: {}, ...tables });
};
beforeEach(() => start({}));
afterEach(() => clock.clear());

it('opens the page of idle rewards by itself when one is earned', () => {
  start({ global: { 46036: { value: '900' }, 46038: { value: '100' } } });
  gd.setting.getSetState = () => true;
  // The 100 points just meet the value 100 without exceeding 900, and no card runs.
  hero.receive(GuajiModel, 3, { onlineGuaJiStartTime: 0, activePoint: 100, privilegeEndTime: 0 });
  expect(hero.windows.map(([id]) => id)).toEqual([244]);
});

it('patrols the chosen maps in the order of their slots until the settings change', () => {
  // The last number, at index 4, is the number of jumps allowed.
  start({ patrolMap: { 300001: { param: '0#0#3#10#3' } } });
  const { autopatrol } = gd;
  const settings = (setPatrolMap: string[]) => ({
    setType: ['200001#1', '200002#0'],
    setPatrolMap,
    jiHuo: 1,
    randomCount: 0,
  });
  autopatrol.updateAutoPatrolInfo(settings(['3#30', '1#10', '2#20']));
  expect([autopatrol.patrolMap, autopatrol.isAutoFuhuo, autopatrol.isAutoFanji]).toEqual([
    ['1#10', '2#20', '3#30'],
    true,
    false,
  ]);
  expect([autopatrol.selcetMap(2), autopatrol.selcetMap(9), autopatrol.checkMap(30)]).toEqual([20, 0, true]);
  autopatrol.guajiState = true;
  autopatrol.changeIndex();
  autopatrol.changeIndex();
  expect(autopatrol.curIndex).toBe(2);
  // Four calls with three jumps allowed: the fourth sends nothing.
  for (let i = 0; i < 4; i++) autopatrol.AutoPatrolRandom();
  expect(hero.sent).toEqual([288005, 288005, 288005]);

  // Index 2 no longer fits a list of one and falls back to 0. The changed settings end the patrol,
  // whose notice comes before the 665 of the update.
  expect(notifications(autopatrol, () => autopatrol.updateAutoPatrolInfo(settings(['1#10'])))).toEqual([
    666, 665,
  ]);
  expect([hero.lines, autopatrol.curIndex]).toEqual([['开始自动巡航', '取消自动巡航'], 0]);
});

it('gets up where he fell while there are ingots for it, else in town, where he is healed', () => {
  const { autopatrol, arpgInst, bag } = gd;
  Object.assign(autopatrol, { patrolMap: ['1#10', '2#20'], isAutoFuhuo: true, guajiState: true });
  const falls = (cost: number) => {
    arpgInst.reliveHandle({ killerId: Long.Zero, killerName: '', time: 60, cost });
    return [hero.lastRequest(MapModel), autopatrol.changeMap, autopatrol.curIndex];
  };
  vi.spyOn(bag, 'getCount').mockReturnValue(5);
  expect(falls(5)).toEqual([{ onTheSpot: 1 }, 3, 1]);
  // One ingot short, he goes to town; the index stays at 1, where a further move would have
  // wrapped to 0.
  expect(falls(6)).toEqual([{ onTheSpot: 0 }, 2, 1]);
});

it('keeps the hero fighting on the chosen map until he has died too often', () => {
  // The mock leaves the fight type as it was, so every step calls it again.
  const fight = vi.spyOn(gd.arpgInst, 'setAutoFight').mockImplementation(() => {});
  const set = (key: number, value: number) =>
    gd.setting.changeRoleSettingInfo({ key, state: true, state1: false, value, value2: -1 });
  gd.map.curMapId = 7;
  set(1179, 2);
  set(1178, 7);
  clock.advance(4100);
  // One step at once, then at 2000 and 4000 milliseconds.
  expect(fight).toHaveBeenCalledTimes(3);
  gd.arpgInst.sendNotif(236);
  gd.arpgInst.sendNotif(236);
  // The deaths are only counted so far; the step at 6000 sends the request.
  expect(hero.sent).toEqual([]);
  clock.advance(2000);
  expect(hero.lastRequest(RoleModel)).toMatchObject({ key: 1178, state: false });
});
