import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Capability } from '#logic/Capability';
import { record } from '#net/fields';
import { NetManager } from '#net/NetManager';
import * as models from '#net/models/index';
import { bagItem } from '#net/records/items';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { gd, type Installed, install } from '#registry';
import { blank, blankReply } from '../../sandbox/server/blank';
import { TestHero } from '../../tests/harness/hero';

let hero: TestHero;
let told: unknown[][] = [];
/** What was noted since the last look: operations by name, notifications by number. */
const heard = () => told.splice(0).map(([name, first]) => (name === 'sendNotif' ? first : name));

/** Stands in for a data object: it keeps the fields given and notes all else that is asked of it. */
const noting = (fields: object = {}): object =>
  new Proxy(fields, {
    // A kept field wins even if it is false or 0, since only null and undefined fall through to
    // the noting function. Values that are assigned land in the fields too, as there is no trap
    // for setting.
    get: (kept, name) =>
      Reflect.get(kept, name) ?? ((...args: unknown[]) => void told.push([String(name), ...args])),
  });

/**
 * Tables given by a test replace the defaults as a whole, not row by row: whoever passes map must
 * bring row 5 again, because the hero is put on map 5.
 */
function start(data: Record<string, object> = {}, tables: object = {}): void {
  hero = new TestHero({ global: {}, item: {}, map: { 5: { cls: 1 } }, ...tables }, data);
  gd.map.curMapId = 5;
  // The red dots of the entry have tests of their own.
  clock.clear();
  told = [];
}
/** From here on every window that is asked for is this one. */
const withOpen = (window: object) =>
  install({ uim: { getUI: () => window } } as unknown as Partial<Installed>);
const long = (n: number) => Long.fromNumber(n);

beforeEach(() => start());
// Timers and spies outlive a test unless they are removed here.
afterEach(() => {
  clock.clear();
  vi.restoreAllMocks();
});

describe('the account', () => {
  const { UserModel } = models;

  // The first day that is received sets the calendar silently. Only the step from 3 to 4 sends
  // notification 457.
  it('keeps the clock and the calendar, and tells of a new day', () => {
    const { serv } = gd;
    const days = vi.spyOn(serv, 'sendNotif');
    const day = (n: number) =>
      hero.receive(UserModel, 16, { ...blankReply(UserModel, 16), day: n, todayZeroTime: long(n * 1000) });
    // The server says 1,000,400 while the local clock stands at 400, and servertime is expected to
    // be the difference, 1,000,000.
    clock.now = 400;
    hero.receive(UserModel, 10, long(1_000_400));
    day(3);
    expect([serv.servertime, serv.openDay, days.mock.calls]).toEqual([1_000_000, 3, []]);
    day(4);
    expect(days.mock.calls).toEqual([[457]]);
  });

  // The clock is read right after the 5000 ms that bring the heartbeat, and the answer comes 80 ms
  // later, so the delay is about 80.
  it('measures the way to the server by its heartbeat', () => {
    gd.serv.startHeartBeats();
    clock.advance(5000);
    const { now } = clock;
    clock.advance(80);
    hero.receive(UserModel, 10, long(0));
    expect(gd.serv.delay).toBeCloseTo(clock.now - now);
    gd.serv.stopHeartBeats();
  });

  // The real disconnect is replaced, so that the test only sees that it is called once. Event 3
  // must still be dispatched, and the server's text is kept for the restart.
  it('ends when the account enters elsewhere: nothing connects again by itself', () => {
    const end = vi.spyOn(NetManager.Instance, 'disconnect').mockImplementation(() => {});
    const lost = vi.spyOn(GameEventCenter.Instance, 'dispatcher');
    hero.receive(UserModel, 14, '您的账号在别处登录');
    expect(end).toHaveBeenCalledOnce();
    expect(lost).toHaveBeenCalledWith(3);
    expect(gd.serv).toMatchObject({ restartServer: true, restartServerMsg: '您的账号在别处登录' });
  });
});

describe('the bag', () => {
  const { BagModel, EquipModel } = models;

  // The count in a message is the new total of the piece, not what was added. After 5 and then 9
  // the line therefore names 4, and action 1018 changes the bag without any line.
  it('tells what came, but not out of fights', () => {
    start({ freeVipData: noting() }, { item: { 10: { 1: 3, 2: '药水' } } });
    const gain = (action: number, count: number) => {
      const bottle = { ...blank(record(bagItem)), itemId: 10, lid: long(1), count };
      hero.receive(BagModel, 3, { ...blankReply(BagModel, 3), action, itemList: [bottle] });
    };
    gain(1018, 5);
    expect([gd.bag.getCount(10), hero.lines]).toEqual([5, []]);
    gain(481, 9);
    expect([gd.bag.getCount(10), hero.lines]).toEqual([9, ['获得 药水*4']]);
  });

  // The first message finds no window and opens 798. For the second getUI returns a window, so
  // notification 499 goes out and no further window is asked for.
  it('opens a random box once; the next turn is told to the open window', () => {
    const box = blankReply(BagModel, 41);
    gd.bag.addObserver({ update: (id) => void told.push([String(id)]) });
    hero.receive(BagModel, 41, box);
    withOpen({});
    hero.receive(BagModel, 41, box);
    expect([hero.windows.map(([id]) => id), heard()]).toEqual([[798], ['499']]);
  });

  // Reply 26 chooses by type: 0 finds the worn piece, 2 the one in the bag. Reply 32 does so by
  // index: 3 is the worn slot, while with 0 the piece is found in the bag. The objects are checked
  // through the references made here, so they must be changed in place and not replaced.
  it('changes a piece where it is: worn or in the bag', () => {
    const worn = { lid: long(1), jingLianLevel: 0 };
    const held = { lid: long(2), jingLianLevel: 0 };
    gd.worn.equipInfo[3] = worn as never;
    gd.bag.equipList = [held as never];
    const { lid } = worn;
    hero.receive(EquipModel, 26, { type: 0, itemStarBean: { lid, level: 4, lockStar: 0 } });
    hero.receive(EquipModel, 26, { type: 2, itemStarBean: { lid: held.lid, level: 5, lockStar: 0 } });
    hero.receive(EquipModel, 32, { index: 3, lid, level: 6 });
    hero.receive(EquipModel, 32, { index: 0, lid: held.lid, level: 7 });
    expect(worn).toMatchObject({ itemStarBean: { level: 4 }, jingLianLevel: 6 });
    expect(held).toMatchObject({ itemStarBean: { level: 5 }, jingLianLevel: 7 });
  });

  // A reply without cards sends nothing. The next one brings card 1, whose row has huishou set,
  // and leads to one request 10036, although a null entry stands before the card. With
  // autoRecycleBoo off the same card sends no second request.
  it('recycles by itself as soon as a privilege allows it, until the player switches that off', () => {
    start({}, { mengzhuling: { 1: [{ condition: '', huishou: true }] } });
    const card = { cid: 1, time: 0, reward: 0, firstReward: 0 };
    hero.receive(models.PrivilegeModel, 2, { beanList: [], cid: 0 });
    hero.receive(models.PrivilegeModel, 2, { beanList: [null, card], cid: 1 });
    expect(hero.sent).toEqual([10036]);
    expect(hero.lastRequest(BagModel)).toEqual({ id: -1, type: 0, state: true });
    gd.recycling.autoRecycleBoo = false;
    hero.receive(models.PrivilegeModel, 2, { beanList: [card], cid: 1 });
    expect(hero.sent).toEqual([10036]);
  });
});

describe('activities', () => {
  const { ActivityModel } = models;
  const activities = () => ({
    activity: noting({ activitygroups: {} }),
    activityDots: noting(),
    angler: noting(),
  });
  beforeEach(() =>
    start(activities(), { activitys: { 7: { group: 70 }, 8: { group: 70 }, 9: { group: 90 } } }),
  );

  // Activities 7 and 8 share group 70, 9 is in group 90 and 404 has no row, so four messages make
  // two requests. They are gathered first: nothing has been sent after 150 ms, both are out after
  // 250 ms. The later closing of 9 adds a third.
  it('asks once for each group in which something opened or closed', () => {
    for (const activityId of [7, 8, 9, 404]) hero.receive(ActivityModel, 36, { activityId, state: 1 });
    clock.advance(150);
    expect(hero.sent).toEqual([]);
    clock.advance(100);
    expect(hero.sent).toEqual([4003, 4003]);
    hero.receive(ActivityModel, 36, { activityId: 9, state: 0 });
    clock.advance(250);
    expect(hero.sent).toHaveLength(3);
  });

  // Notification 199 carries the button as its next argument, which is why the third element of
  // the note is taken. Group 24 gives 100 with the mobile layout and 64 without, while group 33
  // sends 144 instead.
  it('leads the dots of a group to its button, which the layouts number in their own ways', () => {
    const { mobileUI } = Capability;
    const buttons = [true, false].map((mobile) => {
      Capability.mobileUI = mobile;
      hero.receive(ActivityModel, 4, { groupId: 24, activityList: [] });
      return told.splice(0).find(([, id]) => id === 199)?.[2];
    });
    // The layout flag belongs to the class and not to the hero, so start would not bring it back
    // for later tests.
    Capability.mobileUI = mobileUI;
    expect(buttons).toEqual([100, 64]);
    hero.receive(ActivityModel, 4, { groupId: 33, activityList: [] });
    expect(heard()).toEqual(['updateActivity', 'checkActivityAngler', 144]);
  });

  // State 3 begins an announcement and state 2 ends one. An end 1000 ms after the beginning is
  // ignored, one after 4000 ms removes button 1002.
  it('ends an announcement, unless the next one has just begun', () => {
    const state = (status: number) => hero.receive(ActivityModel, 305, { status });
    const removed = vi.fn();
    withOpen({ removeButton: removed });
    state(3);
    clock.advance(1000);
    state(2);
    expect(removed).not.toHaveBeenCalled();
    state(3);
    clock.advance(4000);
    state(2);
    expect(removed).toHaveBeenCalledExactlyOnceWith(1002);
    // A reply without content removes nothing more. As heard was not asked before, the single 36
    // is what was noted during the whole test.
    hero.receive(ActivityModel, 305, undefined);
    expect([removed.mock.calls.length, heard()]).toEqual([1, [36]]);
  });

  // The first text moves row 8 from group 70 to 80 and also names a table that does not exist. The
  // second is no JSON at all. Neither may stop the game, and the warnings are silenced.
  it('takes rows that change while the game runs', () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    hero.receive(ActivityModel, 96, '{"activitys":{"8":{"group":80}},"nothing":{}}');
    hero.receive(ActivityModel, 96, 'no record');
    for (const activityId of [7, 8]) hero.receive(ActivityModel, 36, { activityId, state: 1 });
    clock.advance(250);
    // With the old row both activities would share group 70, so a last request for 80 shows that
    // the new row is in use.
    expect(hero.lastRequest(ActivityModel)).toEqual({ group: 80 });
  });
});

describe('other players', () => {
  const { ChatModel, UnionModel, ShobakModel } = models;

  // The same player arrives three times while chat.from and LookUnion differ, and window 894 opens
  // just once. The data is kept as well: the relic of group 531 has value 7 under key 2, which is
  // what the lookup by 2 and 531 returns.
  it('are looked at where the player asked for them', () => {
    const chat = { from: 3, LookUnion: false };
    start({ chat });
    const relic = { group: 531, cfgId: [{ key: 2, value: 7 }], shenZhu: [], cuiLianExp: 0, cuiLianId: 0 };
    const player = { ...blankReply(ChatModel, 7), name: '甲', hallowsList: [relic] };
    const look = () => hero.receive(ChatModel, 7, player);
    look();
    chat.from = 0;
    look();
    Object.assign(chat, { from: 1, LookUnion: true });
    look();
    expect(hero.windows.map(([id]) => id)).toEqual([894]);
    expect([gd.viewed.otherPlayer?.name, gd.shengqiOther.getCfgIdByGroupId(2, 531)]).toEqual(['甲', 7]);
  });

  // Each call of heard empties the list, so the second expectation holds the calls of reply 15
  // alone. Only that reply adds onUnionExit.
  it('leave the guild together with its camp, but a guild that ends keeps the camp', () => {
    start({ union: noting({}), zhenying: noting({ canChoose: () => false }) });
    hero.receive(UnionModel, 60, undefined);
    expect(heard()).toEqual(['clearUnionInfo']);
    hero.receive(UnionModel, 15, undefined);
    expect(heard()).toEqual(['clearUnionInfo', 'onUnionExit']);
  });

  // Post 1 is turned away before anything is stored or told, post 5 is the leader's.
  it('get their share of the castle from the leader alone', () => {
    const share = { type: 0, roleId: long(7), rewardState: [], deadTime: long(9) };
    const union = { getUnionPosition: () => 1, unionInfo: { unionId: long(7) } };
    const siege = { sendNotif: vi.fn() };
    start({ union, siege });
    hero.receive(ShobakModel, 18, share);
    expect(siege.sendNotif).not.toHaveBeenCalled();
    union.getUnionPosition = () => 5;
    hero.receive(ShobakModel, 18, share);
    // Meant for guild 8 while the leader's is 7. The stored share must stay the one with deadTime
    // 9, but 169 is still sent.
    hero.receive(ShobakModel, 18, { ...share, roleId: long(8), deadTime: long(10) });
    expect(siege).toMatchObject({ sbkFPInfo: share });
    expect(siege).not.toHaveProperty('sbkFPRewardState');
    // That of the own server is known apart.
    hero.receive(ShobakModel, 18, { ...share, type: 1 });
    expect(siege).toMatchObject({ sbkFPInfo: share, sbkFPRewardState: [] });
    expect(siege.sendNotif.mock.calls).toEqual([[169], [169], [169]]);
  });

  it('put something new into the guild auction: only a change is told', () => {
    start({ paimai: noting({ paimaiUnionHit: false }) });
    for (const hint of [2, 1, 1, 3, 2]) hero.receive(models.BourseModel, 20, hint);
    expect(heard()).toEqual([40, 40]);
  });
});

describe('the world', () => {
  // Boss 9 is known and 404 is not, so at most one window 854 can open in each case. The player
  // must stand on a map with a row, must not be occupied, and the reminder must be on.
  it('calls the player to a boss that is back, if he is free and wants to hear of it', () => {
    const boss = {
      arpgBossInfoDic: { 9: { mapcfg: { mapType: 1 } } },
      setDieState() {},
      popMPTypeArr: [2],
      isbossRemin: true,
      Play_Arpg: 4,
      checkCanShowDialog: () => true,
    };
    // The change comes after start because start builds gd anew and would undo it. The boss object
    // is shared by all cases and gets only its mapType reset here, so the case that switches
    // isbossRemin off has to remain the last.
    const hears = (change: () => void) => {
      start({ boss });
      boss.arpgBossInfoDic[9].mapcfg.mapType = 1;
      change();
      hero.receive(models.PlayModel, 16, 9);
      hero.receive(models.PlayModel, 16, 404);
      return hero.windows.map(([id]) => id);
    };
    expect(hears(() => {})).toEqual([854]);
    expect(hears(() => (gd.player.mainUIState = 3))).toEqual([854]);
    expect(hears(() => (gd.player.mainUIState = 1))).toEqual([]);
    expect(hears(() => (gd.inst.operateBool = 2))).toEqual([]);
    expect(hears(() => (gd.map.curMapId = 0))).toEqual([]);
    expect(hears(() => (boss.arpgBossInfoDic[9].mapcfg.mapType = 2))).toEqual([]);
    expect(hears(() => (boss.arpgBossInfoDic[9].mapcfg.mapType = 3))).toEqual([]);
    expect(hears(() => (boss.isbossRemin = false))).toEqual([]);
  });

  // The default map has class 1, so the result is dropped. Only after row 5 has class 85 does the
  // same message open window 891.
  it('shows the result of a tower only to who is still in it', () => {
    const result = { type: 1, configId: 3, success: 1 };
    hero.receive(models.TongtianroadModel, 5, result);
    expect(hero.windows).toEqual([]);
    start({}, { map: { 5: { cls: 85 } } });
    hero.receive(models.TongtianroadModel, 5, result);
    expect(hero.windows).toEqual([[891, result]]);
  });

  // Runs eight activities through takeSpecialHunt, one for each way it can take. Activities
  // 103701, 21015 and 404 have no row here: the first two are recognised by their ids, the last
  // one by nothing.
  it('gives what a hunt has found to the list of its kind', () => {
    const rows = {
      1: { showType: 103702 },
      2: { showType: 103704 },
      3: { showType: 13 },
      4: { activityType: 19992 },
      5: { showType: 103704, activityType: 19992 },
    };
    const results: unknown[] = [];
    const udpateShenjiaXunbaoPerson = (...found: unknown[]) => void results.push(found);
    start({ huntCounts: noting({}), digMap: { udpateShenjiaXunbaoPerson } }, { activitys: rows });
    vi.spyOn(console, 'log').mockImplementation(() => {});
    // The null entry must be dropped, '5#12' must become id 12, and '7' gives both an id and the
    // player's own count of 9.
    const specialPersonList = [null, { treasure: '5#12', count: 2 }, { treasure: '7', count: 9 }];
    const takenBy = [103701, 21015, 1, 2, 3, 4, 5, 404].map((activityId) => {
      hero.receive(models.HuntModel, 32, { activityId, specialPersonList });
      return heard();
    });
    const [counted, drawn] = ['updateTeJieXunBaoCount', 'updateChoujiangNew'];
    expect(takenBy).toEqual([
      [counted],
      [counted],
      [counted],
      [drawn],
      ['updateLongZhuData'],
      [counted],
      [drawn, counted],
      [],
    ]);
    const specialList = [
      { treasureId: '12', count: 2 },
      { treasureId: '7', count: 9 },
    ];
    // Two hunts reach digMap: activity 2, which is drawn and then goes on, and 404, which belongs
    // to no special kind. All others are finished in huntCounts before that step.
    expect(results).toEqual(Array(2).fill([{ specialList, personCount: 9 }, 1]));
  });
});
