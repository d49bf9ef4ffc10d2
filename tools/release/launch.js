// What the operator sets. The page reads this file before all else: never let it be cached, and keep yours when
// a new release comes. A page that knows its player writes it for him, with `username` and `token`.
globalThis.js_gameVars = {
  // The server lists: below it lies serverlist/<platform>/serverlist_<qudao>.txt, which names the game servers.
  qufuList: './',
  platform: '1',
  qudao: '1',
  // The account service: its answer to "<address>loginname=..." is the list of the player's recent servers.
  APIlocation: './account?',
  // The resource address: where `resource`, `img`, `audio` and `qufu_resource1` lie, if not beside the page.
  cdnServer: './',
};
