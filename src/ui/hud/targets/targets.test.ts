/*
 * Drives the target panel, window 199, in a simulated game and reads back what its views show.
 * Each test builds its own tables-backed game, wraps a bare record with `entity` and passes it as
 * the window's data, which decides whether a player or a boss view comes up. Later changes reach
 * the open views through notifications, taps or steps of the stage's time. The last test opens no
 * window and calls `heroBuffs` directly.
 */
import { expect, test } from 'vitest';
import { startGame } from '../../../../tests/harness/game';
import { textFaults } from '../../../../tests/harness/player';
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { gd, install, ncm } from '#registry';
import { MonsterObject } from '#scene/record/MonsterObject';
import { PlayerObject } from '#scene/record/PlayerObject';
import { heroBuffs } from '../units/heroBuffs';
import type { BloodMainView } from './BloodMainView';
import type { BossBloodView } from './BossBloodView';
import { BuffSource } from './buffSource';
import { type H5BuffInfoDialog } from './H5BuffInfoDialog';
import type { PlayerBloodView } from './PlayerBloodView';

/**
 * Buff 6 is the one marked `notShow`, so a list that holds it has failed to filter.
 */
const buffs = Object.fromEntries(
  [1, 2, 3, 4, 5, 6].map((id) => [id, { id, icon: '', notShow: id === 6 ? 1 : 0 }]),
);
const tables = { map: { 1: { id: 1 }, 2: { id: 2, cls: 57 }, 121249: { id: 121249 } }, buff: buffs };

/**
 * Keyed by its id, so several can be spread into one list, as in `{ ...running(1), ...running(2)
 * }`.
 */
const running = (id: number) => ({
  [id]: {
    entityId: Long.Zero,
    id: Long.fromNumber(id),
    buffId: id,
    endTime: 900,
    cdTime: 0,
    param: '',
    specialParam: 0,
  },
});

/** An entity as the panels see it. */
function entity<T extends PlayerObject | MonsterObject>(object: T, fields: object) {
  // Health of 1 in 3 doesn't divide evenly, which tells the two ways of rounding apart: 33% for a
  // player, 34% for a boss. `fields` comes last and may override any of it.
  Object.assign(object, { uid: '7', id: Long.fromNumber(7), truehp: 1, maxHp: 3 }, fields);
  const kind = object instanceof PlayerObject ? 'playerObject' : 'monsterObject';
  return { uid: object.uid, realUid: object.id, gameObject: object, [kind]: object };
}

test('a chosen player: health, listed buffs, and what can be done with him', async () => {
  const game = await startGame({ tables });
  gd.map.curMapId = 1;
  const arpgBuffList = { ...running(1), ...running(2), ...running(6) };
  // Buff 6 is in both the timed and the lasting list, yet must appear from neither: 1, 2, 6 and 3,
  // 6 give 1, 2, 3.
  const player = entity(new PlayerObject(), { name: '阿福', arpgBuffList, foreverBuffer: [3, 6] });
  install({ emIns: { getEntity: () => undefined } as never });
  const host = game.open<BloodMainView>(199, { data: player as never, args: [] });
  const view = host.ui as PlayerBloodView;
  expect([view.txt_name.text, view.bar_blood.labelFunction(0, 0)]).toEqual(['阿福', '33%']);
  expect(view.buffGro.buffs.map(({ buffId }) => buffId)).toEqual([1, 2, 3]);
  game.tap(view.p_group);
  // The result is dropped on purpose: what was sent so far must not count in the next check.
  game.sent();
  // He has left the scene.
  game.tap(view.btn_zu);
  expect(game.sent()).toEqual([]);
  install({ emIns: { getEntity: () => player } as never });
  game.tap(view.btn_zu);
  // The group remembers the `Long` id, not the text `uid` by which entities are looked up.
  expect([game.sent(), gd.group.fromId]).toEqual([[[17004]], player.realUid]);
  gd.map.curMapId = 2;
  game.tap(view.btn_cha);
  expect(game.data.notices).toEqual(['当前地图无法使用']);
  gd.map.curMapId = 121249;
  // Choosing him again makes the view read the new map, where his name is masked and a tap brings
  // no buttons.
  view.setselect(player as never);
  game.tap(view.p_group);
  expect([view.txt_name.text, view.grp_btns.visible]).toEqual(['神秘玩家', false]);
  game.end();
});

test('a boss: its percents are rounded up, and an open list of buffs follows only its own target', async () => {
  const game = await startGame({ tables });
  gd.map.curMapId = 1;
  // With server time at zero, `nextRecoverHpTime: 30` means 30 seconds from now.
  gd.serv.servertime = 0;
  const config = { type: 4, name: '獠牙大王', buff: '4', fightRec: '2#10', bossDrop: 0, showLevel: 9 };
  const monster = new MonsterObject();
  const boss = entity(monster, { config, arpgBuffList: running(1), nextRecoverHpTime: 30 });
  const host = game.open<BloodMainView>(199, { data: boss as never, args: [] });
  const view = host.ui as BossBloodView;
  const { bar_blood: bar, remind_grp: reminder } = view;
  expect([bar.labelFunction(0, 0), bar.value, reminder.visible]).toEqual(['34%', 1, false]);
  // He will heal in 30 seconds, and tells so in the last ten.
  game.stage.step(21_000);
  // 30 seconds less the 21 that passed leave 9, within the last ten.
  expect([view.remind_grp.visible, view.txt_remind.text]).toEqual([true, '首领将在00:09后恢复生命']);
  game.tap(view.buffGro);
  const list = game.uim.getUI(718) as H5BuffInfoDialog;
  // The record changes before the notification, since the open list reads its buffs from there.
  monster.arpgBuffList = { ...running(1), ...running(2) };
  gd.arpgInst.sendNotif(262, { entity: boss, id: 2, buffId: 2 });
  expect([list.from, list.list.dataProvider?.length]).toEqual([BuffSource.MONSTER, 2]);
  list.updateInfo([]);
  // Emptied and turned to another source, the list must stay at 0 when the same notification comes
  // again; a refill would show as 2.
  list.from = BuffSource.SELF;
  gd.arpgInst.sendNotif(262, { entity: boss, id: 2, buffId: 2 });
  expect(list.list.dataProvider?.length).toBe(0);
  game.end();
});

test('the names of a boss and of his owner have room beside each other on a narrow phone', async () => {
  const size = { width: 996, height: 560 };
  const game = await startGame({ tables, mobile: true, ...size });
  const config = { type: 4, name: '獠牙大王', showLevel: 32 };
  const data = entity(new MonsterObject(), { config }) as never;
  const { ui } = game.open<BloodMainView>(199, { data, args: [] });
  const view = ui as BossBloodView;
  // The middle of the name on the stage, less the view's own offset; the check at the end takes
  // off the parent's too.
  const middle = () => view.txt_name.toGlobal({ x: view.txt_name.width / 2, y: 0 }).x - view.x;
  // The short name returns after the long one, to prove that the layout also goes back.
  for (const name of ['试剑', '一二三四五六七八', '试剑']) {
    gd.arpgInst.ownerDic['7'] = { name } as never;
    gd.arpgInst.sendNotif(222);
    game.stage.step(700);
    expect(textFaults(view, size), name).toEqual([]);
  }
  // With no decimals asked for, less than half a pixel of difference passes.
  expect(middle() - view.parent!.x).toBeCloseTo(view.width / 2, 0);
  game.end();
});

test('the time of a battle stands below the target that a phone shows', async () => {
  const game = await startGame({ tables, mobile: true, width: 996, height: 560 });
  ncm.showBiqiTime(Math.ceil(serverNow() / 1000) + 900);
  // The time was added last, so it is the last child of its layer; it has to be picked before
  // anything else joins.
  const time = game.uim.layer(995).children.at(-1)!;
  const before = time.y;
  const data = entity(new PlayerObject(), { name: '阿福', arpgBuffList: running(1) }) as never;
  const { ui } = game.open<BloodMainView>(199, { data, args: [] });
  // The buttons make the view taller, so the time has to clear them as well.
  (ui as PlayerBloodView).grp_btns.visible = true;
  game.stage.step(1000);
  expect(time.y).toBeGreaterThan(ui!.getBounds().bottom);
  game.uim.hide(199);
  game.stage.step(1000);
  expect(time.y).toBe(before);
  game.end();
});

test("a buff in both of the hero's lists shows once", async () => {
  const game = await startGame({ tables });
  const hero = entity(new PlayerObject(), { arpgBuffList: { ...running(1), ...running(2) } });
  install({ emIns: { firstPlayer: hero } as never });
  gd.times.spBuff = running(1) as never;
  // Buff 1 has the same id in both lists and is merged; entries without a `buffId` would drop out
  // here.
  expect(heroBuffs().flatMap(({ buffId }) => buffId ?? [])).toEqual([1, 2]);
  game.end();
});
