/*
 * Plays the right column of the HUD and the ways off a map through a started game: panels, pages,
 * hints, clocks, exits and journeys. Most tests put the hero on a map with `enter`, change the
 * registry's data by hand, send the notification that would announce it, and then look at the
 * buttons, the open windows or the messages sent. The registry and the panel table are shared, so
 * what a test sets there must be in place before the notification goes out.
 */
import { expect, test, vi } from 'vitest';
import { travel } from '#logic/links';
import { serverNow } from '#logic/time/server';
import { DeliverModel } from '#net/models/DeliverModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd, install, uim } from '#registry';
import { AlertDlgManager } from '#ui/framework/alerts/AlertDlgManager';
import { UIBase } from '#ui/framework/UIBase';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { startGame } from '../../../../tests/harness/game';
import { clickExit } from './exits';
import { getInstanceType } from './getInstanceType';
import { goToEvent } from './goToEvent';
import type { H5RightActiveCtrl } from './H5RightActiveCtrl';
import { HomeRightActiveType as Kind, NO_KIND } from '#logic/maps/HomeRightActiveType';
import { sidePanels } from './sidePanels';

const COLUMN = 216;
const [MAP_CHANGED, GOAL_CHANGED] = [228, 323];
const tables = {
  duplicate: {
    1: { id: 1, mapId: 500, duplicateType: Kind.lunhuita },
    2: { id: 2, mapId: 501, duplicateType: 22 },
    3: { id: 3, mapId: 502, duplicateType: Kind.biqi },
  },
  mapPlay: { 600: { id: 600, mapType: 33 } },
  map: Object.fromEntries([1, 500, 501, 502, 600, 121003].map((id) => [id, { id }])),
  global: { 41731: { value: '502' }, 43053: { value: '600#502' }, 45525: { value: '700#9|701#0' } },
  activitys: { 9: { id: 9 } },
  baotucost: { 8: { 2: {} } },
  lang: { 70: { text: '是否退出副本' } },
};

/**
 * Changes the data alone and tells nobody. An open column learns of the new map only when a test
 * sends `MAP_CHANGED` afterwards. Without `cfgId` no instance is running.
 */
function enter(mapId: number, cfgId = 0): number {
  gd.map.curMapId = mapId;
  gd.running.cfgId = cfgId;
  return getInstanceType(mapId);
}

test('maps are told apart by instance, play and lists; the last that knows one is right', async () => {
  const game = await startGame({ tables });
  expect(enter(1)).toBe(NO_KIND);
  expect(enter(500, 1)).toBe(Kind.lunhuita);
  // The same map without its running instance is of no kind.
  expect(enter(500, 0)).toBe(NO_KIND);
  expect(enter(501, 2)).toBe(NO_KIND);
  // Instance 3 says `biqi`, but another source knows this map too and overrules it.
  expect(enter(502, 3)).toBe(Kind.jiutian);
  expect(enter(600)).toBe(Kind.jiutian);
  expect(enter(193024)).toBe(Kind.fuli_boss);
  expect(enter(193025)).toBe(NO_KIND);
  // Row 45525 of `global` pairs 701 with 0 and 700 with 9. Only the latter gives a kind, and it
  // also sets `xunbaoWaAct` to activity 9.
  expect(enter(701)).toBe(NO_KIND);
  expect(enter(700)).toBe(Kind.HLMJ);
  expect(gd.digMap.xunbaoWaAct).toBe(cm.activitys[9]);
  expect(enter(121003)).toBe(NO_KIND);
  // The map of escorts counts only while an escort has an id.
  gd.yabiao.lid = Long.fromNumber(7);
  expect(enter(121003)).toBe(Kind.yabiao);
  expect(enter(121379)).toBe(NO_KIND);
  // The cast to `never` lets a test give just the fields it needs.
  gd.kuafusbk.kfSbkInfo = { state: 1 } as never;
  expect(enter(121379)).toBe(Kind.shenbingcheng);
  game.end();
});

class Panel extends UIBase {}
class SecondPanel extends UIBase {}

test('on a map of a kind its panel comes first, and the pages turn in a circle', async () => {
  const game = await startGame({ tables, mobile: true });
  // Empty panels stand in for the real ones. The table outlives this test, so the entry is deleted
  // at the end.
  Object.assign(sidePanels, { [Kind.biqi]: { first: Panel, second: SecondPanel } });
  // With the lists of `global` in place, map 502 would be `jiutian`, as in the test above, and the
  // `biqi` panel would not come up.
  cm.global = {};
  enter(502, 3);
  const column = game.open<H5RightActiveCtrl>(COLUMN);
  const { pages } = column;
  const tabs = () => [pages.btn_0.label, pages.btn_1.label, column.ui?.constructor.name];
  expect(tabs()).toEqual(['排行', '个人', 'Panel']);
  const goOn = vi.spyOn(gd.questing, 'goOn').mockReturnValue();
  // Tells of a changed goal and says whether the story went on because of it. The spy keeps the
  // hero from really setting out, and clearing it first keeps earlier calls from counting.
  const goesOn = () => {
    goOn.mockClear();
    gd.task.sendNotif(GOAL_CHANGED);
    return goOn.mock.calls.length > 0;
  };
  expect(goesOn()).toBe(false);
  game.tap(pages.btn_1);
  expect(tabs()).toEqual(['排行', '个人', 'SecondPanel']);
  game.tap(pages.btn_toggle);
  expect(tabs()).toEqual(['任务', '队伍', undefined]);
  // The chosen tab is kept while the pages turn. That is why the circle of three ends at
  // `SecondPanel` and not at `Panel`.
  expect(pages.btn_1.selected).toBe(true);
  game.tap(pages.btn_toggle);
  expect(tabs()).toEqual(['玩家', '怪物', undefined]);
  game.tap(pages.btn_toggle);
  expect(column.ui).toBeInstanceOf(SecondPanel);

  // It slides aside without its panel, which comes back once the column stands still.
  game.tap(column.btn_shrink);
  expect([column.isShow, column.ui?.visible]).toEqual([false, false]);
  game.stage.step(100);
  expect([column.grp_main.x, column.btn_exit.visible]).toEqual([-239, false]);
  // `false` means not hidden: the column starts on its way back.
  column.changeShowOrHide(false);
  expect(column.ui?.visible).toBe(false);
  game.stage.step(100);
  expect([column.ui?.visible, column.btn_exit.visible]).toEqual([true, true]);

  // The open column still has its old kind after this line; the notification makes it read the map
  // anew.
  enter(1);
  gd.arpgInst.sendNotif(MAP_CHANGED);
  expect([...tabs(), column.type]).toEqual(['任务', '队伍', undefined, NO_KIND]);
  // Whatever page is turned up: the story leads on.
  game.tap(pages.btn_1);
  expect(goesOn()).toBe(true);
  delete (sidePanels as Record<number, unknown>)[Kind.biqi];
  game.end();
});

test('the end of an escort counts only where one shows', async () => {
  const game = await startGame({ tables });
  gd.yabiao.lid = Long.fromNumber(7);
  enter(121003);
  const column = game.open<H5RightActiveCtrl>(COLUMN);
  gd.yabiao.lid = Long.Zero;
  // Set by hand to disagree with the map. With the escort's id at zero, map 121003 is of no kind,
  // so a column that simply read the map again on 331 would lose `lunhuita`.
  column.type = Kind.lunhuita;
  gd.yabiao.sendNotif(331);
  expect(column.type).toBe(Kind.lunhuita);
  column.type = Kind.yabiao;
  gd.yabiao.sendNotif(331);
  expect(column.type).toBe(NO_KIND);
  game.end();
});

test('the valley has a page for an escort while one is on its way; news of it leave the pages as they were turned', async () => {
  const game = await startGame({ tables });
  cm.map[5279] = { id: 5279 } as never;
  enter(5279);
  const { pages } = game.open<H5RightActiveCtrl>(COLUMN);
  // Sets the escort's id, sends the notification and returns the label of the first tab, which
  // tells the page that is turned up.
  const tell = (lid: number, id: number) => {
    gd.yabiao.lid = Long.fromNumber(lid);
    gd.yabiao.sendNotif(id);
    return pages.btn_0.label;
  };
  expect(pages.btn_0.label).toBe('任务');
  expect(tell(7, 330)).toBe('活动');
  game.tap(pages.btn_toggle);
  // The page of the escort came up by itself at the first 330. A second one must not turn back to
  // it once the player has gone on to the tasks.
  expect(tell(7, 330)).toBe('任务');
  game.tap(pages.btn_toggle);
  game.tap(pages.btn_toggle);
  expect(pages.btn_0.label).toBe('活动');
  // With the escort over, its page is gone although it was the one turned up.
  expect(tell(0, 331)).toBe('任务');
  game.end();
});

test('a reward for flags shines on the tab of the panel alone', async () => {
  const global = { 41731: { value: '' } };
  const kuafuduoqiJiangli = { 2: { 1000: { id: 1000 } } };
  const game = await startGame({ tables: { ...tables, global, kuafuduoqiJiangli } });
  cm.map[121316] = { id: 121316 } as never;
  enter(121316);
  // 1200 points with no reward taken yet light the second tab.
  gd.crossunionoccupy.crossunionoccupyInfo = { selfScore: 1200, hasReward: [] } as never;
  const column = game.open<H5RightActiveCtrl>(COLUMN);
  const { btn_1, btn_toggle } = column.pages;
  expect(column.isLit(btn_1)).toBe(true);
  game.tap(btn_toggle);
  // The same button now stands for the team, which has nothing to do with the reward.
  expect(column.isLit(btn_1)).toBe(false);
  // So does one for slain heroes on the road to hell.
  cm.map[180002] = { id: 180002 } as never;
  Object.assign(cm, { diyuReward: { 3: { 0: { id: 301, param: 3 } } } });
  enter(180002);
  gd.map.sendNotif(MAP_CHANGED);
  gd.diyuzhilu.updateDiyuzhiluInfo({ jiFen: 0, killCount: 3, reward: [] });
  expect(column.isLit(btn_1)).toBe(true);
  // Reward 301 asks for 3 kills and was due until now. Once it is listed as taken, the light goes
  // out.
  gd.diyuzhilu.updateDiyuzhiluInfo({ jiFen: 0, killCount: 3, reward: [301] });
  expect(column.isLit(btn_1)).toBe(false);
  game.end();
});

test('whoever still stands at the flag that another guild has taken from his takes it back', async () => {
  const game = await startGame({
    tables: { ...tables, global: { 42801: { value: '5000' }, 41731: { value: '' } } },
  });
  cm.map[121316] = { id: 121316 } as never;
  enter(121316);
  game.open<H5RightActiveCtrl>(COLUMN);
  const own = gd.player.uid;
  // Reports flag 7, the one the hero stands at, with a state and a guild, and says whether window
  // 352 is open afterwards. The calls build on each other: the second expects the window of the
  // first to be gone.
  const tell = (guild: number, state: number, rid: Long): boolean => {
    gd.crossunionoccupy.updateAllNpcInfo({ npcunionName: [`7#甲#${state}#${guild}`], rid });
    return !!uim.getUI(352);
  };
  Object.assign(gd.crossunionoccupy, { curNpcId: 7 });
  gd.arpgInst.isDuoqi = true;
  // Of the four reports, the two with state 0 and the hero's own id open the window. State 1
  // doesn't, whoever is named.
  expect([tell(0, 0, own), tell(1, 1, own), tell(2, 1, Long.fromNumber(99)), tell(2, 0, own)]).toEqual([
    true,
    false,
    false,
    true,
  ]);
  game.end();
});

test('where many play together the time that is left is told, whatever is looked at meanwhile', async () => {
  const game = await startGame({ tables });
  const { btn_clock } = game.open<H5RightActiveCtrl>(COLUMN);
  enter(600);
  // Map 600 has `mapType` 33, so the clock takes its seconds from here.
  gd.halls.tianMenTime = 65;
  gd.activity.sendNotif(568);
  game.stage.step(5000);
  // 65 seconds less the 5 that have passed leave 01:00. Drawing again must not start over from 65,
  // which is why the clock keeps the moment of the end and not the seconds told.
  btn_clock.refr();
  expect([btn_clock.visible, btn_clock.labelDisplay?.text]).toEqual([true, '01:00']);
  enter(1);
  gd.map.sendNotif(MAP_CHANGED);
  expect(btn_clock.visible).toBe(false);
  game.end();
});

test('an exit asks only where something would be lost', async () => {
  const game = await startGame({ tables });
  const LEAVE = 71003;
  enter(500, 1);
  clickExit(Kind.lunhuita, () => {});
  // `sent` hands over what has gone out since it was last asked, so each expectation sees only the
  // newest messages.
  expect(game.sent()).toEqual([[LEAVE]]);
  // Chests are left: the player is asked.
  Object.assign(gd.cangbaotu, { bookItemid: 8, bookDugIndexs: [0] });
  clickExit(Kind.huanggongbaoku, () => {});
  expect(game.sent()).toEqual([]);
  // Two places are dug now, as many as the key 2 under row 8 of `baotucost`, and the exit goes
  // through unasked.
  gd.cangbaotu.bookDugIndexs = [0, 1];
  clickExit(Kind.huanggongbaoku, () => {});
  expect(game.sent()).toEqual([[LEAVE]]);
  enter(160040, 1);
  gd.running.dupstate = 1;
  clickExit(Kind.TIANGONG, () => {});
  expect([game.sent(), AlertDlgManager.Instance.open]).toEqual([[], true]);
  // While he thinks about it, the fight is won.
  gd.running.dupstate = 2;
  game.stage.step(200);
  expect(AlertDlgManager.Instance.open).toBe(false);
  clickExit(Kind.TIANGONG, () => {});
  // One message in all: closing the question and the new click have not both sent one.
  expect(game.sent()).toEqual([[LEAVE]]);
  clickExit(Kind.tianmen, () => {});
  // This kind leaves with a message of its own.
  expect(game.sent()).toEqual([[73024]]);
  game.end();
});

test('whichever way leads elsewhere asks where the exit does, after its own refusal and nobody who loses nothing', async () => {
  const duplicate = { ...tables.duplicate, 4: { id: 4, mapId: 500, duplicateType: Kind.ZhenFaMiJing } };
  const dailyActivityShow = { 1: { links: '2#9' } };
  const deliver = { 9: { id: 9, toMapId: 1 }, 10: { id: 10, toMapId: 1, cost: '1#5' } };
  const tipsBox = { 70: { text: '是否离开' } };
  const game = await startGame({ tables: { ...tables, duplicate, dailyActivityShow, deliver, tipsBox } });
  const isAsked = () => AlertDlgManager.Instance.open;
  // Messages are told apart by group times 1000 plus their number within it.
  const TRAVEL = DeliverModel.group * 1000 + 1;
  const went = () => game.sent().filter(([id]) => id === TRAVEL).length;
  enter(500, 4);
  gd.running.dupstate = 1;
  // The row of this journey has a cost. It is expected to end without any question about leaving.
  travel(10);
  expect(isAsked()).toBe(false);
  // All three end at row 9 of `deliver`: the event by its link `2#9`, the others directly.
  const ways = [() => goToEvent(1), () => travel(9), () => ChatAnnounce.onLink('deliver|9|0')];
  for (const way of ways) {
    way();
    expect([went(), isAsked()]).toEqual([0, true]);
    game.agree();
    expect([went(), isAsked()]).toEqual([1, false]);
    game.stage.step(1000);
  }
  gd.running.dupstate = 2;
  goToEvent(1);
  enter(502);
  goToEvent(1);
  // Two journeys without a question: one after the instance was won, one from a map where none is
  // running.
  expect([went(), isAsked()]).toEqual([2, false]);
  game.end();
});

test('a boss in the middle of a fight is left only when the player agrees, a wild zone without bosses at once', async () => {
  const [BOSS, PLANT] = [6101, 6201];
  const game = await startGame({
    tables: {
      ...tables,
      map: { 1: { id: 1 }, 2: { id: 2, mapquitlang: 70 } },
      deliver: { 9: { id: 9, toMapId: 3 } },
      monster: { [BOSS]: { type: 4 }, [PLANT]: { type: 1 } },
    },
  });
  const boss = { monsterid: BOSS, truehp: 10, maxHp: 10, isDead: 0 };
  // Whoever is looked up turns out to be this one monster. The test changes the object in place
  // from here on.
  install({ emIns: Object.assign(emIns, { getEntity: () => ({ monsterObject: boss }) }) });
  // Tries to travel and says whether a question came up. It agrees to it and lets a second pass,
  // so that the next try starts with no question open.
  const isAsked = (): boolean => {
    travel(9);
    const { open } = AlertDlgManager.Instance;
    if (open) game.agree();
    game.stage.step(1000);
    return open;
  };
  enter(1);
  gd.arpgInst.ownerDic = { 7: { ownerId: Long.fromNumber(5), name: '阿九' } };
  const asked = [isAsked()];
  boss.truehp = 9;
  asked.push(isAsked());
  gd.arpgInst.ownerDic = { 7: { ownerId: gd.player.uid, name: '' } };
  asked.push(isAsked());
  boss.truehp = 10;
  asked.push(isAsked());
  // In order: an untouched boss of another's, a wounded one of another's, a wounded one of his
  // own, and an untouched one of his own. Only the third asks, so both the wound and the ownership
  // are needed.
  expect(asked).toEqual([false, false, true, false]);
  // So are his cart and his pet.
  Object.assign(boss, { monsterid: PLANT, truehp: 9 });
  expect(isAsked()).toBe(false);

  // While he thinks about it, the boss falls or is another's: the hero goes as soon as he has a hand free.
  Object.assign(boss, { monsterid: BOSS });
  const leave = vi.fn();
  // The hero is cut down to `thenLeave`, which keeps the callback instead of running it. The test
  // calls it later, as if his hand were free.
  Object.assign(emIns, { firstPlayer: { _entityAI: { thenLeave: leave } } });
  for (const settle of [
    () => (gd.arpgInst.ownerDic[7] = { ownerId: Long.fromNumber(5), name: '阿九' }),
    () => (boss.isDead = 1),
  ]) {
    // The first round gives the boss to another, so each round has to give it back before it
    // travels.
    gd.arpgInst.ownerDic = { 7: { ownerId: gd.player.uid, name: '' } };
    travel(9);
    // Empties the list, so that only what the callback sends is left to compare.
    game.sent();
    settle();
    game.stage.step(200);
    expect(AlertDlgManager.Instance.open).toBe(false);
    leave.mock.lastCall?.[0]();
    leave.mockClear();
    expect(game.sent()).toEqual([[DeliverModel.group * 1000 + 1, 9]]);
  }
  Object.assign(emIns, { firstPlayer: null });

  enter(2);
  gd.xuanShang.mapReturns = { 2: { [BOSS]: 0, [PLANT]: 0 } };
  expect(isAsked()).toBe(true);
  // The boss comes back in 60 seconds, so the zone has none now. The plant's 0 stays as it was and
  // doesn't hold the hero.
  gd.xuanShang.mapReturns = { 2: { [BOSS]: serverNow() / 1000 + 60, [PLANT]: 0 } };
  expect(isAsked()).toBe(false);
  game.end();
});

test('an event at the door of a boss sends the hero to fight that one, another only there', async () => {
  const game = await startGame({
    tables: {
      ...tables,
      dailyActivityShow: { 1: { links: '2#9' }, 2: { links: '2#10' } },
      deliver: { 9: { id: 9, toMapId: 2, x: 20, y: 20 }, 10: { id: 10, toMapId: 2, x: 90, y: 20 } },
      mongen: { 2: [6001, 6101].map((mid, i) => ({ mid, x: 20 + i, y: 26 })) },
      monster: { 6001: { type: 1 }, 6101: { type: 4 } },
      droplimit: { 5: { id: 5, freeCount: 3, maps: '2' } },
    },
  });
  const { arpgInst } = gd;
  goToEvent(2);
  // Row 10 of `deliver` leads to the same map 2, but to x 90, far from the boss at 21, 26. Being
  // on the boss's map is not enough.
  expect([arpgInst.fightsOn, arpgInst.soughtBoss]).toEqual([undefined, 0]);
  // Before it begins he would spend there what the boss leaves him today.
  gd.bossChallengeData.dropdatas = { 5: { dropNum: 0, buyNum: 0, config: cm.droplimit[5] } };
  goToEvent(1);
  expect([arpgInst.soughtBoss, AlertDlgManager.Instance.open]).toEqual([0, true]);
  game.agree();
  // Row 9 arrives at 20, 20. Monster 6001 at 20, 26 is slightly nearer than 6101 at 21, 26, yet
  // the one of type 4 is sought. Nothing was sought until the player agreed.
  expect([arpgInst.fightsOn, arpgInst.soughtBoss]).toEqual([2, 6101]);
  game.end();
});

test('that servers play together is told in a safe place, not over a fight', async () => {
  const map = { ...tables.map, 2: { id: 2, safe: 1 } };
  const game = await startGame({ tables: { ...tables, map } });
  enter(1);
  game.open(COLUMN);
  const show = vi.spyOn(game.uim, 'show');
  Object.assign(gd.kuafu, { kuafuTips: true, iskuafu: true });
  gd.kuafu.sendNotif(343);
  expect(show).not.toHaveBeenCalled();
  enter(2);
  // Told twice of the same safe map, the column opens window 344 just once.
  for (const _ of [1, 2]) gd.map.sendNotif(MAP_CHANGED);
  expect(show.mock.calls).toEqual([[344]]);
  game.end();
});

test('who comes home from where servers play together is not told that they do', async () => {
  // Map 1 carries `cls` 53 here. Apart from that, the flags and the safe map 2 are those of the
  // test before, where the window did open.
  const map = { ...tables.map, 1: { id: 1, cls: 53 }, 2: { id: 2, safe: 1 } };
  const game = await startGame({ tables: { ...tables, map } });
  enter(1);
  game.open(COLUMN);
  Object.assign(gd.kuafu, { kuafuTips: true, iskuafu: true });
  const show = vi.spyOn(game.uim, 'show');
  for (const mapId of [1, 2]) {
    enter(mapId);
    gd.map.sendNotif(MAP_CHANGED);
  }
  expect(show).not.toHaveBeenCalledWith(344);
  game.end();
});

test('a red packet counts down and waits for a tap, or is taken by itself', async () => {
  const activitys = { 492001: { id: 492001 } };
  const game = await startGame({ tables: { ...tables, activitys, global: { 46242: { value: '60#30' } } } });
  enter(1);
  // Makes the server's clock stand at second 1000. The last packet was taken at 943 and the wait
  // is 60 seconds, so the next is due at 1003, 3 seconds from now.
  gd.serv.servertime = 1_000_000 - clock.now;
  Object.assign(gd.ring, { hongBaoLeftCount: 3, hongBaoGetTime: 943 });
  const { btn_hb } = game.open<H5RightActiveCtrl>(COLUMN);
  // Drops what opening the column has sent.
  game.sent();
  expect(btn_hb.labelDisplay?.text).toBe('00:00:03');
  game.stage.step(3100);
  expect(btn_hb.labelDisplay?.text).toBe('可领取');
  game.tap(btn_hb.labelDisplay!);
  expect(game.sent()).toEqual([[4351]]);
  gd.ring.checkEnableAutoGetHongBao = () => true;
  // The wait is long over, so the refresh leads straight to `ready`, and the second 4351 goes out
  // without a tap.
  gd.ring.sendNotif(840);
  expect(game.sent()).toEqual([[4351]]);
  game.end();
});

test('neither an offer nor the red packet takes the place of the other under the finger', async () => {
  const game = await startGame({ tables });
  enter(1);
  const { btn_hb, btn_kh } = game.open<H5RightActiveCtrl>(COLUMN);
  // Packet alone, both, offer alone: for each, the x of the buttons that show.
  const places = [
    [true, false],
    [true, true],
    [false, true],
  ].map(([packet, offer]) => {
    Object.assign(btn_hb, { visible: packet });
    Object.assign(btn_kh, { visible: offer });
    game.stage.step(50);
    return [btn_hb, btn_kh]
      .filter(({ visible }) => visible)
      .map((button) => button.toGlobal({ x: 0, y: 0 }).x);
  });
  const [packet, offer] = places[1]!;
  // The middle case gives both places; each button must stand at the same x when it is alone.
  // `expect.any(Number)` makes sure that there was a place to compare at all.
  expect([packet, places[0], places[2]]).toEqual([expect.any(Number), [packet], [offer]]);
  expect(packet).not.toBe(offer);
  game.end();
});
