/*
 * Plays alerts and notices through a whole started game: real taps, the escape key and server
 * messages go in, and what stands on the layers or reaches a callback is compared. Time moves only
 * when a test steps the stage, so each wait is an exact number of milliseconds. Alerts are looked
 * for on layer 2001, while notices spread over the desktop layer and several numbered ones,
 * depending on what is open and what the player did last.
 */
import { Rectangle } from 'pixi.js';
import { beforeEach, expect, test } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { CallBack3 } from '#logic/CallBack';
import { Label } from '#platform/ui/Label';
import { Rect } from '#platform/ui/Rect';
import { onTap } from '#platform/ui/touch';
import { gd, ncm, uim } from '#registry';
import { EntityInfo } from '#scene/entity/EntityInfo';
import { ArrowsFactory } from '#shell/guide/ArrowsFactory';
import { BattleClock } from '../notices/BattleClock';
import { AlertDialog } from './AlertDialog';
import { escape } from '../manager/escapeKey';
import { AlertDlgManager } from './AlertDlgManager';

/**
 * The words of both buttons share one string, split at `#`, cancel first. The places {0} and {1}
 * are filled from the list given to `showAlertById`, so [3, '剑'] reads 真的要丢掉3个剑吗？
 */
const tipsBox = {
  6: {
    title: '提示',
    text: '真的要丢掉{0}个{1}吗？',
    buttons: '取消#确定',
    close: 1,
    select: 1,
    selectText: '不再提示',
  },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables: { tipsBox } });
  // Vitest runs the function returned here after each test, so every test ends its own game.
  return () => game.end();
});

test('an alert closes first and answers then', () => {
  const answers: unknown[] = [];
  // The answer comes first and the callback's own argument after it. Whether an alert is open is
  // read inside the callback: false there shows that the alert had left the manager before it
  // answered.
  const callback = new CallBack3(
    (answer, name) => void answers.push([answer, name, AlertDlgManager.Instance.open]),
    null,
    ['剑'],
  );
  const ask = () => AlertDialog.showAlertById(6, callback, [3, '剑']);
  const alert = ask();
  expect([alert.txt_text.text, alert.btn_cancel.label, alert.cb_select.label]).toEqual([
    '真的要丢掉3个剑吗？',
    '取消',
    '不再提示',
  ]);
  game.tap(alert.btn_cancel);
  let next = ask();
  game.tap(next.cb_select);
  game.tap(next.btn_agree);
  next = ask();
  game.tap(next.closeBtn);
  // The fourth alert is tapped beside its window at once, which must not count, so there are still
  // three answers. After 500 ms the same tap closes it and gives the fourth, CLOSE.
  ask();
  // The second half of a double tap closes nothing.
  game.tap({ x: 10, y: 10 });
  expect(answers).toHaveLength(3);
  game.stage.step(500);
  game.tap({ x: 10, y: 10 });
  const { CANCEL, AGREE_SELECT, CLOSE } = AlertDialog;
  expect(answers).toEqual([CANCEL, AGREE_SELECT, CLOSE, CLOSE].map((answer) => [answer, '剑', false]));
});

test('the second half of a double tap on an answer touches no window behind', () => {
  const behind = uim.layers.popLayer.addChild(new Rect());
  behind.setSize(uim.stageWidth, uim.stageHeight);
  let taps = 0;
  onTap(behind, () => taps++);
  const { btn_agree } = AlertDialog.showAlertById(6);
  // Taken before the first tap, since the button is gone from the stage afterwards.
  const place = btn_agree.toGlobal({ x: 5, y: 5 });
  // The first tap answers the alert, the second comes in the same moment and is swallowed, and the
  // third, 500 ms later, reaches the window behind: one tap counted.
  for (const wait of [0, 0, 500]) {
    game.stage.step(wait);
    game.tap(place);
  }
  expect(taps).toBe(1);
});

test('a single button agrees, and all alerts can be closed without an answer', () => {
  const answers: number[] = [];
  const ask = () =>
    AlertDialog.showAlert('好了', '', ['确定'], new CallBack3((answer) => void answers.push(answer)));
  const alert = ask();
  game.stage.settle();
  expect(alert.btn_cancel.visible).toBe(false);
  game.tap(alert.btn_agree);
  ask();
  ask();
  // Two alerts are open here. Both must vanish from the layer while the answers still hold just
  // the AGREE of the first.
  AlertDlgManager.Instance.destroy();
  expect([answers, uim.layer(2001).children.length]).toEqual([[AlertDialog.AGREE], 0]);
});

test('the escape key closes a question, unless it has to be answered', () => {
  const answers: number[] = [];
  const ask = (stays: boolean) => {
    const callback = new CallBack3((answer) => void answers.push(answer));
    AlertDialog.showAlert('去充值吗？', '', ['取消', '确定'], callback, false, true, false, '', 0, stays);
    escape();
    return uim.layer(2001).children.length;
  };
  // The entries run in order: the first question closes and leaves 0 alerts, the second stays and
  // leaves 1. Only the first has answered by then.
  expect([ask(false), ask(true), answers]).toEqual([0, 1, [AlertDialog.CLOSE]]);
  AlertDlgManager.Instance.destroy();
});

test('notices come one after the other and go by themselves', () => {
  ncm.show(Array.from({ length: 7 }, (_, i) => `获得 止血散*${i}`));
  // Each child of the layer is a list of notices, so the texts are counted one level deeper.
  const texts = () => uim.layers.hudLayer.children.flatMap((list) => list.children).length;
  game.stage.step(100);
  expect(texts()).toBe(1);
  game.stage.step(2000);
  expect(texts()).toBe(5);
  game.stage.step(8000);
  expect(texts()).toBe(0);

  ncm.showBiqiTime(100);
  // Fetched before the notification, because afterwards the layer no longer holds it; a null
  // parent then proves that it was taken off.
  const clock = uim.layer(995).children.at(-1);
  gd.arpgInst.sendNotif(228);
  expect([clock instanceof BattleClock, clock?.parent]).toEqual([true, null]);
});

test('over a window only what the player has just won there is told, beside its title', () => {
  const [RULES, GAINS] = [749, 859];
  const window = game.open(RULES);
  // In the first round the player taps the window just before the gain, in the second he doesn't.
  // The 5000 ms at the start of each round let the earlier notice and the earlier tap grow old, or
  // the second round would find what the first left behind.
  const places = [true, false].map((asked) => {
    game.stage.step(5000);
    if (asked) game.tap(window);
    ncm.show('获得 止血散*1');
    game.stage.step(100);
    return uim.layer(GAINS).children.some((list) => textsOf(list).includes('获得 止血散*1'));
  });
  expect(places).toEqual([true, false]);
});

test('the arrow of a guide moves nothing that is told beside the title of its window', () => {
  const [RULES, GAINS] = [749, 859];
  const window = game.open(RULES);
  // The arrow is put on the window before the notice comes, so a list placed wrongly because of it
  // would fail the comparison of `x` below.
  ArrowsFactory.ins.point(window, window, false);
  game.stage.step(5000);
  game.tap(window);
  ncm.show('获得 止血散*1');
  game.stage.step(100);
  const list = uim.layer(GAINS).children.find((view) => textsOf(view).includes('获得 止血散*1'));
  expect(list?.x).toBeGreaterThan(window.x);
  ArrowsFactory.ins.dispose();
});

test('what the hero has done is not told over the window in which his player reads', () => {
  const RULES = 749;
  const inMiddle = () => textsOf(uim.layer(995)).includes('采集完成');
  // The same deed is told twice, first on the bare desktop and then with a window open. It has to
  // change from layer 995 to the desktop layer, not show in both.
  const told = [false, true].map((reads) => {
    if (reads) game.open(RULES);
    game.stage.step(5000);
    ncm.showDeed('采集完成', 0xffffff);
    game.stage.step(100);
    return [inMiddle(), textsOf(uim.layers.hudLayer).includes('采集完成')];
  });
  expect(told).toEqual([
    [true, false],
    [false, true],
  ]);
});

test('what is told on the desktop leaves the hero and his name free', () => {
  // The space kept free spans x 610 to 670 and y 250 to 400, centred across a stage 1280 wide.
  const hero = new Rectangle(610, 250, 60, 150);
  ncm.show('王者特权的试用到期了，想留着它可以去会员页激活');
  ncm.showAnnounce3('新功能开放：装扮、排行');
  game.stage.step(1000);
  const lines = [uim.layers.hudLayer, uim.layer(995)].map((layer) => layer.children.at(-1)!);
  // Makes sure that both lines hold a text first; an empty list would overlap nothing and pass the
  // check below for no reason.
  expect(lines.map((list) => textsOf(list).length)).toEqual([1, 1]);
  for (const list of lines) expect(list.getBounds().rectangle.intersects(hero)).toBe(false);
});

test('the same mistake is told once while it can be read', () => {
  const told = () => textsOf(uim.layer(995)).length;
  for (let taps = 0; taps < 5; taps++) ncm.err('附近没有可以攻击的目标');
  game.stage.step(1000);
  expect(told()).toBe(1);
  // Another mistake comes in between, so the first one is told again although its earlier line
  // still stands: 1 + 2 = 3 lines.
  ncm.err('内力不足');
  ncm.err('附近没有可以攻击的目标');
  game.stage.step(1000);
  expect(told()).toBe(3);
  game.stage.step(3000);
  // What takes longer to read stands longer.
  for (const text of ['清风寨向你们宣战了，一小时内相斗不加罪恶值', '内力不足']) ncm.err(text);
  // Both were told together, yet after 2300 ms the short one has gone and the long one still
  // stands.
  game.stage.step(2300);
  expect(textsOf(uim.layer(995))).toEqual([expect.stringContaining('宣战')]);
});

test('words without end take no time, and leave the buttons on the stage', () => {
  const endless = '长'.repeat(100_000);
  // Real time, not the game's clock: laying out and drawing 100,000 characters in several places
  // has to fit into three seconds, the picture taken at the end included.
  const start = performance.now();
  game.receive(7002, endless);
  game.receive(7004, endless);
  const alert = uim.layer(2001).children.at(-1) as AlertDialog;
  expect(alert.btn_agree.getGlobalPosition().y).toBeLessThan(720);
  const name = new EntityInfo();
  name.showLines([{ text: endless, colour: 0xffffff }]);
  expect(new Label(endless).width).toBeLessThan(5000);
  game.stage.png();
  expect(performance.now() - start).toBeLessThan(3000);
});

test('what is wrong with a thing is told where the mouse is, inside the stage', () => {
  const layer = uim.layer(803);
  // One point has room on all sides, the other lies in the top right corner. There the text must
  // still span x = 1279 without passing 1280, and can't stand above y = 5, so its lower edge may
  // lie up to 60 pixels from the mouse.
  for (const [x, y] of [
    [600, 300],
    [1279, 5],
  ] as const) {
    game.stage.move({ x, y });
    ncm.errAtPointer('职业不符合！');
    const { left, right, top, bottom } = layer.children.at(-1)!.getBounds();
    expect([left <= x && x <= right, right <= 1280, top >= 0, Math.abs(y - bottom) < 60]).toEqual(
      Array(4).fill(true),
    );
  }
  game.stage.step(2000);
  expect(layer.children).toHaveLength(0);
});
