import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Capability } from '#logic/Capability';
import { TaskState } from '#logic/states';
import { Long } from '#platform/Long';
import { Scroller } from '#platform/controls/Scroller';
import { Button } from '#platform/ui/Button';
import { CheckBox } from '#platform/ui/CheckBox';
import { Group } from '#platform/ui/Group';
import { BY_KEY, onTap } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { cm, gd, install, TipsManager, uim } from '#registry';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { PopCommon } from '#ui/framework/PopCommon';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { Mode } from '#ui/framework/tips/Mode';
import { UIBase } from '#ui/framework/UIBase';
import { type Game, startGame } from '../../../tests/harness/game';
import { looksOf } from '../../../tests/harness/player';
import { buildTables, readTables } from '../../../tools/content/tables';
import { ArrowsFactory } from './ArrowsFactory';
import { findControl, TOOLTIP } from './findControl';
import { GuideManager, MobileGuideManager } from './GuideManager';

const [SCREEN, BAG, PET, LIST] = [901, 902, 903, 904];
const button = (): Button => Object.assign(new Button(), { x: 300, y: 200, width: 80, height: 40 });

const PILL = 303;

class Screen extends UIBase {
  readonly btn_bag = this.addChild(button());
  protected override myCreated(): void {
    onTap(this.btn_bag, () => uim.showOrHide(BAG));
  }
}

class Bag extends PopUpBase {
  readonly cells = { btn_use: this.addChild(button()) };
  readonly cb_all = this.addChild(new CheckBox());
  readonly cell = this.addChild(Object.assign(button(), { y: 260, data: { itemId: PILL } }));
}

class GrowthPage extends UIBase {
  readonly btn = this.addChild(button());
}

class ListWindow extends PopUpBase {
  readonly scroller = this.addChild(new Scroller(new Group()));
  readonly btn_far = (this.scroller.viewport as Group).addChild(button());
  protected override myCreated(): void {
    this.scroller.setSize(400, 100);
  }
}

class Pet extends PopCommon {
  override radioName = ['装备', '升级'];
  override pages = [GrowthPage, GrowthPage];
}

/** Guide 7 belongs to task 3; guide 8 pauses after its first step and may start twice; guide 9 is the task's everywhere. */
const tables = () => ({
  guideCfg: {
    2: { id: 2, times: -1 },
    7: { id: 7, typeparam: 3, state: TaskState.Accepted, num: 1, times: -1 },
    8: { id: 8, times: 2 },
    9: { id: 9, typeparam: 4, state: TaskState.Finish, num: 0, times: -1 },
    10: { id: 10, times: -1 },
    11: { id: 11, times: -1 },
    12: { id: 12, times: -1 },
    13: { id: 13, times: -1 },
    14: { id: 14, times: -1 },
    300: { id: 300, times: -1 },
  },
  guideStepCfg: {
    21: { id: 21, guide: 2, window: SCREEN, control: 'btn_bag' },
    71: { id: 71, guide: 7, layout: 1, window: SCREEN, control: 'btn_bag' },
    72: { id: 72, guide: 7, layout: 1, window: BAG, control: 'cells.btn_use', taps: 2, force: 1 },
    81: { id: 81, guide: 8, window: SCREEN, control: 'btn_bag', force: 3 },
    82: { id: 82, guide: 8, window: SCREEN, control: 'btn_bag' },
    91: { id: 91, guide: 9, window: SCREEN, control: 'btn_bag' },
    101: { id: 101, guide: 10, window: BAG, control: 'cells.btn_use' },
    111: { id: 111, guide: 11, window: BAG, control: 'cb_all' },
    112: { id: 112, guide: 11, window: BAG, control: 'cells.btn_use' },
    121: { id: 121, guide: 12, window: PET, page: 2, control: 'page.btn' },
    131: { id: 131, guide: 13, window: LIST, control: 'btn_far' },
    141: { id: 141, guide: 14, window: BAG, control: `#${PILL}` },
    142: { id: 142, guide: 14, window: TOOLTIP, control: 'btn_sure' },
    301: { id: 301, guide: 300, window: SCREEN, control: 'btn_bag' },
  },
  global: { 188: { value: '4#5' }, 21001: { value: '60' } },
});

let game: Game;
let guides: GuideManager;
const accepted = { id: 3, state: TaskState.Accepted };

async function play(mobile = false): Promise<void> {
  const windows = {
    [SCREEN]: { create: Screen, layer: 'hudLayer', keep: true },
    [BAG]: Bag,
    [PET]: Pet,
    [LIST]: ListWindow,
  } as const;
  game = await startGame({ tables: tables(), windows, mobile });
  guides = mobile ? new MobileGuideManager() : new GuideManager();
  install({ guim: guides, ArrowsFactory });
  guides.init();
  game.open(SCREEN);
}

beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}));
afterEach(() => {
  ArrowsFactory.ins.dispose();
  game.end();
  Capability.mobileUI = false;
  vi.unstubAllGlobals();
});

/** The name of the control that the arrows stand round. */
function pointedAt(): string {
  const view = ArrowsFactory.ins['view'] as (View & { place: { x: number; y: number } }) | undefined;
  if (!view?.parent) return '';
  return view.parent.label;
}

test('a key of the keyboard is as good as a tap on what a guide points at', async () => {
  await play();
  guides.active(2);
  expect(pointedAt()).toBe('hudLayer');
  (uim.getUI(SCREEN) as Screen).btn_bag.emit(BY_KEY);
  expect(pointedAt()).toBe('');
});

test('a guide follows the player from the main screen into a window, and then his task goes on', async () => {
  await play();
  const go = vi.spyOn(gd.questing, 'gotask').mockImplementation(() => {});
  gd.task.currentMainTask = { ...accepted, type: 1, goalDataList: [] };
  gd.task.sendNotif(125, accepted);
  expect([guides.nowType, pointedAt()]).toEqual([7, 'hudLayer']);
  // Whatever opens the window, it is open; closed again, its button is shown again.
  game.open(BAG);
  game.stage.step(200);
  expect(pointedAt()).toBe('popLayer');
  uim.hide(BAG);
  game.stage.step(200);
  expect(pointedAt()).toBe('hudLayer');

  game.tap((uim.getUI(SCREEN) as Screen).btn_bag);
  game.stage.step(200);
  const { btn_use } = (uim.getUI(BAG) as Bag).cells;
  game.tap(btn_use);
  expect([guides.nowType, go.mock.calls.length]).toEqual([7, 0]);
  game.tap(btn_use);
  expect([guides.nowType, pointedAt(), uim.getUI(BAG)]).toEqual([0, '', null]);
  expect(go).toHaveBeenCalledOnce();
  // Its only start is used up.
  gd.task.sendNotif(125, accepted);
  expect(guides.nowType).toBe(0);
});

test('a guide goes on after what is done, begins anew when it is through, and starts no more often than it may', async () => {
  await play();
  const { btn_bag } = uim.getUI(SCREEN) as Screen;
  const guide = guides.guideDic[8]!;
  guides.active(8);
  game.tap(btn_bag);
  expect([guides.nowType, guide._curStep]).toEqual([0, 0]);
  guides.active(8);
  expect([guides.nowType, guide._curStep]).toEqual([8, 1]);
  game.tap(btn_bag);
  expect([guides.nowType, guide._curStep]).toEqual([0, 0]);
  guides.active(8);
  expect(guides.nowType).toBe(0);
  expect(console.log).toHaveBeenLastCalledWith('guide:8触发次数为2超过2,触发失败');
});

test('arrows in a window go and come back with it', async () => {
  await play();
  guides.active(10);
  const seen = [true, false, true].map((open) => {
    if (open) game.open(BAG);
    else uim.hide(BAG);
    game.stage.step(200);
    return pointedAt();
  });
  expect(seen).toEqual(['popLayer', '', 'popLayer']);
});

test('of the tooltips only that of the item which a guide means counts; its text stays free', async () => {
  await play();
  game.open(BAG);
  guides.active(14);
  const at = (itemId: number): string => {
    const tip = Object.assign(new Group(), { data: { itemId }, btn_sure: button() });
    tip.addChild(tip.btn_sure).y = 200;
    TipsManager.Instance.current = uim.layers.tipLayer.addChild(tip) as never;
    game.stage.step(200);
    return pointedAt();
  };
  expect([at(PILL + 1), at(PILL)]).toEqual(['popLayer', 'tipLayer']);
  expect(ArrowsFactory.ins['view']!['grp_point'].y).toBeGreaterThan(200);
  expect(at(PILL + 1)).toBe('popLayer');
  TipsManager.Instance.current = undefined;
});

test('on another page of the window the arrows lead back by its tab', async () => {
  await play();
  const { radioList } = game.open<Pet>(PET);
  const point = vi.spyOn(ArrowsFactory.ins, 'point');
  guides.active(12);
  expect(point.mock.lastCall?.[0]).toBe(radioList!.tabOf(1));
  game.tap(radioList!.tabOf(1)!);
  game.stage.step(200);
  expect(point.mock.lastCall?.[0]).toBe(((uim.getUI(PET) as Pet).page as GrowthPage).btn);
});

test('the arrows scroll to what a list hides, and go when the player scrolls away from it', async () => {
  await play();
  const { scroller } = game.open<ListWindow>(LIST);
  game.stage.settle();
  guides.active(13);
  expect([scroller.scrollV > 0, pointedAt()]).toEqual([true, 'popLayer']);
  scroller.scrollTo({ v: 0 });
  game.stage.step(200);
  expect([scroller.scrollV, pointedAt()]).toEqual([0, '']);
});

test('what is ticked already needs no tap', async () => {
  await play();
  game.open(BAG);
  const steps = [false, true].map((ticked) => {
    (uim.getUI(BAG) as Bag).cb_all.selected = ticked;
    guides.cancelNowGuide();
    guides.active(11);
    return guides.guideDic[11]!._curStep;
  });
  expect(steps).toEqual([0, 1]);
});

test('tasks start their guides by layout, count and settings; windows always may', async () => {
  const finished = { id: 4, state: TaskState.Finish };
  await play();
  gd.task.sendNotif(125, { id: 3, state: TaskState.Finish });
  expect(guides.nowType).toBe(0);
  gd.task.sendNotif(125, accepted);
  expect(guides.nowType).toBe(7);
  // What it has shown is done.
  gd.task.sendNotif(125, { id: 3, state: TaskState.Finish });
  expect(guides.nowType).toBe(0);
  // The tasks of a setting start theirs whatever the count, and end the one before for good.
  gd.task.sendNotif(125, finished);
  expect(guides.nowType).toBe(9);
  guides.active(7);
  expect(guides.nowType).toBe(0);
  vi.stubGlobal('js_gameVars', { guide: 1 });
  guides.cancelNowGuide();
  gd.task.sendNotif(125, finished);
  expect(guides.nowType).toBe(0);
  guides.active(9);
  expect(guides.nowType).toBe(9);
  vi.unstubAllGlobals();
  for (const level of [59, 60]) game.receive(8004, { level, levelParam: 0 });
  expect(guides.nowType).toBe(300);
  game.end();

  await play(true);
  const desktop = new GuideManager();
  desktop.init();
  gd.task.sendNotif(125, finished);
  expect([guides.nowType, desktop.nowType]).toEqual([9, 0]);
  // A control that nobody touches for a minute is given up.
  game.stage.step(61_000);
  expect([guides.nowType, pointedAt()]).toEqual([0, '']);
});

test('whoever stands idle on a low level is shown the way again', async () => {
  await play();
  const hero = { stateTime: 0 };
  install({ emIns: { firstPlayer: hero } as never });
  gd.task.currentMainTask = { ...accepted, type: 1, goalDataList: [] };
  const guideAfter = (stateTime: number, level: number): number => {
    Object.assign(hero, { stateTime });
    gd.player.level = level;
    game.stage.step(1100);
    return guides.nowType;
  };
  expect(guideAfter(5000, 1)).toBe(0);
  expect(guideAfter(25_000, 1)).toBe(2);
  game.stage.step(61_000);
  expect(guideAfter(90_000, 1)).toBe(2);
  expect(guideAfter(100, 1)).toBe(0);
  expect(guideAfter(25_000, 40)).toBe(0);
  game.open(BAG);
  expect(guideAfter(25_000, 1)).toBe(0);
  uim.hide(BAG);
  expect(guideAfter(26_000, 1)).toBe(0);
  game.stage.step(20_000);
  expect(guideAfter(46_000, 1)).toBe(2);
});

test.each([{ mobile: false }, { mobile: true }])(
  'the guides of the game find their controls: $mobile',
  async ({ mobile }) => {
    game = await startGame({ tables: buildTables(readTables(), []), mobile });
    const lid = Long.fromNumber(1);
    const dress = Object.values(cm.huishou).map((kinds) => kinds[1]?.id)[0]!;
    gd.task.currentMainTask = { ...accepted, type: 1, goalDataList: [] };
    const { handyKeys, mSkillHandDic } = gd.shortcuts;
    for (const key of [...handyKeys, ...Object.values(mSkillHandDic)])
      Object.assign(key, { type: 1, param: 1 });
    for (const { id, layout, window, control } of Object.values(cm.guideStepCfg)) {
      if (layout === (mobile ? 1 : 2)) continue;
      // Windows of earlier steps may have filled the bag their way.
      for (const [i, itemId] of [303, dress].entries())
        gd.bag.bagDic[i] = { itemId, lid, gridIndex: i, itemCount: 1, config: cm.item[itemId] } as never;
      if (window === TOOLTIP) openCellTip(gd.bag.bagDic[0] as never, { x: 0, xx: 0, yy: 0 }, Mode.bag);
      else if (uim.has(window)) game.open(window);
      else continue;
      const isThere = (): boolean => !!findControl(window, control);
      const found = isThere() || looksOf(game, window).some(({ open }) => open() && isThere());
      expect(found, `step ${id}`).toBe(true);
    }
  },
);
