/*
 * Turns the launch settings into the first step: one named server is looked up, a fully described
 * one is entered directly, and otherwise the server list is requested. With KRAV_SH set, that
 * decision waits for the app shell's answer, because the answer may swap the addresses used for
 * the requests.
 */
import { appShell } from '#platform/host/appShell';
import { EnterGameInstance } from './EnterGameInstance';
import { launch, whole } from './launch';
import { NServerData, ServerState } from './NServerData';
import { notice } from './notice';
import { qufu } from './qufu';
import { SceneManager } from './SceneManager';
import { TalkToPhp } from './TalkToPhp';

/** Addresses that the app's review build replaces by those of its own servers. */
const reviewed = ['APIlocation', 'qufuList', 'check_codeUrl', 'recharge_optionUrl'];

/** Decides from the launch settings what the player sees first. An app shell may be asked for its review state before. */
export function startQFLogic(): void {
  const settings = launch();
  if (!settings.KRAV_SH) {
    decide();
    return;
  }
  // Listens before it asks, so that a quick answer finds its handler.
  appShell.on('ResIOSGS', (answer) => {
    if (answer === '1') settings.KRAV_EXM = true;
    // For example, qufuList takes the value of qufuList2.
    if (settings.KRAV_EXM) for (const name of reviewed) settings[name] = settings[`${name}2`];
    decide();
  });
  appShell.send('ReqIOSGS');
}

function decide(): void {
  document.getElementById('h5-loading-page-lay')?.remove();
  const settings = launch();
  const { serverid, sNum, serverHost, serverPort, cdn_version } = settings;
  // A missing type gives NaN and so ends at the server list.
  const type = Number(settings.qufuType);
  if (type === 4) {
    SceneManager.Instance.changeScene('connecting');
  } else if (type === 3 && serverid && sNum && serverHost && serverPort) {
    qufu.resver = `?v=${Date.now()}`;
    settings.resver = qufu.resver;
    const server = NServerData.from([
      serverHost,
      serverid,
      ServerState.Good,
      whole(serverPort),
      sNum,
      cdn_version,
    ]);
    EnterGameInstance.Instance.enterGame(server);
  } else {
    void requestServerList();
  }
}

async function requestServerList(): Promise<void> {
  notice.await('正在获取服务器列表.....');
  // A falsy result leads to the alert, whose callback runs this request again.
  if (await TalkToPhp.requestServerList()) return;
  notice.hideLine();
  notice.alert('服务器列表加载失败，请检查网络后重试', () => void requestServerList());
}
