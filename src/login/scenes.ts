import { reloadGame } from '#platform/host/reload';
import { clock } from '#platform/services/Clock';
import { http, TRIES } from '#platform/services/http';
import { stage } from './dom';
import { EnterGameInstance } from './EnterGameInstance';
import { isMiniGame, launch } from './launch';
import { configPack } from './miniGameCache';
import { NServerData } from './NServerData';
import { notice } from './notice';
import { qufu } from './qufu';
import { gameCode, isOutdated, readRelease, takeFile } from './release';
import { type Scene, SceneManager } from './SceneManager';
import { isReply, readJson, TalkToPhp } from './TalkToPhp';
import { BgView } from './views/BgView';
import { CreateRoleUICtrl } from './views/CreateRoleUICtrl';
import { LoadingView } from './views/LoadingView';
import { NoticeView } from './views/NoticeView';
import { SelectView } from './views/SelectView';

/** The start screen, with the server list and the announcements over it. */
export class SelectServerScene implements Scene {
  // Before the start screen, which may open the announcements while it is being made.
  private over?: SelectView | NoticeView;
  private readonly start = new BgView((view) => this.open(view));

  show(): void {
    notice.hideLine();
    stage().append(this.start.view);
  }

  renew(): Promise<void> {
    return TalkToPhp.renewServers(() => {
      this.start.updateRerState();
      if (this.over instanceof SelectView) this.over.renew();
    });
  }

  hide(): void {
    this.over?.dispose();
    this.start.dispose();
  }

  private open(view: 'select' | 'notice'): void {
    this.over?.dispose();
    const close = (): void => {
      this.over?.dispose();
      // The list may have learned of his own server.
      this.start.updateRerState();
    };
    this.over = view === 'select' ? new SelectView(close) : new NoticeView(close);
    stage().append(this.over.view);
  }
}

export class CreateRoleScene extends CreateRoleUICtrl implements Scene {
  show(): void {
    stage().append(this.view);
  }

  hide(): void {
    this.dispose();
  }
}

/** Looks up the one server that the launch settings name, and enters it. */
export class ConnectLoadingScene implements Scene {
  private readonly loading = LoadingView.take();

  show(): void {
    this.loading.setText('正在连接服务器。。。。。');
    stage().append(this.loading.view);
    void this.request();
  }

  private async request(): Promise<void> {
    const { qufuList, platform, serverid } = launch();
    const name = `serverlist_${encodeURIComponent(String(platform))}_${encodeURIComponent(String(serverid))}`;
    const reply = await http.text(`${qufuList ?? ''}gameserverlist/${name}.txt?v=${Date.now()}`, {
      tries: TRIES,
    });
    if (reply.ok && this.onGetData(reply.value)) return;
    console.error(`${name}: ${reply.ok ? 'names no server' : reply.error}`);
    notice.alert('服务器列表加载失败，请检查网络后重试', () => this.renew());
  }

  renew(): void {
    void this.request();
  }

  /** False when the reply names no server. */
  private onGetData(text: string): boolean {
    const reply = readJson(text);
    const server = NServerData.from(isReply(reply) && reply.refer);
    if (!isReply(reply) || !server.qufu_id) return false;
    qufu.resver = String(reply.resver ?? '');
    launch().resver = qufu.resver;
    qufu.domain = String(reply.domain ?? '');
    EnterGameInstance.Instance.enterGame(server);
    return true;
  }

  hide(): void {
    this.loading.view.remove();
  }
}

const VERSION_MARK = 'versionOk';
const TIP_EVERY = 1000;

/** Loads the game's files one after another and hands the open connection over to its root object. */
export class LoadingScene implements Scene {
  private readonly loading = LoadingView.take();
  private total = 0;
  private loaded = 0;
  private versionChecked?: () => void;
  private stopTips?: () => void;

  show(): void {
    stage().append(this.loading.view);
    launch().resVersion ??= '';
    this.loading.showPregress(0, 1);
    // The tips go on while a large file loads, but for the news of a version check.
    this.stopTips = clock.every(TIP_EVERY, () => {
      if (!this.versionChecked) this.loading.showPregress(this.loaded, this.total);
    });
    void this.load();
  }

  hide(): void {
    this.stopTips?.();
    this.loading.dispose();
  }

  private async load(): Promise<void> {
    try {
      const files = await filesToLoad();
      this.total = files.length;
      for (const file of files) {
        await this.loadFile(file);
        this.loaded += 1;
        this.loading.showPregress(this.loaded, this.total);
      }
      await this.startGameLogic();
    } catch (error) {
      if (error instanceof Outdated) return notice.alert('游戏版本已更新，请重新进入游戏', reloadGame);
      console.error('the game could not be loaded:', error);
      notice.alert('游戏加载失败，请检查网络后重试', reloadGame);
    }
  }

  private async loadFile(file: string): Promise<void> {
    if (file === VERSION_MARK) {
      EnterGameInstance.Instance.checkVersion();
      if (EnterGameInstance.Instance.isVersionOk) return;
      await new Promise<void>((done) => (this.versionChecked = done));
      this.versionChecked = undefined;
    } else await takeFile(file);
  }

  /** The app shell's answer to the version check: none once it has finished, else how far its update is. */
  checkVersion(answer?: string): void {
    if (answer === undefined) this.versionChecked?.();
    else this.loading.setText(answer);
  }

  private async startGameLogic(): Promise<void> {
    const Main = gameCode();
    if (!Main) throw new Error('the loaded files have no Main');
    const { userAgreement, userPrivacy, childrenprivacy, thirdparty, personal } = qufu;
    // The settings of the game show them again.
    Object.assign(launch(), { terms: { userAgreement, userPrivacy, childrenprivacy, thirdparty }, personal });
    const { connection, handler } = EnterGameInstance.Instance;
    const main = new Main();
    handler?.dispose();
    main.setConnection(connection);
    // The page stays in sight until the game has something to show.
    await main.start();
    SceneManager.Instance.changeScene();
  }
}

/** A new release has come while the page was open. */
class Outdated extends Error {}

async function filesToLoad(): Promise<string[]> {
  const { publish, resVersion, codeSuffix } = launch();
  if (isMiniGame()) {
    await configPack();
    return [];
  }
  const suffix = typeof codeSuffix === 'string' ? codeSuffix : '.js';
  if (publish) return [VERSION_MARK, `main${resVersion}${suffix}`, `allmanifest${resVersion}.json`];
  const release = await readRelease();
  if (isOutdated(release)) throw new Outdated();
  launch().loadedFiles = release.game;
  return release.game ?? [];
}
