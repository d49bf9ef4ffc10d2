/*
 * Runs a game against a fake server line and a clock stepped by hand, to check what the shell does
 * when the connection is lost, falls silent or comes back, when the page is hidden, and when
 * drawing is slow. Tests cut or reopen the line, step just short of a time limit and then past it,
 * tap the alert, and read the calls, messages, notices and reloads that result. The managers are
 * shared between tests, so the setup resets the line and makes a fresh shell, and the teardown
 * takes that shell off the event centre.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { IReceiveHandler } from '#net/Connection';
import { NetManager } from '#net/NetManager';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { gd, install } from '#registry';
import { AlertDlgManager } from '#ui/framework/alerts/AlertDlgManager';
import type { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { type Game, startGame } from '../../tests/harness/game';
import { ShellEvent } from './ConnectionGuard';
import { GameState, type GameStateId, GameStateManager } from './states/GameStateManager';
import { VornGame } from './VornGame';
import { lose, wayBack } from './WayBack';

/** A line to a server that can be cut. */
const line = {
  isOpen: true,
  opened: [] as string[],
  handler: undefined as IReceiveHandler | undefined,
  setHandler: (handler: IReceiveHandler) => void (line.handler = handler),
  connect: (host: string, port: number) => void line.opened.push(`${host}:${port}`),
  connected: () => line.isOpen,
  // Closes without telling the handler, so lose in WayBack has to raise Disconnected itself.
  disconnect: () => void (line.isOpen = false),
  sendData() {},
  // Reports the loss twice, as an error and as a disconnection. The shell keeps the alert timer it
  // started first, so the 3 seconds run from the first report.
  lose() {
    line.isOpen = false;
    line.handler?.connectError();
    line.handler?.disConnect();
  },
  comeBack() {
    line.isOpen = true;
    line.handler?.connected();
  },
};

let game: Game;
let shell: VornGame;
/** As in the game, after the controls, which leave the answers of a way back alone. */
let listen = (): void => {
  wayBack.listen();
  listen = () => {};
};
const reload = vi.fn();
const hero = Long.fromNumber(77);

beforeEach(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const tables = { tipsBox: { 85: { id: 85, text: '流畅模式？', buttons: '取消#确定' } } };
  game = await startGame({ tables, data: { player: { uid: hero } } });
  listen();
  Object.assign(line, { isOpen: true, opened: [] });
  NetManager.Instance.setConnection(line);
  Object.assign(gd.serv, { host: 's1.test', port: 9000, restartServer: false, reconnecting: false });
  // A host that reloads hears of it; browsers would load the page anew.
  reload.mockReset();
  vi.stubGlobal('window', { location: { reload } });
  vi.stubGlobal('js_gameVars', { username: 'ann' });
  // A new shell instead of the shared Instance starts with no alert, no timers and no counted
  // wishes to reconnect.
  shell = new VornGame();
  shell.open(game.stage.root);
  vi.spyOn(GameStateManager.Instance, 'id', 'get').mockReturnValue(GameState.Map);
});
afterEach(() => {
  gd.serv.stopHeartBeats();
  // The event centre outlives the test; a shell left on it would still react to the next test's
  // losses.
  for (const id of Object.values(ShellEvent)) GameEventCenter.Instance.removeListener(id, shell);
  game.end();
  vi.unstubAllGlobals();
});

const alert = (): AlertDialog | undefined =>
  [...AlertDlgManager.Instance['alerts']][0] as AlertDialog | undefined;
const wait = (seconds: number): void => game.stage.step(seconds * 1000);
/**
 * Reading what was sent also empties the list, so each call shows only what came since the last
 * one.
 */
const numbers = (): unknown[] => game.sent().map(([id]) => id);

test('a lost connection asks after 3 seconds, and counts as back when the hero has taken his role again', () => {
  line.lose();
  wait(2.9);
  expect(alert()).toBeUndefined();
  wait(0.2);
  expect(alert()?.txt_text.text).toBe('您已断开连接，是否重连!');
  game.tap(alert()!.btn_cancel);
  expect(line.opened).toEqual(['s1.test:9000']);
  game.sent();
  line.comeBack();
  expect([numbers(), shell.reconnectActivate]).toEqual([[1001], true]);
  game.receive(1007, { lastLoginUid: Long.Zero, randomRoleName: '', roles: [] });
  expect(game.sent()).toEqual([[1028, hero]]);
  // A request later than the last answer makes the shell warn, on return, that it may not have
  // been completed.
  NetManager.Instance.lastRequest = clock.now;
  game.receive(1029, 0);
  expect([numbers(), shell.reconnectActivate, gd.serv.reconnecting]).toEqual([[1008], false, false]);
  expect(game.data.notices).toEqual(['正在重新连接...', '断线前的操作可能没有完成，请留意']);
  // Longer than the 15 seconds of patience: the accepted role must have stopped that timer, or the
  // connection would be lost again here.
  wait(20);
  expect([alert(), reload.mock.calls.length]).toEqual([undefined, 0]);
});

test('a connection that comes back in time asks nothing, and one without an answer is lost again', () => {
  line.lose();
  wait(2);
  // Raised directly, without the login, this clears the alert timer after 2 of its 3 seconds.
  GameEventCenter.Instance.dispatcher(ShellEvent.Connected);
  wait(5);
  expect(alert()).toBeUndefined();

  line.lose();
  wait(3.1);
  game.tap(alert()!.btn_cancel);
  line.comeBack();
  // The login restarts the 15 seconds of patience. With no reply the loss comes at 15 and the
  // alert 3 seconds later, at 18: not yet after 14, but there after 19.
  wait(14);
  expect(alert()).toBeUndefined();
  wait(5);
  expect(alert()?.txt_title.text).toBe('断开连接');
  // Nobody takes the next call.
  game.tap(alert()!.btn_cancel);
  wait(14);
  expect(alert()).toBeUndefined();
  wait(5);
  expect(alert()?.txt_title.text).toBe('断开连接');
});

test('a connection that stands but carries nothing any more is lost, too', () => {
  line.isOpen = true;
  game.delay = Infinity;
  // The listener was set up only once, for the first test, so this one ties silence to lose
  // itself.
  gd.serv.silent = lose;
  gd.serv.startHeartBeats();
  for (let beat = 0; beat < 10; beat++) {
    wait(5);
    gd.serv.sync(1);
  }
  // The line still stands 28 seconds after the last sync. The alert, which needs 3 more seconds
  // after the cut, is there by 40, so the cut falls between 28 and 37.
  wait(28);
  expect([alert(), line.isOpen]).toEqual([undefined, true]);
  wait(12);
  expect([alert()?.txt_title.text, line.isOpen]).toEqual(['断开连接', false]);
});

test('a connection lost while the game loads takes the role that was chosen on the page, and waits for the game', () => {
  const chosen = Long.fromNumber(5);
  vi.spyOn(GameStateManager.Instance, 'id', 'get').mockReturnValue(GameState.Preload);
  vi.stubGlobal('js_gameVars', { username: 'ann', createRoleMsg: { lastLoginUid: chosen } });
  // A zero uid makes the way back fall to the role chosen on the page, here 5.
  gd.player.uid = Long.Zero;
  line.isOpen = false;
  shell.connectionInit();
  line.comeBack();
  game.receive(1007, { lastLoginUid: Long.Zero, randomRoleName: '', roles: [] });
  game.receive(1029, 0);
  // The first message is the login. No 1008 follows the role, because a game in Preload enters the
  // world later by itself.
  expect(game.sent().slice(1)).toEqual([[1028, chosen]]);
  expect(gd.serv.reconnecting).toBe(false);
});

test('who has pressed something hears that it was lost; what the game asks for by itself is missed by nobody', () => {
  const { Instance, prototype } = NetManager;
  // Taken from the prototype, so the class's own sendMessage runs whatever stands on the instance.
  const send = (): void => prototype.sendMessage.call(Instance, 244_004, new Uint8Array());
  line.isOpen = false;
  clock.after(100, send);
  NetManager.Instance.quietly(send);
  wait(2);
  expect(game.data.notices).toEqual([]);
  send();
  expect(game.data.notices).toEqual(['网络已断开，刚才的操作没有完成']);
});

test('the other button reloads the game, and so does the fourth wish to connect again', () => {
  line.lose();
  wait(3.1);
  game.tap(alert()!.btn_agree);
  expect(reload).toHaveBeenCalledOnce();
  reload.mockReset();
  // Reloading leaves the fired alert timer in its field, and a new one starts only when that is
  // empty. The return clears it, so the loop's first loss can ask again.
  GameEventCenter.Instance.dispatcher(ShellEvent.Connected);
  for (let wish = 1; wish <= 4; wish++) {
    line.lose();
    wait(3.1);
    expect(reload).not.toHaveBeenCalled();
    game.tap(alert()!.btn_cancel);
  }
  // The count rises with each wish: 1, 2 and 3 connect, and 4 exceeds the limit of 3 and reloads.
  expect([line.opened.length, reload.mock.calls.length]).toEqual([3, 1]);
});

test.each([
  ['an announced restart', () => game.receive(1013, '服务器即将重启'), '服务器即将重启'],
  [
    'a role that is gone',
    () => (Object.assign(gd.serv, { reconnecting: true }), game.receive(1029, 1)),
    '您已断开连接，点击重新登录',
  ],
])('%s leaves only a new login', (_, happen, text) => {
  happen();
  line.lose();
  // No waiting is needed: this alert is shown at the loss itself, ahead of the 3-second timer.
  expect(alert()?.txt_text.text).toBe(text);
  // A tap beside the dialog must not close it, as only its button starts the new login.
  game.tap({ x: 5, y: 5 });
  expect(reload).not.toHaveBeenCalled();
  game.tap(alert()!.btn_agree);
  expect(reload).toHaveBeenCalledOnce();
});

test('back in the foreground a lost connection is made again at once, or when the loss shows within 2 seconds', () => {
  install({
    emIns: { firstPlayer: { changeFSMState() {} }, getAllPlayer: () => ({}), changeAI() {} } as never,
  });
  const { root } = game.stage;
  root.active = false;
  line.lose();
  wait(10);
  // A hidden page notes the loss but starts no alert timer, so even 10 seconds bring neither
  // question nor call.
  expect([alert(), line.opened]).toEqual([undefined, []]);
  root.active = true;
  expect(line.opened).toHaveLength(1);
  GameEventCenter.Instance.dispatcher(ShellEvent.Connected);

  root.active = false;
  root.active = true;
  line.lose();
  expect(line.opened).toHaveLength(1);
  // The check 2 seconds after the return finds the loss and connects, before the 3-second alert
  // would come up.
  wait(2.1);
  expect(line.opened).toHaveLength(2);
});

test('who looks away while the game loads or the hero travels finds it going on; nobody waits for a hero that never comes', () => {
  const look = (state: GameStateId, hero: object | null): void => {
    vi.spyOn(GameStateManager.Instance, 'id', 'get').mockReturnValue(state);
    install({ emIns: { firstPlayer: hero, getAllPlayer: () => ({}) } as never });
    game.stage.root.active = false;
    game.stage.root.active = true;
  };
  // While the game preloads, coming back starts no watch for the hero, so a minute without one
  // reloads nothing.
  look(GameState.Preload, null);
  wait(60);
  look(GameState.Map, null);
  wait(5);
  // The hero arrives after 5 seconds, and the next one-second check ends the watch.
  install({ emIns: { firstPlayer: {}, getAllPlayer: () => ({}) } as never });
  wait(60);
  expect(reload).not.toHaveBeenCalled();
  look(GameState.Map, null);
  // The watch gives up at its thirtieth check, after 30 seconds.
  wait(31);
  expect(reload).toHaveBeenCalledOnce();
});

test('a device that draws slowly for half a minute is offered the lean mode, once', () => {
  const resize = vi.spyOn(game.stage.root.renderer, 'resize');
  // A span without pictures never counts as slow, so the test counts one picture a frame.
  clock.onFrame(() => (clock.pictures += 1));
  clock.advance(60_000);
  // Frames of 200 ms give 25 pictures in a 5-second span, half of the 50 that would be enough. The
  // question needs a sixth slow span, which 26 seconds can't hold but 31 can.
  clock.advance(26_000, 200);
  expect(alert()).toBeUndefined();
  clock.advance(5_000, 200);
  game.tap(alert()!.btn_agree);
  expect(resize).toHaveBeenLastCalledWith(1280, 720, 1);
  clock.advance(60_000, 200);
  expect(alert()).toBeUndefined();
});
