import type { Container, Rectangle, Texture } from 'pixi.js';
import { isMiniGame } from '#logic/windows';
import { NetManager } from '#net/NetManager';
import { reloadGame } from '#platform/host/reload';
import { AudioManager } from '#platform/services/AudioManager';
import { clock } from '#platform/services/Clock';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import type { Stage } from '#platform/ui/Stage';
import type { View } from '#platform/ui/View';
import { launchSettings, Vars } from '#platform/Vars';
import { emIns, gd, uim } from '#registry';
import { ConnectionGuard, SERVER_NOTICE, ShellEvent } from './ConnectionGuard';
import { FastState } from './FastState';
import { GameTime, type IUpdateable, type IUpdateLogicable } from './GameTime';
import { MainLayer } from './MainLayer';
import { currentInsets } from './safeArea';
import { GameState, GameStateManager } from './states/GameStateManager';
import { UpdateList } from './UpdateList';

const MAP_MUSIC = 3;
/** Longer than maps take to come. */
const WAY_IN = 30_000;

/** Owns the running game: its layers, the calls of every frame, the usable stage, and its connection. */
export class VornGame extends ConnectionGuard {
  static readonly Instance = new VornGame();
  readonly baseLayer = new MainLayer();
  private readonly renders = new UpdateList<IUpdateable>((member) => member.update(GameTime.Instance));
  private readonly logics = new UpdateList<IUpdateLogicable>((member) =>
    member.updateLogic(GameTime.InstanceLogic),
  );
  private stage!: Stage;
  private readonly fastState = new FastState(() => this.stage);
  /** The scene is told of a new stage size; it sets this. */
  onSceneResize: () => void = () => {};

  /** Takes the stage: from here on the game owns it. */
  open(stage: Stage): void {
    this.stage = stage;
    stage.addChild(this.baseLayer);
    clock.onFrame((elapsed) => this.frame(elapsed));
    stage.onResize(() => this.onResizeHandler());
    stage.onActive((active) => (active ? this.activateHandler() : this.unactivateHandler()));
    this.watchConnection();
    this.onResizeHandler();
  }

  private frame(elapsed: number): void {
    GameTime.InstanceLogic.advance(elapsed);
    GameTime.Instance.advance(elapsed);
    this.logics.run();
    this.renders.run();
    this.fastState.frame(elapsed, this.isActivate);
  }

  addUpdate(member: IUpdateable): void {
    this.renders.add(member);
  }

  addLogicUpdate(member: IUpdateLogicable): void {
    this.logics.add(member);
  }

  getStageWidth(): number {
    return this.stage.width;
  }

  /** The height of the game's area, which a launch setting may cap. */
  getStageHeight(): number {
    const cap = Number(launchSettings().gameHeight);
    return cap > 0 && this.stage.height > cap ? cap : this.stage.height;
  }

  /** A picture of a part of a view, as large as it shows on the screen. */
  photograph(view: Container, part: Rectangle, scale: number): Texture {
    const { renderer } = this.stage;
    return renderer.textureGenerator.generateTexture({
      target: view,
      frame: part,
      resolution: renderer.resolution * scale,
    });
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
    const { id } = GameStateManager.Instance;
    // What still loads goes on by itself, and finds its connection at the end.
    if (!id || id === GameState.Preload) return;
    if (!emIns.firstPlayer) this.awaitHero();
    for (const player of Object.values(emIns.getAllPlayer())) {
      player.setPosition(player.gameObject.gridX, player.gameObject.gridY);
    }
    this.lookForConnection();
    AudioManager.Instance.playNormal(MAP_MUSIC, gd.map.curMapId);
  }

  /** A hidden page may have missed the way into the world: if nobody arrives, only a new start helps. */
  private awaitHero(): void {
    let waited = 0;
    const stop = clock.every(1000, () => {
      const isLooking = this.isActivate && !emIns.firstPlayer;
      waited += 1000;
      if (isLooking && waited < WAY_IN) return;
      stop();
      if (isLooking && !this.reconnectActivate && !uim.getUI(SERVER_NOTICE)) reloadGame();
    });
  }

  unactivateHandler(): void {
    this.isActivate = false;
    AudioManager.Instance.stopAllSound();
  }
}
