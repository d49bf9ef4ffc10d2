/*
 * Drives the player data behind gd as server messages and key presses would, and checks what comes
 * out: requests by number in hero.sent, their content through hero.lastRequest, notices, windows
 * and notifications. Each test gets a new TestHero over a few small config tables, and the clock
 * is cleared afterwards. Within a test the steps build on each other, since hero.sent keeps
 * growing and stored settings stay.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { title_type } from '#logic/states';
import { PlatformModel } from '#net/models/PlatformModel';
import { RoleModel } from '#net/models/RoleModel';
import { ZuoqiModel } from '#net/models/ZuoqiModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { Vars } from '#platform/Vars';
import { cm, gd, install, type Installed } from '#registry';
import { HOLDS, notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';

let hero: TestHero;
beforeEach(() => {
  // Items 10 and 11 are tied to the pick-up settings 5001 and 5002; skill 301 is the passive one,
  // 300 is not.
  hero = new TestHero({
    item: { 10: { 1: 3, 2: '药水' }, 11: { 1: 2, 23: 1 }, 20: { 0: 20, 3: '甲票', 26: '1#5' } },
    global: { 45801: { value: '20#21' }, 45802: { value: '7#8' } },
    pickup_id: { 5001: { itemid: 10 }, 5002: { id: 5002, itemid: 11, noCondtion: HOLDS } },
    skill: { 300: { passive: 0 }, 301: { passive: 1 } },
    title: { 5: { type: title_type.zuoqi }, 6: { type: title_type.zuoqi } },
  });
});
afterEach(() => clock.clear());

/**
 * The extra fields are spread last, so they override the defaults, as in setting(5001, false, {
 * state1: true }).
 */
const setting = (key: number, state: boolean, more = {}) => ({
  key,
  state,
  state1: false,
  value: -1,
  value2: -1,
  ...more,
});

it('keeps the settings that the server stores, with what they do elsewhere', () => {
  // Before the server has told its settings the answer is null, not false.
  expect(gd.setting.getSetState(1149)).toBeNull();
  gd.setting.initRoleSettingInfo([
    setting(1149, true),
    setting(5001, false, { state1: true }),
    setting(2006, true),
  ]);
  // Setting 5001 governs item 10 twice: state false stops the pick-up, while state1 true still
  // shows the name of the drop.
  expect([
    gd.setting.getSetState(1149),
    gd.setting.checkPinkuUp(10),
    gd.setting.checkShowDropName(10),
  ]).toEqual([true, false, true]);
  // Storing 2006 also turns on the switch in gd.recycling. Item 11 is picked up although the list
  // had no entry for its setting 5002.
  expect([gd.recycling.autoRonglianBoo, gd.setting.checkPinkuUp(11)]).toEqual([true, true]);
  // A scene overrules stored values without changing them: 1149 is stored as true but reads false
  // while the scene hides it.
  gd.setting.scene = { hideBloodValue: true, forceShowTitle: true };
  expect([gd.setting.getSetState(1149), gd.setting.getSetState(1159)]).toEqual([false, true]);
  gd.setting.scene = null;
  const told = notifications(gd.setting, () => gd.setting.changeRoleSettingInfo(setting(1152, false)));
  expect(told).toEqual([...Array<number>(15).fill(171), 172]);
  expect([gd.setting.getSetState(1160), gd.setting.getSetState(1159)]).toEqual([false, false]);
  // 1150 is not in this list and yet reads true along with 1152, whereas 1151 keeps the false of
  // its own entry.
  gd.setting.initRoleSettingInfo([setting(1151, false), setting(1152, true)]);
  expect([gd.setting.getSetState(1151), gd.setting.getSetState(1150)]).toEqual([false, true]);
});

it('picks up no more what he has outgrown when he rises', () => {
  const rise = (level: number) => gd.player.updateLevel({ level, levelParam: 0 });
  rise(60);
  expect(hero.lastRequest(RoleModel)).toMatchObject({ key: 5002, state: false, state1: false });
  // With 5002 already off, the next rise has nothing to switch, so hero.sent still holds the
  // single request of level 60.
  gd.setting.initRoleSettingInfo([setting(5002, false)]);
  rise(61);
  expect(hero.sent).toEqual([8023]);
});

it('a new level may open purchases and events of the day', () => {
  const settime = vi.fn();
  // The stub has just the one method that is counted here, hence the cast.
  install({ ActivityRemindManager: { instance: { settime } } } as unknown as Partial<Installed>);
  const ask = vi.spyOn(gd.gifts, 'checkReqDailyPurchase');
  gd.player.updateLevel({ level: 50, levelParam: 0 });
  expect([ask.mock.calls.length, settime.mock.calls.length]).toEqual([1, 0]);
  gd.player.updateLevel({ level: 51, levelParam: 0 });
  expect([ask.mock.calls.length, settime.mock.calls.length]).toEqual([2, 1]);
});

it('reports who brought the player, if anybody did', () => {
  const arrive = () => gd.player.setRoleInfo({ level: 1 } as Parameters<typeof gd.player.setRoleInfo>[0]);
  arrive();
  expect(hero.sent).toEqual([]);
  Vars.$fuid = 'friend7';
  arrive();
  // Vars outlives the test, so the id is emptied before the expectation: a failure there can't
  // leave it set for the tests that follow.
  Vars.$fuid = '';
  expect(hero.lastRequest(PlatformModel)).toEqual({ referrerId: 'friend7' });
});

it('a mount takes off its look when that is gone', () => {
  gd.zuoqi.zuoqiInfo.titleId = 5;
  // Title 6 has the same type as the title in use, 5, so this shows that the id decides and not
  // the type.
  gd.fame.removeTitle(6);
  expect(hero.sent).toEqual([]);
  gd.fame.removeTitle(5);
  expect(hero.lastRequest(ZuoqiModel)).toEqual({ lookId: 0 });
});

it('lets titles follow the looks of others only when the player switches those', () => {
  gd.setting.initRoleSettingInfo([setting(1171, false)]);
  // Only the value differs and state stays false, so the effect of 1171, which compares state with
  // the one before, sends nothing for 1159.
  gd.setting.changeRoleSettingInfo(setting(1171, false, { value: 3 }));
  expect(hero.sent).toEqual([]);
  gd.setting.changeRoleSettingInfo(setting(1171, true));
  expect(hero.lastRequest(RoleModel)).toEqual({
    key: 1159,
    state: true,
    state1: null,
    value: -1,
    value2: -1,
  });
});

it('gives the automatic fight the first skill that was learned, where the player has chosen none', () => {
  gd.setting.initRoleSettingInfo([
    setting(1221, true, { value: 0, value2: 4 }),
    setting(1215, true, { value: 5 }),
  ]);
  // Replaces the check on this instance, so exactly these two skills count as learned.
  gd.skill.checkSkillIsLearn = (id) => [13141, 12131].includes(id);
  gd.setting.checkDefaultStting();
  // One request for two settings: 1215 already has the skill 5 and is left alone, while 1221 has
  // value 0 and is filled. Its value2 of 4 must survive.
  expect(hero.sent).toEqual([8023]);
  expect(hero.lastRequest(RoleModel)).toEqual({
    key: 1221,
    state: true,
    state1: null,
    value: 13141,
    value2: 4,
  });
});

it('stores choices in texts; two changes in a row both stay', () => {
  // Until the Ext list has arrived an unset key reads '-1'; after the empty list below the same
  // key reads ''.
  expect(gd.kept.getClientStringDataExt(1)).toBe('-1');
  gd.kept.setClientStringDatas([
    { key: 2, value: '{"1":false}' },
    { key: 200, value: '0#1' },
  ] as never);
  gd.kept.setClientStringDatasExt([]);
  // No server reply comes between the two calls, so the second must build on the first: false
  // becomes true under 1, then 3 is added, and the last request carries both.
  gd.kept.setSelectValue(2, 1, true);
  gd.kept.setSelectValue(2, 3, 'x');
  expect(hero.lastRequest(RoleModel)).toMatchObject({ key: 2, value: '{"1":true,"3":"x"}' });
  expect([
    gd.kept.getSelectValue(2, 1),
    gd.kept.getSelectValue(9, 1),
    gd.kept.getClientStringDataExt(1),
  ]).toEqual([true, false, '']);
  // The text '0#1' gives false and true; a position beyond its end reads false.
  expect(gd.kept.tickArr.slice(0, 3)).toEqual([false, true, false]);
});

it('uses the item of a key, unless it rests or is gone, and wears a piece of gear', () => {
  const { bag } = gd;
  gd.shortcuts.sethandyKeys([{ index: 3, type: 2, param: 10 }]);
  // The bag is still empty, so the press ends in a notice and no request.
  gd.shortcuts.usehandyKey(3);
  expect([hero.sent.at(-1), hero.notices]).toEqual([undefined, ['道具不足']]);
  bag.itemList = [{ itemId: 10, lid: Long.fromNumber(5), count: 2 } as never];
  gd.shortcuts.usehandyKey(3);
  expect(hero.sent).toEqual([10004]);
  // The rest ends 100 ms ahead of the clock, so the next press adds nothing to hero.sent.
  gd.using.itemCDs[10] = clock.now + 100;
  gd.shortcuts.usehandyKey(3);
  expect(hero.sent).toEqual([10004]);
  // The bag's dictionary is keyed by the lid as text, and the same object goes into equipList so
  // that both views agree.
  bag.bagDic['6'] = { itemId: 11, lid: Long.fromNumber(6) } as never;
  bag.equipList = [bag.bagDic['6']!];
  gd.shortcuts.sethandyKeys([{ index: 4, type: 2, param: 11 }]);
  gd.shortcuts.usehandyKey(4);
  expect(hero.sent).toEqual([10004, 13017]);
});

it('puts a newly learned skill on a free key, but no passive one and none twice; a forgotten one leaves', () => {
  const { skill } = gd;
  const learned = (skillId: number) => ({ skillId, level: 1 }) as never;
  skill.changeSkill(learned(301));
  expect(hero.sent).toEqual([]);
  skill.changeSkill(learned(300));
  // Learning one skill sends 8031 twice.
  expect(hero.sent).toEqual([8031, 8031]);
  gd.shortcuts.sethandyKeys([{ index: 0, type: 1, param: 300 }]);
  // Emptying the learned skills makes 300 count as new again; now only its place on key 0 keeps it
  // from being sent a second time.
  skill.roleSkillObject.skillDic = {};
  skill.changeSkill(learned(300));
  expect(hero.sent).toHaveLength(2);
  // Level 0 means that the skill is forgotten.
  skill.changeSkill({ skillId: 300, level: 0 } as never);
  const { handyKeys, mSkillHandDic } = gd.shortcuts;
  // Looks through both key sets, so a skill left behind in either of them would show up.
  const placed = () =>
    [...handyKeys, ...Object.values(mSkillHandDic)].flatMap(({ index, param }) =>
      param === 300 ? index : [],
    );
  expect(placed()).toEqual([]);
  // The ring of phones has none for blocked skills.
  Object.assign(cm, { global: { ...cm.global, 46221: { value: '300' } } });
  // Skill 300 is now listed under 46221, so it lands in one of the two key sets instead of both.
  skill.changeSkill(learned(300));
  expect(placed()).toHaveLength(1);
});

it('shows the latest ticket that still runs', () => {
  // The clock runs in milliseconds, the end times of the tickets in seconds.
  const now = Math.floor(clock.now / 1000);
  gd.times.updateYincangdituquanOverTime([
    { key: 7, value: now + 100 },
    { key: 8, value: now + 50 },
    { key: 9, value: now - 5 },
  ]);
  // Key 9 ended five seconds ago and is dropped. Two tickets still run, but only one window opens.
  expect(Object.keys(gd.times.yincangdituquanOverTime)).toEqual(['7', '8']);
  expect(hero.windows.map(([id]) => id)).toEqual([197]);
  expect(gd.times.ticketItem(7)?.[3]).toBe('甲票');
});

it('tells of new attributes and a rise of power', () => {
  const { player } = gd;
  const told = notifications(player, () =>
    player.updateAttribute({
      attributes: [{ key: 5, value: Long.fromNumber(9) }] as never,
      power: Long.fromNumber(10) as never,
      totalPower: Long.fromNumber(20) as never,
    }),
  );
  // Other notifications may be sent as well; only these two are required, in no fixed order.
  expect(told).toContain(3);
  expect(told).toContain(202);
});
