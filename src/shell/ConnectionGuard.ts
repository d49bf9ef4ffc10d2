import { DataManager } from '#data/DataManager';
import { CallBack3 } from '#logic/CallBack';
import { Lang } from '#logic/Lang';
import { hideReliveDialog, isMiniGame } from '#logic/windows';
import { NetEvent } from '#net/MessageHandler';
import { NetManager } from '#net/NetManager';
import { reloadGame } from '#platform/host/reload';
import { clock } from '#platform/services/Clock';
import { type CenterListener, GameEventCenter } from '#platform/services/GameEventCenter';
import { AlertDialog, emIns, gd, ncm, uim } from '#registry';
import { EntityFreeFsm } from '#scene/entity/states';
import { GameState, GameStateManager } from './states/GameStateManager';
import { wayBack } from './WayBack';

const ALERT_AFTER = 3000;
const FOREGROUND_CHECK = 2000;
const RECONNECTS = 3;
export const SERVER_NOTICE = 2000;

/** Events of the game event centre that the shell raises or hears. */
export const ShellEvent = { Resize: 1, ...NetEvent } as const;

interface Alert {
  dispose(): void;
}

/** What the game does about a lost connection: it halts the hero, asks the player, and connects again or reloads. */
export class ConnectionGuard implements CenterListener {
  /** False while the page is in the background. */
  isActivate = true;
  /** The connection was lost and is not back yet. */
  reconnectActivate = false;
  private alert?: Alert;
  private alertTimer?: () => void;
  private reconnectTimer?: () => void;
  /** How often the player chose to connect again. */
  private reconnect = 0;

  protected watchConnection(): void {
    for (const id of [ShellEvent.ConnectError, ShellEvent.Disconnected, ShellEvent.Connected])
      GameEventCenter.Instance.addListener(id, this);
    // A lost connection is the game's to hear at once; a new one counts when the hero has logged in again.
    NetManager.Instance.handler.addObserver({
      update: (id) => {
        if (id !== NetEvent.Connected) GameEventCenter.Instance.dispatcher(id);
      },
    });
  }

  /** The page is in the foreground again. Its browser may tell a moment later that the connection is gone. */
  protected lookForConnection(): void {
    this.clearReconnectTimer();
    if (this.reconnectActivate) this.resume();
    else {
      this.reconnectTimer = clock.after(FOREGROUND_CHECK, () => {
        if (this.reconnectActivate) this.resume();
      });
    }
  }

  private resume(): void {
    this.stopOtherActive();
    this.doReConnect();
  }

  centerEventHandler(id: number): void {
    if (id === ShellEvent.Connected) this.onConnected();
    else if (id === ShellEvent.ConnectError || id === ShellEvent.Disconnected) this.onLost();
  }

  private onLost(): void {
    gd.serv.stopHeartBeats();
    DataManager.Instance.stopAsking();
    if (GameStateManager.Instance.id !== GameState.Loading) {
      this.reconnectActivate = true;
      if (this.checkShowRestartServer()) return;
      if (this.isActivate && !this.alert) {
        this.stopOtherActive();
        this.alertTimer ??= clock.after(ALERT_AFTER, () => this.showAlert());
      }
    }
    this.closeReliveDialog();
  }

  private onConnected(): void {
    const isUnsure = NetManager.Instance.lastRequest > gd.serv.answeredUntil;
    if (this.reconnectActivate && isUnsure) ncm.err(Lang.get('断线前的操作可能没有完成，请留意'));
    // He is told once.
    NetManager.Instance.lastRequest = -1;
    this.reconnectActivate = false;
    gd.serv.reconnecting = false;
    this.clearAlertTimer();
    this.clearReconnectTimer();
    this.closeAlert();
    this.closeReliveDialog();
  }

  private closeReliveDialog(): void {
    if (uim.getUI(992)) hideReliveDialog();
  }

  private showAlert(): void {
    const [text, labels, answer] = isMiniGame()
      ? ['您已断开连接，是否重新连接', ['重 连'], this.disConnectHandler2]
      : ['您已断开连接，是否重连!', ['重 连', '刷新游戏'], this.disConnectHandler];
    this.alert = AlertDialog.showAlert(
      Lang.get(text),
      Lang.get('断开连接'),
      labels.map((label) => Lang.get(label)),
      new CallBack3(answer, this),
    ) as Alert;
  }

  disConnectHandler(button: number): void {
    this.alert = undefined;
    if (button === AlertDialog.AGREE) {
      reloadGame();
      return;
    }
    this.reconnect += 1;
    if (this.reconnect > RECONNECTS) reloadGame();
    else this.doReConnect();
  }

  disConnectHandler2(): void {
    this.alert = undefined;
    if (GameStateManager.Instance.id === GameState.Map && !uim.getUI(SERVER_NOTICE)) this.doReConnect();
    else reloadGame();
  }

  doReConnect(): void {
    if (this.checkShowRestartServer()) return;
    console.log('开始重连.....');
    gd.serv.reconnecting = true;
    this.clearAlertTimer();
    this.closeAlert();
    ncm.err(Lang.get('正在重新连接...'));
    wayBack.waitForAnswer();
    if (isMiniGame()) NetManager.Instance.connect(gd.serv.host, gd.serv.port);
    else NetManager.Instance.reconnect();
  }

  /** After an announced restart only a new login helps. */
  checkShowRestartServer(): boolean {
    const { restartServer, restartServerMsg } = gd.serv;
    if (!restartServer) return false;
    const text = restartServerMsg || Lang.get('您已断开连接，点击重新登录');
    const again = new CallBack3(() => reloadGame(restartServerMsg), this);
    this.closeAlert();
    const [noClose, modal, noTick, stays] = [false, true, false, true];
    this.alert = AlertDialog.showAlert(
      text,
      Lang.get('提示'),
      [Lang.get('确定')],
      again,
      noClose,
      modal,
      noTick,
      '',
      0,
      stays,
    ) as Alert;
    return true;
  }

  /** Halts the hero's automatic play until the connection is back. */
  stopOtherActive(): void {
    const hero = emIns.firstPlayer;
    if (!hero) return;
    gd.arpgInst.haltAutoFight();
    hero.changeFSMState(EntityFreeFsm.Instance);
  }

  private closeAlert(): void {
    this.alert?.dispose();
    this.alert = undefined;
  }

  clearAlertTimer(): void {
    this.alertTimer?.();
    this.alertTimer = undefined;
  }

  clearReconnectTimer(): void {
    this.reconnectTimer?.();
    this.reconnectTimer = undefined;
  }
}
