/*
 * Plays tasks through from the server's message to the hero's next move. A test lays down small
 * tables, reports a task with UpdateTaskProcess, moves the clock by frame and then checks which
 * calls gd.questing and gd.arpgInst made. States go in as bare numbers: 1 not yet accepted, 2
 * accepted, 3 ready to be handed back. Much of what is checked lives on in the shared gd, uim and
 * emIns, so the steps of a test build on one another, and a spy's count runs on until it is
 * cleared.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { GoalAim } from '#logic/states';
import { TaskModel } from '#net/models/TaskModel';
import { AutoFight } from '../world/ArpgInstanceData';
import { lastHunt } from './lastHunt';
import { taskClaim } from './dailyTasks';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd, install, uim } from '#registry';
import { FAILS, HOLDS, notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';

let hero: TestHero;
/**
 * The tables of a test are spread after the empty global table, so a test may bring its own. A
 * further call replaces the hero, which is how a test gets its tables after beforeEach has made
 * one with none.
 */
const start = (tables: object) => {
  hero = new TestHero({ global: {}, ...tables });
};
beforeEach(() => start({}));
afterEach(() => clock.clear());

it('leads the hero to the next thing that a task wants', () => {
  start({
    task: { 1: { type: 1, goals: '11&12', fnpc: 5, tnpc: 6 }, 2: { type: 1, goals: '13', fnpc: 5 } },
    goals: {
      // A level comes by itself on the way.
      11: { count: 3, aim: 4 },
      12: { count: 1, aim: 2 },
      13: { count: 1, link: '1#520|1#541', linkCondition: `${FAILS}|${HOLDS}` },
    },
    mapnpc: { 5: { mapid: 7, x: 3, y: 4 }, 6: { mapid: 8, x: 1, y: 1 } },
  });
  // The giver, NPC 5, is on map 7 and the taker, NPC 6, on map 8. So the hero walks to the first
  // himself, while the server has to take him to the second.
  gd.map.curMapId = 7;
  const walk = vi.spyOn(gd.map, 'gotoStagePoint').mockImplementation(() => {});
  const mode = vi.spyOn(gd.arpgInst, 'setAutoFight').mockImplementation(() => {});
  const goalDataList = [
    { goalId: 11, curCount: 2 },
    { goalId: 12, curCount: 0 },
  ];
  // Reports the same two goal counts for whichever task is meant, then sends the hero on. Task 2
  // wants goal 13, which the list lacks: a goal without an entry counts as 0 and so stays open.
  const go = (taskId: number, state: number) => {
    gd.task.UpdateTaskProcess({ taskId, state, goalDataList } as never);
    if (gd.task.currentMainTask) gd.questing.gotask(gd.task.currentMainTask);
    return hero.lastRequest(TaskModel);
  };
  go(1, 1);
  expect(walk.mock.lastCall?.slice(0, 3)).toEqual([3, 4, 7]);
  // Goal 11 stands at 2 of 3 and goal 12 at 0 of 1, so both are open. The level is passed over, 12
  // is next, and having no link it goes to the server as goal, kind of flight and task.
  expect(Object.values(go(1, 2) ?? {})).toEqual([12, 0, 1]);
  expect(mode, 'he hunts').toHaveBeenLastCalledWith(AutoFight.FIGHT);
  // Handing back leads to the taker on map 8 while the hero is on map 7, so a request goes out in
  // place of a walk. It carries the task's id at both ends, not a goal's.
  expect(Object.values(go(1, 3) ?? {})).toEqual([1, 1, 1]);
  expect(mode).toHaveBeenLastCalledWith(AutoFight.MANUAL);
  go(2, 2);
  // The condition of the first link fails and that of the second holds, so 1#541 is chosen over
  // 1#520. Kind 1 opens a window, here 541.
  expect(hero.windows.map(([id]) => id)).toContain(541);
  // The spy comes after the first opening, so it sees just what the second tap and the handing
  // back do. A next step that is again a window leaves the workplace alone; one without a link
  // closes it.
  const closed = vi.spyOn(uim, 'hide');
  go(2, 2);
  expect(closed).not.toHaveBeenCalledWith(541);
  go(2, 3);
  expect(closed, 'when he sets out').toHaveBeenCalledWith(541);
});

it('looks round where the story has led him before he goes on, unless the player walks', () => {
  start({
    task: { 1: { type: 1, goals: '11', tnpc: 6 } },
    goals: { 11: { count: 1, aim: 8, link: '2#31' } },
    mapnpc: { 6: { mapid: 8, x: 1, y: 1 } },
    map: { 4: {}, 5: {}, 6: { safe: 1 } },
  });
  const go = vi.spyOn(gd.questing, 'gotask');
  // Reports the goal at 0 of 1 and then at 1 of 1, with the state going from 2 to 3. The place has
  // to be open before it is reached, since it is the change between two reports that tells of an
  // arrival.
  const arrive = () => {
    for (const curCount of [0, 1]) {
      const goalDataList = [{ goalId: 11, curCount }];
      gd.task.UpdateTaskProcess({ taskId: 1, state: 2 + curCount, goalDataList } as never);
    }
    gd.questing.goOn();
    gd.questing.arrived();
  };
  arrive();
  // After 2000 he is still looking round; by 5000 in all he has gone on.
  clock.frame(2000);
  expect(go).not.toHaveBeenCalled();
  clock.frame(3000);
  expect(go).toHaveBeenCalledOnce();
  arrive();
  // Dropped plans don't come back: 9000 is well beyond the 5000 that sufficed above, and the count
  // stays at one.
  gd.questing.dropPlans();
  clock.frame(9000);
  arrive();
  // WALK without isIngTaskGo stands for a walk that the player began, not one for the task.
  gd.arpgInst.autoFightType = AutoFight.WALK;
  gd.questing.isIngTaskGo = false;
  clock.frame(9000);
  expect(go).toHaveBeenCalledOnce();
  gd.arpgInst.autoFightType = AutoFight.MANUAL;

  // The second number is the total so far, not the calls for that map. Leaving map 4 for map 5
  // adds none to the one call made before; map 6, which is marked safe, adds one.
  for (const [map, calls] of [
    [5, 1],
    [6, 2],
  ] as const) {
    gd.map.curMapId = 4;
    arrive();
    gd.map.curMapId = map;
    clock.frame(6000);
    expect(go, `left for map ${map}`).toHaveBeenCalledTimes(calls);
  }

  const { children } = uim.layers.alertLayer;
  arrive();
  // An open question only puts the plan off. Once it is gone, the same plan is carried out without
  // another arrive.
  children.push({} as never);
  clock.frame(9000);
  expect(go, 'while a question is open').toHaveBeenCalledTimes(2);
  children.pop();
  clock.frame(5000);
  expect(go).toHaveBeenCalledTimes(3);

  arrive();
  // He is dead for one frame and alive for the next. The plan must not survive the fall, or he
  // would set out as soon as he is up again.
  for (const isDead of [1, 0]) {
    Object.assign(emIns, { firstPlayer: { playerObject: { isDead } } });
    clock.frame(9000);
  }
  expect(go, 'after he has fallen').toHaveBeenCalledTimes(3);

  // Both walks are followed by 3000 of standing still, so only the time spent walking differs. A
  // walk of 5000 outlasts the plan; one of 2000 leaves it to be carried out afterwards.
  const walk = (time: number): void => {
    gd.arpgInst.autoFightType = AutoFight.WALK;
    gd.questing.isIngTaskGo = false;
    gd.questing.goOn();
    clock.frame(time);
    gd.arpgInst.autoFightType = AutoFight.MANUAL;
    clock.frame(3000);
  };
  walk(5000);
  expect(go, 'while he goes where the player has sent him').toHaveBeenCalledTimes(3);
  walk(2000);
  expect(go, 'after that').toHaveBeenCalledTimes(4);
});

it('lets the player finish in a window before he goes on', () => {
  start({ task: { 1: { type: 1, goals: '11' } }, goals: { 11: { link: '1#670' } } });
  const go = vi.spyOn(gd.questing, 'gotask');
  const { children } = uim.layers.popLayer;
  // Measures the time from goOn to the call of gotask in steps of 500. The window closes once
  // closesAfter has passed, and the loop gives up at 20_000, so a window that stays open can't
  // hang the test. Calls made by the report itself are cleared first.
  const waits = (closesAfter: number): number => {
    gd.task.UpdateTaskProcess({ taskId: 1, state: 2, goalDataList: [] } as never);
    go.mockClear();
    children.push({} as never);
    const { now } = clock;
    gd.questing.goOn();
    while (go.mock.calls.length === 0 && clock.now < now + 20_000) {
      if (clock.now >= now + closesAfter) children.length = 0;
      clock.frame(500);
    }
    children.length = 0;
    return clock.now - now;
  };
  // A window closed after 2000 gives 6000: he waits another 4000 from the closing. With Infinity
  // it stays open, and the result is the limit of the loop.
  expect([waits(2000), waits(Infinity)]).toEqual([6000, 20_000]);

  // A merchant's goods are no window of their own.
  const Instance = { isOpen: true, isShop: true };
  // The talk with a merchant holds him back as well, though popLayer is empty here. It too only
  // delays: when it ends, the same goOn still leads to a call.
  install({ NpcDialogManager: { Instance } as never });
  go.mockClear();
  gd.questing.goOn();
  clock.frame(9000);
  expect(go).not.toHaveBeenCalled();
  Object.assign(Instance, { isOpen: false, isShop: false });
  clock.frame(5000);
  expect(go).toHaveBeenCalledOnce();

  // A window that he has opened while the hero still picked up what is his.
  const thenLeave = (leave: () => void): void => {
    children.push({} as never);
    leave();
  };
  // The window is pushed before the callback runs, so it wasn't there when goOn was called. It has
  // to be looked for when the hero is done picking up, not only at the start.
  Object.assign(emIns, { firstPlayer: { _entityAI: { thenLeave } } });
  go.mockClear();
  gd.questing.goOn();
  expect(go).not.toHaveBeenCalled();
});

it('takes up what he was at where he comes out of what has called him away from it', () => {
  start({
    task: { 1: { type: 1, goals: '11', tnpc: 6 }, 7: { type: 7, goals: '11' } },
    mapnpc: { 6: { mapid: 4 } },
    goals: { 11: { count: 1, aim: 2, link: '2#31' } },
    deliver: { 31: { toMapId: 4 } },
    map: { 4: {}, 5: {}, 6: { safe: 1 }, 7: { safe: 1, mapquit: 1 } },
  });
  const go = vi.spyOn(gd.questing, 'gotask');
  gd.task.UpdateTaskProcess({ taskId: 1, state: 2, goalDataList: [] } as never);
  gd.arpgInst.autoFightType = AutoFight.FIGHT;
  // Calls the hero away from a map, then leads him over the others with 5000 on each. The result
  // is the total of gotask calls so far, so a number that doesn't rise means that he stayed.
  const leave = (map: number, ...way: number[]): number => {
    gd.map.curMapId = map;
    gd.questing.callAway();
    for (const next of way) {
      gd.map.curMapId = next;
      gd.questing.arrived();
      clock.frame(5000);
    }
    return go.mock.calls.length;
  };
  // The hunt belongs to map 4, to which row 31 leads. Called away from map 5 he has nothing to
  // take up; map 5 is not marked safe; map 7 is safe but has mapquit. Coming out on the safe map
  // 6, or back on map 4, each adds one call.
  const stays = [leave(5, 4, 6), leave(4, 5), leave(4, 7)];
  expect([...stays, leave(4, 5, 6), leave(4, 5, 4)]).toEqual([0, 0, 0, 1, 2]);

  // A boss of the same map calls him away, too.
  gd.arpgInst.fightOn(4, 8);
  gd.questing.comeBack();
  clock.frame(5000);
  expect(go).toHaveBeenCalledTimes(3);
  // Unless the player had sent him hunting.
  gd.arpgInst.soughtPrey = [9];
  gd.arpgInst.fightOn(4, 8);
  gd.questing.comeBack();
  clock.frame(5000);
  expect(go).toHaveBeenCalledTimes(3);
  // The prey set above would still mark him as sent by the player. Going for the task again clears
  // it, as leadTo empties soughtPrey.
  gd.questing.gotask(gd.task.currentMainTask!);
  gd.arpgInst.autoFightType = AutoFight.FIGHT;

  gd.task.UpdateTaskProcess({ taskId: 7, state: 2, goalDataList: [] } as never);
  // Now the errand is pursued beside the open story, and it is the errand that must be taken up on
  // the way back.
  gd.questing.hunt(7);
  leave(4, 5, 6);
  expect(go.mock.lastCall?.[0].id, 'an errand').toBe(7);

  gd.task.UpdateTaskProcess({ taskId: 1, state: 3, goalDataList: [] } as never);
  gd.questing.gotask(gd.task.currentMainTask!);
  // The story is ready to be handed back to NPC 6 on map 4, so even a mere walk there is worth
  // resuming.
  gd.arpgInst.autoFightType = AutoFight.WALK;
  go.mockClear();
  expect(leave(4, 5, 4), 'a way to whom he reports').toBe(1);
  // Whom he reports to is elsewhere, and he had yet to pick up what is his.
  gd.arpgInst.autoFightType = AutoFight.FIGHT;
  // Map 3 is not the taker's map. That he was fighting there is enough to go on when he returns to
  // it.
  expect(leave(3, 5, 3), 'a hunt that is over').toBe(2);
});

it('takes up the story again after an errand, unless he has fallen or the player had put it aside', () => {
  start({
    task: { 1: { type: 1, goals: '11' }, 7: { type: 7, goals: '12&13' } },
    goals: { 11: { aim: 2, link: '2#31' }, 12: { aim: 2, link: '2#32' }, 13: { aim: 2, link: '2#32' } },
    deliver: { 31: { toMapId: 4 }, 32: { toMapId: 5 } },
    map: { 4: {}, 5: {} },
  });
  gd.map.curMapId = 5;
  const went: string[] = [];
  // Notes the counts of the pursued task at each change of mode, which shows with which part of
  // the errand he began to hunt. The field is set by hand, as the mock replaces the method that
  // would do it.
  vi.spyOn(gd.arpgInst, 'setAutoFight').mockImplementation((mode) => {
    gd.arpgInst.autoFightType = mode;
    went.push(gd.questing.pursued?.goalDataList.map((goal) => goal?.curCount).join() ?? '');
  });
  const go = vi.spyOn(gd.questing, 'gotask').mockImplementation(() => {});
  const tell = (taskId: number, state: number, ...counts: number[]): void => {
    const goalDataList = counts.map((curCount, i) => ({ goalId: 12 + i, curCount }));
    gd.task.UpdateTaskProcess({ taskId, state, goalDataList } as never);
    gd.questing.checkErrand();
    clock.frame(5000);
  };
  // One errand from its start to its end. Goal 12 is reached first, so the hunt is started anew
  // for goal 13, and no call for the story may come before both are done. Splicing the calls
  // returns their number and empties the list, so the next errand counts from zero.
  const errand = (fallen = false): number => {
    went.length = 0;
    tell(7, 2, 0, 0);
    gd.questing.hunt(7);
    // The story waits for it.
    gd.questing.goOn();
    tell(7, 2, 1, 0);
    expect(went, 'with its next part').toEqual(['0,0', '1,0']);
    gd.questing.waitsForPlayer = fallen;
    expect(go.mock.calls.length).toBe(0);
    tell(7, 3, 1, 1);
    return go.mock.calls.splice(0).length;
  };
  tell(1, 2);
  expect([errand(), errand(true)]).toEqual([1, 0]);
  // A talk that the player left puts the story aside, and an errand doesn't bring it back. The
  // report of state 3 further down does, since the story is then no longer where he left it.
  gd.questing.leaveTalk(gd.task.currentMainTask);
  expect(errand(), 'he has left the talk').toBe(0);
  tell(1, 3);
  expect(errand(), 'it has come further').toBe(1);
});

it('hunts where an errand has led him, unless he has left his way', () => {
  start({
    task: { 7: { type: 7, goals: '11&12' } },
    goals: { 11: { aim: GoalAim.VISIT, link: '2#31' }, 12: { aim: GoalAim.KILL, link: '2#31' } },
    deliver: { 31: { toMapId: 5 } },
  });
  gd.map.curMapId = 5;
  const tell = (curCount: number): void => {
    const goalDataList = [{ goalId: 11, curCount }];
    gd.task.UpdateTaskProcess({ taskId: 7, state: 2, goalDataList } as never);
  };
  // While goal 11 is open the next aim is a visit, so gotask leaves him in MANUAL. With a count of
  // 1 it is reached, as a goal without a count in its table asks for one, and the next aim is to
  // kill. He fights only if isIngTaskGo still says that he is on his way for the task.
  const arrive = (leavesWay: boolean): number => {
    tell(0);
    gd.questing.gotask(gd.task.dailyTaskDic[7]!);
    if (leavesWay) gd.questing.isIngTaskGo = false;
    tell(1);
    return gd.arpgInst.autoFightType;
  };
  expect([arrive(true), arrive(false)]).toEqual([AutoFight.MANUAL, AutoFight.FIGHT]);
});

it('knows on which map a task has sent him to hunt', () => {
  start({
    task: { 1: { type: 1, goals: '11' } },
    goals: { 11: { aim: GoalAim.KILL, link: '2#31' } },
    deliver: { 31: { toMapId: 5 } },
  });
  gd.task.UpdateTaskProcess({ taskId: 1, state: 2, goalDataList: [] } as never);
  gd.questing.gotask(gd.task.currentMainTask!);
  // Row 31 leads to map 5, so on map 4 he is merely passing through.
  const comesToHunt = [4, 5].map((mapId) => {
    gd.map.curMapId = mapId;
    return gd.questing.comesToHunt;
  });
  expect(comesToHunt).toEqual([false, true]);
  gd.arpgInst.setAutoFight(AutoFight.FIGHT);
  expect(gd.questing.comesToHunt, 'he has a plan of his own').toBe(false);
});

it('goes on with the story when the page is new: at once where he was at work', () => {
  start({
    task: { 1: { type: 1, goals: '11', fnpc: 6 }, 2: { type: 1, goals: '11', fnpc: 6, prev: 1 } },
    goals: { 11: { aim: 2, link: '2#31' } },
    deliver: { 31: { toMapId: 4 } },
    mapnpc: { 6: { mapid: 4 } },
    map: { 4: {}, 5: {}, 6: { mapquit: 1 } },
  });
  const go = vi.spyOn(gd.questing, 'gotask').mockImplementation(() => {});
  const begin = (taskId: number, state: number, map: number): number[] => {
    gd.map.curMapId = map;
    // Stands in for a part of the screen that answers notification 323 with goOn. It is added
    // after the report, so it hears just what begin and the time after it set off.
    const column = {
      update(id: number): void {
        if (id === 323) gd.questing.goOn();
      },
    };
    gd.task.UpdateTaskProcess({ taskId, state, goalDataList: [] } as never);
    gd.task.addObserver(column);
    gd.questing.begin();
    const atOnce = go.mock.calls.length;
    clock.frame(5000);
    gd.task.removeObserver(column);
    return [atOnce, go.mock.calls.splice(0).length];
  };
  // Each pair holds the calls right after begin and the total 5000 later; [1, 1] thus means one
  // call at once and no second. A first task that is not accepted waits for the player, while task
  // 2, which has one before it, is gone for after a pause.
  expect([begin(1, 1, 4), begin(1, 2, 4), begin(1, 2, 5), begin(2, 1, 4)]).toEqual([
    [0, 0],
    [1, 1],
    // It would carry him off to another map.
    [0, 0],
    [0, 1],
  ]);
  expect([begin(1, 2, 6), gd.arpgInst.autoFightType], 'where he has come to fight').toEqual([
    [0, 0],
    AutoFight.FIGHT,
  ]);
});

it('hunts on when the page was loaded anew in the middle of it, unless the player had stopped or was long away', () => {
  start({
    task: { 1: { type: 1, goals: '11' }, 7: { type: 7, goals: '12' } },
    goals: { 11: { aim: 2, link: '2#31' }, 12: { aim: 2, link: '2#32' } },
    deliver: { 31: { toMapId: 4 }, 32: { toMapId: 5 } },
    map: { 4: {}, 5: {}, 6: {} },
  });
  for (const taskId of [1, 7]) gd.task.UpdateTaskProcess({ taskId, state: 2, goalDataList: [] } as never);
  // The clock is moved on by at least 20_000 each time, beyond the 5000 within which keep writes
  // nothing, so each round stores its own hunt.
  const reload = (map: number, away = 20_000): unknown[] => {
    gd.map.curMapId = 5;
    gd.questing.hunt(7);
    lastHunt.keep();
    // The new page knows nothing of it.
    gd.questing.dropErrand();
    // Set on the field and not through setAutoFight: that call counts as the player's stop, as the
    // end of this test shows, and would leave nothing to resume.
    gd.arpgInst.autoFightType = AutoFight.MANUAL;
    gd.map.curMapId = map;
    clock.frame(away);
    gd.questing.begin();
    return [gd.arpgInst.autoFightType, gd.questing.pursued?.id, gd.questing.waitsForPlayer];
  };
  expect(reload(5)).toEqual([AutoFight.FIGHT, 7, true]);
  // 300_000 is beyond the 120_000 for which a hunt counts as fresh, and map 6 is not map 5, on
  // which it was stored. Either is enough to leave him standing.
  expect([reload(5, 300_000)[0], reload(6)[0]]).toEqual([AutoFight.MANUAL, AutoFight.MANUAL]);
  reload(5);
  gd.arpgInst.setAutoFight(AutoFight.MANUAL);
  gd.questing.begin();
  expect(gd.arpgInst.autoFightType).toBe(AutoFight.MANUAL);
});

it('goes on with the story once a hero who fights on is strong enough for it', () => {
  start({ task: { 1: { type: 1, condition: FAILS } } });
  const go = vi.spyOn(gd.questing, 'gotask').mockImplementation(() => {});
  gd.task.UpdateTaskProcess({ taskId: 1, state: 1, goalDataList: [] } as never);
  gd.arpgInst.autoFightType = AutoFight.FIGHT;
  const rise = (level: number): number => {
    gd.player.updateLevel({ level, levelParam: 0 });
    clock.frame(5000);
    return go.mock.calls.length;
  };
  // The condition fails at level 2 and no longer does at 999. Level 1000 adds no call, since it is
  // the change that sends him on, not each level after it.
  expect([rise(2), rise(999), rise(1000)]).toEqual([0, 1, 1]);
});

it('hunts by himself where a task of the day leads, once he really goes', () => {
  start({
    task: {
      1: { type: 1 },
      7: { type: 7, goals: '11' },
      8: { type: 8, goals: '12' },
      9: { type: 3, goals: '11' },
      10: { type: 3, goals: '13' },
    },
    goals: {
      11: { count: 3, aim: 2, link: '2#31' },
      12: { count: 1, aim: 2, link: '2#32' },
      13: { count: 1, aim: 1 },
    },
    deliver: { 31: { toMapId: 5 }, 32: { toMapId: 5, condition: FAILS } },
  });
  const mode = vi.spyOn(gd.arpgInst, 'setAutoFight').mockImplementation(() => {});
  // Task 8 comes first because the condition of its row 32 fails: follow leads nowhere, and pursue
  // returns before any hunt. The check in the next round, before 7, proves that.
  for (const id of [8, 7]) {
    expect(mode, `before ${id}`).not.toHaveBeenCalledWith(AutoFight.FIGHT);
    gd.task.UpdateTaskProcess({ taskId: id, state: 2, goalDataList: [] } as never);
    taskClaim(id).go?.();
  }
  expect(mode).toHaveBeenLastCalledWith(AutoFight.FIGHT);
  expect(gd.questing.pursued?.id).toBe(7);
  gd.task.updateBossTaskInfo({
    taskList: [9, 10].map((taskId) => ({ taskId, state: 2, goalDataList: [], subTaskInfo: undefined })),
    leftAcceptCount: 1,
    leftFreeRefreshCount: 0,
  });
  gd.questing.gotask(gd.task.bossTaskList[0]!);
  expect(gd.questing.pursued?.id, 'a task of the sect').toBe(9);
  gd.task.UpdateTaskProcess({ taskId: 1, state: 2, goalDataList: [] } as never);
  expect(gd.questing.pursued?.id, 'the story that he has just taken up').toBe(1);
  // Goal 13 has neither a link nor an aim that is hunted, so going for task 10 must not replace
  // the story as what is pursued.
  gd.questing.gotask(gd.task.bossTaskList[1]!);
  expect(gd.questing.pursued?.id, 'the story, as there is nobody to hunt').toBe(1);
});

it('gathers no more herbs than a task asks for', () => {
  start({
    task: { 7: { type: 70, goals: '11' } },
    goals: { 11: { count: 3, aim: GoalAim.GATHER, link: '2#31' } },
    deliver: { 31: { toMapId: 5, x: 1, y: 1 } },
    monster: { 8: { gather: 1 } },
    mongen: { 5: [{ x: 1, y: 1, mid: 8, range: 2 }] },
  });
  gd.task.UpdateTaskProcess({ taskId: 7, state: 2, goalDataList: [] } as never);
  taskClaim(7).go?.();
  // Plant 8 grows on the very cell to which the link leads. He works on map 5 with no boss sought,
  // after pursue has followed the link, forgotten the herbs and begun the hunt for the task, in
  // that order.
  expect([gd.arpgInst.fightsOn, gd.arpgInst.soughtBoss]).toEqual([5, 0]);
});

it('leaves a hero at his work who is told of it once more', () => {
  start({
    task: { 1: { type: 1, goals: '11' } },
    goals: { 11: { count: 6, aim: GoalAim.GATHER, link: '2#31' } },
    deliver: { 31: { toMapId: 5, x: 10, y: 10 } },
    monster: { 8: { type: 4 } },
  });
  gd.map.curMapId = 5;
  vi.spyOn(gd.arpgInst, 'setAutoFight').mockImplementation(() => {});
  const walk = vi.spyOn(gd.map, 'gotoStagePoint').mockImplementation(() => {});
  gd.task.UpdateTaskProcess({ taskId: 1, state: 2, goalDataList: [] } as never);
  // Tells whether going for the task makes him walk from a given column. The work is at column 10
  // and reaches 12 cells: from 40 he is 30 away and walks, from 15 he is 5 away and stays.
  const walksFrom = (gridX: number): boolean => {
    walk.mockClear();
    Object.assign(emIns, { firstPlayer: { gameObject: { gridX, gridY: 10 } } });
    gd.questing.gotask(gd.task.currentMainTask!);
    return walk.mock.calls.length > 0;
  };
  const closed = vi.spyOn(uim, 'leave');
  expect(walksFrom(40)).toBe(true);
  expect(closed, 'his work is in sight').toHaveBeenCalledOnce();
  expect(walksFrom(15)).toBe(false);
  // Who only stands near a boss has yet to go to him.
  cm.mongen[5] = [{ x: 12, y: 10, mid: 8 }] as never;
  // With a boss at the place, nearness no longer suffices. Without a target he walks from column
  // 15 too; once his target is monster 8 he is left to his fight.
  const target = vi.spyOn(emIns, 'getEntity').mockReturnValue(undefined);
  expect(walksFrom(15)).toBe(true);
  target.mockReturnValue({ monsterObject: { monsterid: 8 } } as never);
  expect(walksFrom(15)).toBe(false);
});

it('tells of a new goal of the main task, not of every step towards it', () => {
  start({
    task: { 1: { id: 1, type: 1, goals: '11&12' } },
    goals: { 11: { count: 2 }, 12: { count: 1 } },
  });
  // Goal 11 needs 2. The count 0 brings the task itself, 1 leaves the same goal open and is kept
  // quiet, and 2 makes goal 12 the next, which is told again.
  const steps = [0, 1, 2].map((curCount) =>
    notifications(gd.task, () => {
      gd.task.UpdateTaskProcess({ taskId: 1, state: 2, goalDataList: [{ goalId: 11, curCount }] } as never);
    }).includes(323),
  );
  expect(steps).toEqual([true, false, true]);
});
