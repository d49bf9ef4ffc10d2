import { CallBack3 } from '#logic/CallBack';
import { Lang } from '#logic/Lang';
import { hideReliveDialog, isMiniGame } from '#logic/windows';
import { type MessageHandler, NetEvent } from '#net/MessageHandler';
import { NetManager } from '#net/NetManager';
import { reloadGame } from '#platform/host/reload';
import { AudioManager } from '#platform/services/AudioManager';
import { clock } from '#platform/services/Clock';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import type { Stage } from '#platform/ui/Stage';
import type { View } from '#platform/ui/View';
import { launchSettings, Vars } from '#platform/Vars';
import { AlertDialog, emIns, gd, uim } from '#registry';
import { EntityFreeFsm } from '#scene/entity/states';
import { GameTime, type IUpdateable, type IUpdateLogicable } from './GameTime';
import { MainLayer } from './MainLayer';
import { currentInsets } from './safeArea';
import { GameState, GameStateManager } from './states/GameStateManager';
import { UpdateList } from './UpdateList';

const ALERT_AFTER = 3000;
const FOREGROUND_CHECK = 2000;
const RECONNECTS = 3;
const HALTED = 50;
const SERVER_NOTICE = 2000;
const MAP_MUSIC = 3;
const FAST_STATE_CALLS = 5;

/** Events of the game event centre that the shell raises or hears. */
export const ShellEvent = { Resize: 1, ConnectError: 2, Disconnected: 3, Connected: 5 } as const;

interface Alert {
  dispose(): void;
}

/** Owns the running game: its layers, the calls of every frame, the usable stage and the way back from a lost connection. */
export class VornGame {
  static readonly Instance = new VornGame();
  readonly baseLayer = new MainLayer();
  private readonly renders = new UpdateList<IUpdateable>((member) => member.update(GameTime.Instance));
  private readonly logics = new UpdateList<IUpdateLogicable>((member) =>
    member.updateLogic(GameTime.InstanceLogic),
  );
  private stage!: Stage;
  /** False while the page is in the background. */
  isActivate = true;
  /** The connection was lost and is not back yet. */
  reconnectActivate = false;
  private alert?: Alert;
  private alertTimer?: () => void;
  private reconnectTimer?: () => void;
  /** How often the player chose to connect again. */
  private reconnect = 0;
  private tishi = 0;
  private lasttime = 0;
  /** The scene is told of a new stage size; it sets this. */
  onSceneResize: () => void = () => {};

  /** Takes the stage: from here on the game owns it. */
  open(stage: Stage): void {
    this.stage = stage;
    stage.addChild(this.baseLayer);
    clock.onFrame((elapsed) => this.frame(elapsed));
    stage.onResize(() => this.onResizeHandler());
    stage.onActive((active) => (active ? this.activateHandler() : this.unactivateHandler()));
    for (const id of [ShellEvent.ConnectError, ShellEvent.Disconnected, ShellEvent.Connected]) {
      GameEventCenter.Instance.addListener(id, this);
    }
    this.listenTo(NetManager.Instance.handler);
    this.onResizeHandler();
  }

  /** A lost connection is the game's to hear at once; a new one counts when the hero has logged in again. */
  private listenTo(handler: MessageHandler): void {
    handler.addObserver({
      update: (id) => {
        if (id !== NetEvent.Connected) GameEventCenter.Instance.dispatcher(id);
      },
    });
  }

  private frame(elapsed: number): void {
    GameTime.InstanceLogic.advance(elapsed);
    GameTime.Instance.advance(elapsed);
    this.logics.run();
    this.renders.run();
  }

  addUpdate(member: IUpdateable): void {
    this.renders.add(member);
  }

  removeUpdate(member: IUpdateable): void {
    this.renders.remove(member);
  }

  addLogicUpdate(member: IUpdateLogicable): void {
    this.logics.add(member);
  }

  removeLogicUpdate(member: IUpdateLogicable): void {
    this.logics.remove(member);
  }

  getStageWidth(): number {
    return this.stage.width;
  }

  /** The height of the game's area, which a launch setting may cap. */
  getStageHeight(): number {
    const cap = Number(launchSettings().gameHeight);
    return cap > 0 && this.stage.height > cap ? cap : this.stage.height;
  }

  /** The theme stands: windows can be made. */
  init1(): void {
    this.updateStageSafeArea();
  }

  /** All is loaded. The login page's connection is usually still open; else the hero logs in again at the same server. */
  connectionInit(): void {
    if (!NetManager.Instance.connected()) {
      gd.serv.reconnecting = true;
      NetManager.Instance.connect(gd.serv.host, gd.serv.port);
    }
    gd.serv.startHeartBeats();
  }

  updateStageSafeArea(): void {
    if (isMiniGame()) return;
    const insets = currentInsets(this.stage);
    const { safeLeft, safeTop, safeWidth, safeHeight } = this.stage;
    const width = this.stage.width - insets.left - insets.right;
    const height = this.stage.height - insets.top - insets.bottom;
    const same =
      safeLeft === insets.left && safeTop === insets.top && safeWidth === width && safeHeight === height;
    if (!same) this.stage.setSafeArea(insets);
  }

  onResizeHandler(): void {
    this.updateStageSafeArea();
    const height = this.getStageHeight();
    const layer: View = this.baseLayer;
    layer.setSize(this.stage.width, height);
    layer.y = (this.stage.height - height) / 2;
    this.onSceneResize();
    if (Vars.debug) console.log(`stageW:${this.stage.width},stageH:${height}`);
    GameEventCenter.Instance.dispatcher(ShellEvent.Resize, { w: this.stage.width, h: height });
  }

  activateHandler(): void {
    this.isActivate = true;
    if (!emIns.firstPlayer) {
      // A hidden page may have missed the way into the world. Without a connection there is nothing to miss.
      if (GameStateManager.Instance.id && !uim.getUI(SERVER_NOTICE)) reloadGame();
      return;
    }
    for (const player of Object.values(emIns.getAllPlayer())) {
      player.setPosition(player.gameObject.gridX, player.gameObject.gridY);
    }
    this.clearReconnectTimer();
    if (this.reconnectActivate) this.resume();
    else {
      this.reconnectTimer = clock.after(FOREGROUND_CHECK, () => {
        if (this.reconnectActivate) this.resume();
      });
    }
    AudioManager.Instance.playNormal(MAP_MUSIC, gd.map.curMapId);
  }

  unactivateHandler(): void {
    this.isActivate = false;
    AudioManager.Instance.stopAllSound();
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
    gd.arpgInst.setAutoFight(HALTED);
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

  /** Offers the lean drawing mode, once, when the game was slow for the sixth time. */
  setFastState(): void {
    if (this.tishi < 0 || clock.now - this.lasttime <= 1000) return;
    this.lasttime = clock.now;
    this.tishi += 1;
    if (this.tishi <= FAST_STATE_CALLS) return;
    this.tishi = -1;
    AlertDialog.showAlertById(85, new CallBack3(this.fqCallBack, this));
    if (isMiniGame()) this.requestFastState();
    if (Vars.client === 1 && !launchSettings().mobileUI) uim.show(815, { data: 'wd_bg2', args: [] });
  }

  fqCallBack(button: number): void {
    if (button === AlertDialog.AGREE) this.requestFastState();
  }

  /** The lean mode draws fewer pixels. */
  requestFastState(): void {
    const { renderer, width, height } = this.stage;
    renderer.resize(width, height, 1);
  }
}
