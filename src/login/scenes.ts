import { http } from '#platform/services/http';
import { stage } from './dom';
import { EnterGameInstance } from './EnterGameInstance';
import { isMiniGame, launch } from './launch';
import { NServerData } from './NServerData';
import { notice } from './notice';
import { qufu } from './qufu';
import { type Scene, SceneManager } from './SceneManager';
import { isReply, readJson } from './TalkToPhp';
import { BgView } from './views/BgView';
import { CreateRoleUICtrl } from './views/CreateRoleUICtrl';
import { LoadingView } from './views/LoadingView';
import { NoticeView } from './views/NoticeView';
import { SelectView } from './views/SelectView';

/** The start screen, with the server list and the announcements over it. */
export class SelectServerScene implements Scene {
  private readonly start = new BgView((view) => this.open(view));
  private over?: SelectView | NoticeView;

  show(): void {
    stage().append(this.start.view);
  }

  hide(): void {
    this.over?.dispose();
    this.start.dispose();
  }

  private open(view: 'select' | 'notice'): void {
    this.over?.dispose();
    const close = (): void => this.over?.dispose();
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
    const { qufuList, platform, serverid } = launch();
    const name = `serverlist_${encodeURIComponent(String(platform))}_${encodeURIComponent(String(serverid))}`;
    void http.text(`${qufuList ?? ''}gameserverlist/${name}.txt?v=${Date.now()}`).then((reply) => {
      if (reply.ok) this.onGetData(reply.value);
      else console.error(`${name}: ${reply.error}`);
    });
  }

  private onGetData(text: string): void {
    const reply = text && readJson(text);
    if (!isReply(reply)) return;
    qufu.resver = String(reply.resver ?? '');
    launch().resver = qufu.resver;
    qufu.domain = String(reply.domain ?? '');
    EnterGameInstance.Instance.enterGame(NServerData.from(reply.refer));
  }

  hide(): void {
    this.loading.view.remove();
  }
}

/** What a loaded part of the game may bring: its root object. */
interface GameCode {
  Main?: new () => { setConnection(connection: unknown): void; start(): Promise<void> };
}

const VERSION_MARK = 'versionOk';

/** Loads the game's files one after another and hands the open connection over to its root object. */
export class LoadingScene implements Scene {
  private readonly loading = LoadingView.take();
  private loadArr: string[] = [];
  private total = 0;
  private loaded = 0;
  private code: GameCode = {};
  private waiting?: () => void;

  show(): void {
    this.loading.showPregress(0, 1);
    stage().append(this.loading.view);
    launch().resVersion ??= '';
    void this.load();
  }

  hide(): void {
    this.loading.dispose();
  }

  private async load(): Promise<void> {
    try {
      this.loadArr = await filesToLoad();
      this.total = this.loadArr.length;
      for (const file of this.loadArr) {
        await this.loadFile(file);
        this.loaded += 1;
        this.loading.showPregress(this.loaded, this.total);
      }
      this.startGameLogic();
    } catch (error) {
      console.error('the game could not be loaded:', error);
      notice.alert('游戏加载失败，请检查网络后重试', () => void this.load());
    }
  }

  private async loadFile(file: string): Promise<void> {
    if (file === VERSION_MARK) {
      EnterGameInstance.Instance.checkVersion();
      if (!EnterGameInstance.Instance.isVersionOk) await new Promise<void>((done) => (this.waiting = done));
    } else if (file.endsWith('.json')) {
      const reply = await http.json(address(file));
      if (!reply.ok) throw new Error(`${file}: ${reply.error}`);
      launch().allManifast = reply.value;
    } else {
      Object.assign(this.code, { Main: ((await import(/* @vite-ignore */ address(file))) as GameCode).Main });
    }
  }

  /** The app shell's answer to the version check: none once it has finished, else how far its update is. */
  checkVersion(answer?: string): void {
    if (answer === undefined) this.waiting?.();
    else this.loading.setText(answer);
  }

  private startGameLogic(): void {
    const { connection, handler } = EnterGameInstance.Instance;
    if (!this.code.Main) throw new Error('the loaded files have no Main');
    const main = new this.code.Main();
    handler?.dispose();
    main.setConnection(connection);
    SceneManager.Instance.changeScene();
    void main.start();
  }
}

async function filesToLoad(): Promise<string[]> {
  const { publish, resVersion, codeSuffix } = launch();
  if (isMiniGame()) return [];
  const suffix = typeof codeSuffix === 'string' ? codeSuffix : '.js';
  if (publish) return [VERSION_MARK, `main${resVersion}${suffix}`, `allmanifest${resVersion}.json`];
  const reply = await http.json<{ game?: string[] }>(`manifest.json?v=${Date.now()}`);
  if (!reply.ok) throw new Error(`manifest.json: ${reply.error}`);
  return reply.value.game ?? [];
}

const address = (file: string): string => new URL(file, document.baseURI).href;
