// What the operator sets. The page reads this file before all else: never let it be cached, and keep yours when
// a new release comes.
globalThis.js_gameVars = {
  // Who plays, and by what the game server knows that it is he: the page on which your players log in writes both. Without
  // `username` nobody logs in, and the game waits at 正在进入地图 for ever.
  // username: 'ann',
  // token: '...',
  // The server lists: below it lies serverlist/<platform>/serverlist_<qudao>.txt, which names the game servers.
  qufuList: './',
  platform: '1',
  qudao: '1',
  // Game servers are reached by wss:// instead of ws://. Browsers allow nothing else to a page that came by https.
  ssl: location.protocol === 'https:' ? 1 : 0,
  // With 1 they are called s<number>.<domain> instead of s<number>-<domain>.
  isTxdt: 0,
  // The account service: its answer to "<address>loginname=..." is the list of the player's recent servers. Without one
  // he is offered the recommended server each time.
  APIlocation: './account?',
  // The resource address: where `resource`, `img`, `audio` and `qufu_resource1` lie, if not beside the page.
  cdnServer: './',
  // Wider screens show everything larger: 1.33 times on one of 1920 by 1080. Without a value large screens show more of the
  // world, and the same small letters.
  gameWidth: 1440,
};
