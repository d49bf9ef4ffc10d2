/*
 * Plays through the windows of the pet's companions and of holy gear in a simulated game with
 * small tables of its own. Each test fills the bag, feeds in server messages, taps real buttons
 * and compares the messages sent and the notices raised. The log of sent messages is emptied when
 * it is read, so each check sees just what happened since the one before.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import type { HolyGearPage } from '../gear/HolyGearPage';
import type { ShenZhuangRecyclePanel } from '../gear/ShenZhuangRecyclePanel';
import type { CosplayPop2 } from './CosplayPop2';
import type { DevourPage } from './DevourPage';
import { type FurnacePage, stageClaim } from './FurnacePage';
import type { GeneralPage } from './GeneralPage';

const [FOOD, SADDLE, SHOE, SOUL, CROWN, CAPE] = [61, 62, 63, 64, 71, 72];
/**
 * The id doubles as level and shown level, so a stage can be named by one number in the tests
 * below.
 */
const stage = (id: number, reward: string, nextRewardid: number) => ({
  id,
  level: id,
  showlevel: id,
  reward,
  nextRewardid,
});
const holy = (slot: number, grade: number) => ({ 1: 2, 4: grade, 12: '1#5', 19: 'x', 23: slot });
const tables = {
  item: {
    ...Object.fromEntries([FOOD, SADDLE, SHOE, SOUL].map((id) => [id, { 1: 3, 2: `物${id}`, 19: 'x' }])),
    [CROWN]: holy(904, 2),
    [CAPE]: holy(902, 1),
  },
  mochong: {
    1: { 0: { id: 9, level: 0, next: 10 }, 1: { id: 10, level: 1, rank: 1, needItem: `${FOOD}#2`, next: 0 } },
  },
  mochongtunshi: { 0: { id: 0, level: 0, nextid: 1, costExp: 40 }, 1: { id: 1, level: 1, nextid: 0 } },
  mochongtunshicailiao: {
    [SADDLE]: { itemId: SADDLE, name: '鞍', exp: 10 },
    [SHOE]: { itemId: SHOE, name: '铁', exp: 25 },
  },
  lianyaohu: { 1: stage(1, '', 2), 2: stage(2, `${FOOD}#1`, 3), 3: stage(3, `${FOOD}#2`, 0) },
  lianyaohu_item: { [SOUL]: { id: SOUL, itemId: SOUL } },
};

let game: Game;
// Each test starts a game of its own, so bag, notices and server state do not carry over.
beforeEach(async () => {
  game = await startGame({ tables });
});
afterEach(() => game.end());
const open = <Page>(page: number): Page => {
  const window = game.open<CosplayPop2>(555, { data: null, args: [page] });
  // Throws away what opening the window sent, so that tests see their own messages alone.
  game.sent();
  return window.page as Page;
};
/**
 * Level 0 sends an empty list, meaning no general yet. Level 1 sends cfgId 10, the id of the level
 * 1 row in the tables above.
 */
const general = (level: number, exp = 0, tunShiCfgId = 0) =>
  game.receive(274001, {
    moChongBeanList: level ? [{ type: 1, cfgId: 9 + level, spSkillList: [] }] : [],
    tunShiCfgId,
    exp: Long.fromNumber(exp),
    moChongItemAttrBean: [],
    moChongJiChengBean: [],
  });

it('activates the general once its food is held', () => {
  general(0);
  const { step } = open<GeneralPage>(0);
  game.tap(step.deal.btn);
  expect([step.deal.btn.label, game.sent(), game.data.notices]).toEqual(['激活', [], ['消耗材料不足']]);
  // Two pieces are just what the level 1 row asks for, so the same button now sends instead of
  // refusing.
  fillBag({ itemId: FOOD, count: 2 });
  game.stage.settle();
  game.tap(step.deal.btn);
  expect(game.sent()).toEqual([[274003, 1]]);
  // Row 10 has next: 0, so the general is at its highest level.
  general(1);
  expect(step.txt_closed.text).toBe('已满级');
});

it('devours only what completes a level by itself, and never what was taken out', () => {
  fillBag({ itemId: SADDLE, count: 2 }, { itemId: SHOE, count: 1 });
  // The level needs 40 and 30 are already there, so 10 more would complete it.
  general(0, 30);
  gd.setting.settingDic = { [SHOE]: { state: true } } as never;
  const page = open<DevourPage>(1);
  game.tap(page.panel.deal.btn);
  expect(game.data.notices).toEqual(['经验值不足']);
  game.tap(page.panel.list.rowOf(0)!);
  game.tap(page.panel.deal.btn);
  // One message in total shows that the first press sent nothing; the second carries the ids of
  // two pieces.
  expect(game.sent().map(([id, lids]) => [id, (lids as unknown[]).length])).toEqual([[274004, 2]]);
  game.tap(page.panel.list.rowOf(1)!);
  gd.player.sendNotif(171, SADDLE);
  game.stage.settle();
  game.tap(page.panel.deal.btn);
  // The last press sends nothing and adds a second notice.
  expect([game.sent(), game.data.notices.length]).toEqual([[], 2]);
  // Row 1 of the devouring table has nextid 0, so the step reads as complete and the button goes
  // away.
  general(0, 0, 1);
  game.stage.settle();
  expect([page.step.txt_next.text, page.panel.deal.visible]).toEqual(['已满级', false]);
});

it('leads a soul through the furnace, and keeps the one that is being chosen', () => {
  // End times are in seconds while servertime is in milliseconds. In tell(), a wait of 60 is a
  // soul still in work, and -1 is one that is done.
  const now = () => Math.ceil(gd.serv.servertime / 1000);
  const tell = (itemId: number, wait: number, reward: object[] = []) =>
    game.receive(287002, {
      lianYaoHu: 2,
      lianYaoHuPrivilege: 0,
      LianYaoHuBean: [{ lianYaoHuIndex: 1, itemId, endTime: now() + wait, reward }],
      levelReward: [],
    });
  tell(0, 0);
  const page = open<FurnacePage>(2);
  const press = () => {
    game.stage.step(400);
    game.tap(slot().btn);
  };
  // The row is looked up on each use, so a tap goes to the slot as it stands after the latest
  // message.
  const slot = () =>
    page.slots.rowOf(0) as never as Record<'btn' | 'btn_add', never> & { souls: typeof page.slots };
  game.tap(slot().btn_add);
  expect(game.data.notices).toEqual(['还没有妖魂']);
  fillBag(SOUL);
  game.stage.settle();
  game.tap(slot().btn_add);
  game.tap(slot().souls.rowOf(0)!);
  // The server repeats the empty state between choosing and pressing. The chosen soul has to
  // survive it, or the press would have nothing to send.
  tell(0, 0);
  press();
  expect(game.sent()[0]?.[0]).toBe(287003);
  tell(SOUL, 60);
  press();
  expect(game.data.notices.at(-1)).toBe('尚未祭炼完成');
  tell(SOUL, -1);
  // A finished soul without a reward sends 287004; once the reward is known, the next press sends
  // 287007. The press at 60 seconds left just a notice, so it adds nothing to the list.
  press();
  tell(SOUL, -1, [{ key: FOOD, value: 3 }]);
  press();
  expect(game.sent().map(([id]) => id)).toEqual([287004, 287007]);
});

// Level 1 has yet to reach stage 2, and level 2 has reached it. At level 3 with stage 2 taken the
// claim moves on to stage 3, and with both taken nothing is left.
it.each([
  [1, [], ['2阶领取', 'ahead']],
  [2, [], ['2阶领取', 'ready']],
  [3, [2], ['3阶领取', 'ready']],
  [3, [2, 3], ['已满级', 'claimed']],
])('offers the reward of the next stage: level %i, taken %j', (lianYaoHu, levelReward, expected) => {
  // No window is needed here, as stageClaim works from the registry data.
  gd.lianyaohuData.updateLianYaoHuData({ lianYaoHu, lianYaoHuPrivilege: 0, LianYaoHuBean: [], levelReward });
  const { title, state } = stageClaim()!;
  expect([title, state]).toEqual(expected);
});

it('wears a holy piece in the set that is chosen, and recycles by grade, after a question for what is of use', () => {
  fillBag(CROWN, CAPE);
  const page = open<HolyGearPage>(3);
  expect(page.isLit(page.btn_wear)).toBe(true);
  game.tap(page.sets.rowOf(3)!);
  game.tap(page.bag.rowOf(0)!);
  game.tap(page.btn_wear);
  expect(game.sent()[0]?.[3]).toBe(922);

  const window = game.open<ShenZhuangRecyclePanel>(568);
  game.tap((window.list.rowOf(1) as unknown as { cb_tick: never }).cb_tick);
  // Row 1 is the second box, hence the second flag in the setting that is sent.
  expect(game.sent().at(-1)).toEqual([8082, 200, '0#1#0#0#0#0#']);
  // The set that is worn lacks this piece.
  game.tap(window.panel.deal.btn);
  // Nothing may leave before the question is answered. After that just one of the two pieces goes,
  // the one of the ticked grade.
  expect(game.sent()).toEqual([]);
  game.agree();
  expect(game.sent().map(([id, lids]) => [id, (lids as unknown[]).length])).toEqual([[10007, 1]]);
});
