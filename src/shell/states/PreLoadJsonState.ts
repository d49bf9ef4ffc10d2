import { versions } from '#config/GameVersionController';
import { ResUrl } from '#config/ResUrl';
import { Capability } from '#logic/Capability';
import { triggerGC } from '#platform/host/memory';
import { inflate } from '#platform/services/archive';
import { clock } from '#platform/services/Clock';
import { resources } from '#platform/services/resources/ResourceManager';
import { theme } from '#platform/ui/skin/theme';
import { launchSettings, Vars } from '#platform/Vars';
import { cm, gd } from '#registry';
import { VornGame } from '../VornGame';
import { GameState, GameStateManager, type IGameState } from './GameStateManager';
import { hideLoading, showLoading } from './loadingWindow';

const CONFIG_FILES = 6;
const JOBS = 4;
const RETRY_AFTER = 3000;

/**
 * Fetches all that the game needs before it can talk to its server: maps, tables, pictures and the theme, at once. None of it
 * needs a player or a screen, so it may `begin` while he still chooses his role.
 */
export class PreLoadJsonState implements IGameState {
  protected loadCfgFileNums = 0;
  protected isMapOk = false;
  protected isSkinOk = false;
  protected isThemeOk = false;
  private isCfgOk = false;
  private reading?: Promise<void>;
  private hasRead = (): void => {};
  private isShown = false;

  gameState() {
    return GameState.Preload;
  }

  /** Ends when all of it is there. */
  begin(): Promise<void> {
    this.reading ??= new Promise((done) => {
      this.hasRead = done;
      cm.version = (launchSettings().resourceVersion as Record<string, string> | undefined) ?? {};
      void this.start();
    });
    return this.reading;
  }

  enter(): void {
    this.isShown = true;
    void this.begin();
    this.checkIsFinish();
  }

  exit(): void {
    this.isShown = false;
    hideLoading();
  }

  protected async start(): Promise<void> {
    if (versions.stored(ResUrl.Start)) await resources.readPack(ResUrl.Start);
    void this.job('地图', () => this.loadMaps());
    for (let n = 0; n < CONFIG_FILES; n++) void this.job('配置', () => this.loadConfig(n));
    triggerGC();
    void this.job('界面资源', () => this.loadResources());
    void this.job('界面', () => this.loadTheme());
  }

  /** What can't be had is tried again, for as long as it takes: without it there is no game. */
  protected async job(name: string, run: () => Promise<void>): Promise<void> {
    try {
      await run();
      this.checkIsFinish();
    } catch (error) {
      console.error(`${name}:`, error);
      if (this.isShown) showLoading(`${name}加载失败，正在重试...`);
      clock.after(RETRY_AFTER, () => void this.job(name, run));
    }
  }

  protected async loadMaps(): Promise<void> {
    cm.readMaps(inflate(await this.fetch('bin', ResUrl.url('/map', 15))));
    this.isMapOk = true;
  }

  protected async loadConfig(n: number): Promise<void> {
    const address = ResUrl.url(`/config${n}`, 13);
    this.takeConfig((await this.fetch('json', address)) as Record<string, unknown>);
    console.log(`${address} ok`);
  }

  protected takeConfig(tables: Record<string, unknown>): void {
    for (const [name, table] of Object.entries(tables)) cm.parseCfg(name, table);
    this.loadCfgFileNums += 1;
  }

  /** All tables came at once, and `cm` has been told. */
  protected tablesAreIn(): void {
    this.loadCfgFileNums = CONFIG_FILES;
    this.isCfgOk = true;
  }

  protected async loadResources(): Promise<void> {
    const file = Capability.mobileUI ? 'defaultmobile' : 'default';
    if (!(await resources.loadConfig(`resource/${file}.res.json`)))
      throw new Error(`${file}.res.json is missing`);
    // What a group lacks is reported and shows as a plate: the game can still be played.
    await resources.loadGroup('game');
    this.isSkinOk = true;
  }

  protected async loadTheme(): Promise<void> {
    theme.load((await this.fetch('json', 'resource/default.thm.json')) as Parameters<typeof theme.load>[0]);
    this.isThemeOk = true;
  }

  protected async fetch<K extends Parameters<typeof resources.read>[0]>(kind: K, path: string) {
    const value = await resources.read(kind, path);
    if (value === null) throw new Error(`${path} could not be loaded`);
    return value;
  }

  protected checkIsFinish(): void {
    if (this.loadCfgFileNums >= CONFIG_FILES && !this.isCfgOk) {
      this.isCfgOk = true;
      cm.onInited();
    }
    const { isCfgOk, isMapOk, isSkinOk, isThemeOk } = this;
    if (isCfgOk && isMapOk && isSkinOk && isThemeOk) this.hasRead();
    if (!this.isShown) return;
    // Without a server to talk to the game stays here.
    const isReady = isThemeOk && !!Vars.serverHost && !!Vars.serverPort;
    const done = [isCfgOk, isMapOk, isSkinOk, isReady].filter(Boolean).length;
    showLoading(`加载配置中....(${done}/${JOBS})`, done, JOBS);
    if (done < JOBS) return;
    gd.serv.host = Vars.serverHost;
    gd.serv.port = Vars.serverPort;
    VornGame.Instance.init1();
    VornGame.Instance.connectionInit();
    GameStateManager.Instance.changeGameState(GameState.Login);
  }
}
