/** The launch values that the game reads; the defaults hold until the host's are copied in at start. */
export const Vars = {
  userIp: '192.168.1.1',
  /** The review build: payment windows and some tabs are hidden. */
  banshu: false,
  debug: false,
  newmap: false,
  serverid: 0,
  /** 1 web client; 2 and 3 the launcher client. */
  client: 1,
  cdnServer: '',
  /** The operator level for some channels. */
  otherneedmsg: '',
  /** 1 the host's payment page, 2 a purchase on the platform. */
  payType: 0,
  $channel: undefined as number | undefined,
  /** Bonuses of the platform for following, sharing and proving who one is; `$focus` once the player follows. */
  $focus: 0,
  $focusbonus: 0,
  $sharebonus: 0,
  $verifybonus: 0,
  /** Who brought the player to the game. */
  $fuid: '',
  platform: '',
  qudao: '',
  username: '',
  serverHost: '',
  serverPort: 0,
};

/** The host's launch record as it came: its keys may be missing and its values texts. */
export function launchSettings(): Readonly<Record<string, unknown>> {
  return (globalThis as { js_gameVars?: Record<string, unknown> }).js_gameVars ?? {};
}
