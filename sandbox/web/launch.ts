interface Settings {
  [name: string]: string | number;
}

/** Launch settings that the address of the page may change: "?user=ann&mobile=1". */
const choices: Readonly<Record<string, readonly string[]>> = {
  user: ['username'],
  mobile: ['isMobile', 'mobileUI'],
  debug: ['debug'],
  log: ['mylog'],
  zip: ['zipFiles'],
  newmap: ['newmap'],
  healthy: ['healthy'],
};

/** The script that a host would put before the client: who plays, and where everything is. */
export function launchScript(version: string): string {
  const settings: Settings = {
    username: 'player',
    // Game servers are named by their number and the list's domain: s1.localhost.
    isTxdt: 1,
    platform: 1,
    channel: 'sandbox',
    qudao: '1',
    client: 1,
    is_adult: 1,
    newmap: 1,
    gameWidth: 1440,
    // Purchases are orders to the game server.
    payType: 2,
    ip: '127.0.0.1',
    timestamp: Date.now(),
    cdnServer: '/',
    resVersion: version,
    qufuList: '/',
    APIlocation: '/account?',
    check_codeUrl: '/code?',
    namingUrl: '/naming/',
    usageService: '/usage',
  };
  return `globalThis.js_gameVars = ${JSON.stringify(settings)};
{
  const choices = ${JSON.stringify(choices)};
  // A phone's screen has the touch layout, unless the address says otherwise.
  if (matchMedia('(pointer: coarse)').matches) js_gameVars.isMobile = js_gameVars.mobileUI = 1;
  for (const [name, value] of new URLSearchParams(location.search)) {
    for (const setting of choices[name] ?? []) js_gameVars[setting] = value === '0' ? 0 : value;
  }
}
`;
}
