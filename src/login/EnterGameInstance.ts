import { Connection, isDirect } from '#net/Connection';
import { appShell } from '#platform/host/appShell';
import { miniGame } from '#platform/host/miniGame';
import { isMiniGame, launch } from './launch';
import { refreshVersionFile } from './miniGameCache';
import { type NServerData, ServerState } from './NServerData';
import { notice } from './notice';
import { QufuMessageHandler } from './QufuMessageHandler';
import { qufu } from './qufu';
import { SceneManager } from './SceneManager';

/** The port of a server's game socket above its base port. */
const PORT_OFFSET = 8000;

/** Enters a server: picks its address, connects, and keeps the connection until the game takes it over. */
export class EnterGameInstance {
  static readonly Instance = new EnterGameInstance();
  connection?: Connection;
  handler?: QufuMessageHandler;
  /** The app shell has checked its version. */
  isVersionOk = true;
  private mServerInfo?: NServerData;

  /** One server at a time: while one is being entered, another tap does nothing. */
  enterGame(server: NServerData): void {
    if (this.mServerInfo) return;
    this.mServerInfo = instead(server);
    this.enterConnect(this.mServerInfo);
  }

  private enterConnect(server: NServerData): void {
    const closed = server.show_state === ServerState.Maintenance;
    if (closed && !qufu.isInWhiteList && !launch().superLogin) {
      this.mServerInfo = undefined;
      // It may be open when the player tries again.
      const renew = (): void => SceneManager.Instance.current?.renew?.();
      if (!isMiniGame()) notice.alert('服务器维护中', renew);
      else
        void miniGame()
          ?.showModal({ title: '网络连接', content: '服务器维护中！！！', confirmText: '我知道了' })
          .then(renew);
      return;
    }
    if (isMiniGame()) refreshVersionFile(server);
    this.doConnect(server);
  }

  doConnect(given: NServerData): void {
    const server = instead(given);
    if (!server.qufu_id) {
      this.mServerInfo = undefined;
      return;
    }
    const settings = launch();
    if (isMiniGame()) {
      miniGame()?.showLoading({ title: '服务器连接中...', mask: true });
      qufu.connectLoadingFlag = true;
    } else if (SceneManager.Instance.currentName !== 'connecting') {
      notice.await('正在连接服务器.....');
    }
    this.connection ??= new Connection();
    if (!this.handler) {
      this.handler = new QufuMessageHandler(this.connection);
      this.connection.setHandler(this.handler);
    }
    const { host, port, direct } = addressOf(server);
    // Login, preload and reconnect all read these: they name the server that was really opened.
    Object.assign(settings, {
      qufunameshow: server.qufu_name,
      serverName: server.qufu_name,
      server_id: server.qufu_id,
      serverid: server.qufu_id,
      serverHost: host,
      serverPort: port,
      resVersion: server.cdn_version || settings.resVersion,
    });
    this.handler.listen();
    this.connection.connect(host, port, direct);
  }

  /** The Android shell compares its files with the server's version; elsewhere there is nothing to check. */
  checkVersion(): void {
    if (!launch().isAdroid) {
      this.isVersionOk = true;
      return;
    }
    this.isVersionOk = false;
    const asked = SceneManager.Instance.current as { checkVersion?(answer?: string): void } | undefined;
    const tell = (answer?: string): void => {
      if (SceneManager.Instance.current === asked) asked?.checkVersion?.(answer);
    };
    appShell.on('ResVersionFinish', () => {
      this.isVersionOk = true;
      tell();
    });
    appShell.on('ResVersionUpdate', tell);
    appShell.send('ReqGetVersion', this.mServerInfo?.cdn_version ?? '');
  }
}

/** Test and review builds always enter the server made for them. */
function instead(server: NServerData): NServerData {
  const { WXGS, KRAV_EXM } = launch();
  if (KRAV_EXM) return qufu.serversSH[0] ?? server;
  if (WXGS) return qufu.servers.find((other) => other.qufu_name.includes('测试')) ?? server;
  return server;
}

export function addressOf(server: NServerData): { host: string; port: number; direct: boolean } {
  const { qufuTest, isTxdt, KRAV_EXM, hostPrefix } = launch();
  const { gamePort, sNum } = server;
  const port = gamePort + PORT_OFFSET;
  if (qufuTest) return { host: server.qufu_name, port, direct: true };
  if (isTxdt) return { host: `s${sNum}.${qufu.domain}`, port, direct: isDirect() };
  if (KRAV_EXM) return { host: `s${sNum}-${qufu.srvRootReview}`, port: gamePort, direct: true };
  // A server named by the launch settings alone comes without a domain: its name is its host.
  if (!qufu.domain) return { host: server.qufu_name, port, direct: isDirect() };
  return {
    host: `${typeof hostPrefix === 'string' ? hostPrefix : 's'}${sNum}-${qufu.domain}`,
    port,
    direct: isDirect(),
  };
}
