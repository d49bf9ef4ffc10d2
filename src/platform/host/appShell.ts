/** The Android and iOS app shells exchange messages with the page: a name and one text, either way. */

/** Each message's name is its own value. */
const MessageID = {
  ReqLogin: 'ReqLogin',
  ResLogin: 'ResLogin',
  ReqGetVersion: 'ReqGetVersion',
  ResVersionUpdate: 'ResVersionUpdate',
  ResVersionFinish: 'ResVersionFinish',
  Req_dataReport: 'Req_dataReport',
  Req_apiPay: 'Req_apiPay',
  ReqLoginOut: 'ReqLoginOut',
  ResLoginOut: 'ResLoginOut',
  ReqIOSGS: 'ReqIOSGS',
  ResIOSGS: 'ResIOSGS',
  ReqLogOff: 'ReqLogOff',
  ReqOpenKeFu: 'ReqOpenKeFu',
  /** Ends the app. */
  ReqKillProgress: 'ReqKillProgress',
} as const;
export type MessageName = keyof typeof MessageID;

interface ShellHost {
  /** Offered by the shell. */
  appShell?: { postMessage(name: string, text: string): void };
  /** Called by the shell. */
  appShellMessage?: (name: string, text: string) => void;
}

const host = globalThis as ShellHost;
const handlers = new Map<string, (text: string) => void>();

host.appShellMessage = (name, text) => handlers.get(name)?.(text);

export const appShell = {
  send(name: MessageName, text = ''): void {
    host.appShell?.postMessage(name, text);
  },
  /** One handler a name: a later one takes the place of the earlier. */
  on(name: MessageName, handler: (text: string) => void): void {
    handlers.set(name, handler);
  },
};
