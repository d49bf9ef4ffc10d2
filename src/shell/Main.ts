// Pages whose policy forbids to make code from texts.
import 'pixi.js/unsafe-eval';
import { ConfigManager } from '#config/ConfigManager';
import { versions } from '#config/GameVersionController';
import { Capability } from '#logic/Capability';
import type { IConnection } from '#net/Connection';
import { NetManager } from '#net/NetManager';
import { calculateStageSize, mouseContent, pageSize, touchContent } from '#platform/host/screen';
import { resources } from '#platform/services/resources/ResourceManager';
import { openRenderer } from '#platform/ui/openRenderer';
import { openStage, type StageOptions } from '#platform/ui/openStage';
import { launchSettings } from '#platform/Vars';
import { cm, gd } from '#registry';
import { GameSceneManager } from '#scene/GameSceneManager';
import { loadingPicture } from '#ui/framework/windows/LoadingPop';
import { copyLaunchSettings } from './copyLaunchSettings';
import { fitDevice } from './fitDevice';
import { installGame } from './installGame';
import { LoadingState } from './states/LoadingState';
import { GameState, GameStateManager } from './states/GameStateManager';
import { LoginState } from './states/LoginState';
import { MapState } from './states/MapState';
import { PreLoadJsonState } from './states/PreLoadJsonState';
import { PreLoadWXState } from './states/PreLoadWXState';
import { PreLoadZipState } from './states/PreLoadZipState';
import { SelectServerState } from './states/SelectServerState';

/** He has chosen: from then on the machine is for what he waits for. */
let hasPlayer = false;

/** The game's root object: the login page makes it, hands it the open connection and leaves. */
export class Main {
  /** What needs no player yet, while he still chooses his role. */
  static async prepare(): Promise<void> {
    await openRenderer();
    if (hasPlayer) return;
    makeReady();
    resources.use(loadingPicture(), () => {});
    await preload().begin();
    if (hasPlayer) return;
    const { mode, content } = look();
    const { stageWidth, stageHeight } = calculateStageSize(mode, pageSize(), content(pageSize()));
    GameSceneManager.Instance.lookHome({ width: stageWidth, height: stageHeight });
  }

  setConnection(connection: IConnection): void {
    NetManager.Instance.setConnection(connection);
  }

  async start(): Promise<void> {
    hasPlayer = true;
    makeReady();
    void cm.reqPhpServerInfo();
    await loadFirstPicture();
    const stage = await openStage(look());
    (globalThis as { stopLoginPage?: () => void }).stopLoginPage?.();
    installGame(stage);
    // Loading may take longer than a server waits for a sign of life.
    gd.serv.startHeartBeats();
    const states = GameStateManager.Instance;
    states.register({
      [GameState.Preload]: preload,
      [GameState.SelectServer]: () => new SelectServerState(),
      [GameState.Loading]: () => new LoadingState(),
      [GameState.Login]: () => new LoginState(),
      [GameState.Map]: () => new MapState(),
    });
    states.changeGameState(GameState.Preload);
  }
}

Object.assign(globalThis, { Main });

/** The host's settings, as they are now, and where files and tables are found. */
function makeReady(): void {
  copyLaunchSettings();
  fitDevice(navigator);
  resources.addressOf = (path) => versions.getVirtualUrl(path);
  ConfigManager.init();
}

const look = (): StageOptions =>
  Capability.mobileUI
    ? { content: touchContent, mode: 'fixedWide' }
    : { content: mouseContent, mode: 'showAll' };

/** The game's first picture is the login page's last one: nobody sees a black screen in between. */
async function loadFirstPicture(): Promise<void> {
  let letGo = (): void => {};
  await new Promise<void>((arrived) => {
    letGo = resources.use(loadingPicture(), () => arrived());
  });
  letGo();
}

let loading: PreLoadJsonState | undefined;

/** The one that has begun already, or the one that the host's files ask for. */
function preload(): PreLoadJsonState {
  const { isWX, zipFiles } = launchSettings();
  loading ??= isWX ? new PreLoadWXState() : zipFiles ? new PreLoadZipState() : new PreLoadJsonState();
  return loading;
}
