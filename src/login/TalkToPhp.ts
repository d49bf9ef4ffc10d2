/*
 * Fetches the server list and the player's recent servers, stores both in the shared qufu object
 * and the launch settings, and picks the next scene from them. A loaded list is stored first,
 * since the whitelist mark and the agreements depend on it. With a username the recent servers are
 * then requested, and their answer decides between entering the recommended server and showing the
 * selection; without one the selection opens at once. Replies are checked field by field, so
 * malformed parts turn into empty values.
 */
import { serverListAddress } from '#platform/host/serverList';
import { http, TRIES } from '#platform/services/http';
import { EnterGameInstance } from './EnterGameInstance';
import { isOne, launch } from './launch';
import { NServerData, ServerState } from './NServerData';
import { qufu } from './qufu';
import { SceneManager } from './SceneManager';

type Reply = Record<string, unknown>;

/** The start screen waits for the recent servers. */
const RECENT_WAIT = 8000;

/** Switches of the list's `condition` block that go to the game as launch settings. */
const gameSwitches = [
  'disableRoleNameInput',
  'disableChangeNameCard',
  'disableChat',
  'disableUnionNameInput',
  'didableUnionNoticeInput',
];

/** Asks the account service and reads the server lists. */
export const TalkToPhp = {
  async requestServerList(): Promise<boolean> {
    const list = await fetchList();
    if (list) TalkToPhp.onGetData(list);
    return !!list;
  },

  /** Asks again how the known servers stand: one in maintenance may be open by now. Neither answer waits for the other. */
  async renewServers(renewed = (): void => {}): Promise<void> {
    // Shared by both requests so that their order doesn't matter. If the recent servers come
    // first, the map is still empty and states stay as they are; if they come last, the states
    // from the list are laid over the new records.
    let states = new Map<number, number>();
    const apply = (): void => {
      for (const server of [qufu.refer, ...qufu.servers, ...(qufu.lastLoginList ?? [])])
        server.show_state = states.get(server.qufu_id) ?? server.show_state;
      // Runs after the list request even if that failed, and once more if the recent servers
      // answer, so the callback has to bear being called twice.
      renewed();
    };
    const askList = async (): Promise<void> => {
      const list = await fetchList();
      const rows = [list?.refer, ...(Array.isArray(list?.servers) ? (list.servers as unknown[]) : [])];
      // Later rows win: where the recommended server also stands in the list, the state from the
      // list counts.
      states = new Map(rows.map(NServerData.from).map((server) => [server.qufu_id, server.show_state]));
      apply();
    };
    const askRecent = async (): Promise<void> => {
      const recent = await TalkToPhp.requestLatelyList();
      if (recent === undefined) return;
      TalkToPhp.updateLatelyList(recent);
      apply();
    };
    await Promise.all([askList(), launch().username ? askRecent() : undefined]);
  },

  /** Keeps the server list and goes on to the player's recent servers. */
  onGetData(list: Reply): void {
    const settings = launch();
    const review = !!settings.KRAV_EXM;
    // Each field gets a fallback of its own type, so readers needn't check for missing ones. A
    // whitelist may be an array or one text: "a, b;c" gives three entries.
    Object.assign(qufu, {
      domain: text(list.domain),
      pagenum: Number(list.pagenum) || 0,
      serverGroup: Array.isArray(list.serverGroup) ? list.serverGroup.map(text) : [],
      resver: text(list.resver),
      whitelist: Array.isArray(list.whitelist)
        ? list.whitelist.map(text)
        : text(list.whitelist).split(/[,;\s]+/),
      notices: Array.isArray(list.notices) ? list.notices.filter(isReply) : [],
      agetips: isReply(list.agetips) ? list.agetips : {},
      isshow: Number(list.is_show) || 0,
      refer: NServerData.from(list.refer),
      servers: Array.isArray(list.servers) ? list.servers.map(NServerData.from) : [],
    });
    settings.resver = qufu.resver;
    if (review) {
      qufu.serversSH = Array.isArray(list.serverDataReview)
        ? list.serverDataReview.filter(isReply).map(NServerData.fromFields)
        : [];
      qufu.srvRootReview = text(list.srvRootReview);
    }
    if (!settings.usebanhao) qufu.edition = text(list.edition);
    // Needs the whitelist stored above. The mark later lets a player enter a server in
    // maintenance.
    markWhiteListed();
    applyCondition(isReply(list.condition) ? list.condition : {});
    settings.mallswitch = list.mallswitch;
    if (settings.username) void TalkToPhp.requestLatelyList().then(TalkToPhp.onLatelyList);
    else SceneManager.Instance.changeScene('selectServer');
  },

  /** Nothing when the service fails: that is no answer, and the next press asks again. */
  async requestLatelyList(): Promise<string | undefined> {
    const { APIlocation, qudao, username } = launch();
    const query = new URLSearchParams({
      platform: text(qudao),
      type: 'query',
      loginname: text(username),
      time: String(Math.floor(performance.now())),
    });
    // The query is appended without a separator, so the configured address has to bring its own
    // question mark.
    const reply = await http.text(`${APIlocation ?? ''}${query}`, { timeout: RECENT_WAIT, tries: 2 });
    return reply.ok ? reply.value : undefined;
  },

  /** The first recent-server reply: a player who has none goes straight into the recommended server. */
  onLatelyList(reply?: string): void {
    TalkToPhp.updateLatelyList(reply);
    const { refer, lastLoginList } = qufu;
    const { debug, qufuType } = launch();
    const straight = !debug && refer.qufu_id && Number(qufuType) === 3;
    // An empty recent list alone isn't enough: it looks the same when no request was ever
    // answered. Only initLastlogin tells a player without recent servers from a service that has
    // stayed silent.
    if (
      qufu.initLastlogin &&
      !lastLoginList?.length &&
      straight &&
      refer.show_state !== ServerState.Maintenance
    ) {
      EnterGameInstance.Instance.enterGame(refer);
    } else {
      SceneManager.Instance.changeScene('selectServer');
    }
  },

  /** The mini-game runtime: which template of the page the app wears. An earlier answer is in the launch settings. */
  async onGetGametemplate(): Promise<void> {
    const settings = launch();
    const { reqtemplate_url, appid, platform, qudao, WXGS } = settings;
    if (!settings.reqtemplate_response_data) {
      if (!reqtemplate_url || !appid) return;
      const query = new URLSearchParams({ pid: text(platform), operid: text(qudao), gameid: appid });
      const reply = await http.text(`${text(reqtemplate_url)}${query}`);
      // A failed request stores an empty object, which counts as an answer, so the service isn't
      // asked again while these settings last.
      settings.reqtemplate_response_data = (reply.ok && readJson(reply.value)) || {};
    }
    const answer = settings.reqtemplate_response_data;
    const data = isReply(answer) && isReply(answer.data) ? answer.data : {};
    // The answer applies only if it names this very app and is switched on; WXGS replaces the
    // switch but not the match of the ids.
    if (!data.gameid || text(data.gameid) !== text(appid) || !(isOne(data.show) || WXGS)) return;
    if (data.taskid) settings.tasktemplate = text(data.taskid);
    if (data.modelid) settings.uitemplate = text(data.modelid);
    if (data.copyModelid) settings.fubentemplate = text(data.copyModelid);
  },

  updateLatelyList(reply?: string): void {
    // No reply keeps the earlier list and leaves initLastlogin untouched.
    if (reply === undefined) return;
    qufu.initLastlogin = true;
    const rows = readJson(reply || '[]');
    qufu.lastLoginList = Array.isArray(rows) ? rows.filter(Array.isArray).map(NServerData.from) : [];
    for (const server of qufu.lastLoginList) server.Recently_login = true;
  },
};

/**
 * Undefined covers a failed request, unreadable text and JSON that isn't an object; the first two
 * are told apart in the log.
 */
async function fetchList(): Promise<Reply | undefined> {
  const reply = await http.text(serverListAddress(launch()), { tries: TRIES });
  const list = reply.ok ? readJson(reply.value) : undefined;
  if (isReply(list)) return list;
  console.error('server list:', reply.ok ? 'not readable' : reply.error);
  return undefined;
}

/** Whole entries only: part of an address or an empty one never counts. */
export function markWhiteListed(): void {
  const { ip, username } = launch();
  const { whitelist } = qufu;
  qufu.isInWhiteList = (!!ip && whitelist.includes(ip)) || (!!username && whitelist.includes(username));
}

function applyCondition(condition: Reply): void {
  const settings = launch();
  const entry = (name: string): Reply => (isReply(condition[name]) ? condition[name] : {});
  // Switches are only turned on here: one that is off in the list doesn't clear a setting that is
  // already true.
  for (const name of gameSwitches) if (isOne(entry(name).show)) settings[name] = true;
  const agreement = entry('agreement');
  qufu.userAgreement = text(agreement.userAgreement);
  qufu.userPrivacy = text(agreement.userPrivacy);
  qufu.thirdparty = text(agreement.thirdparty);
  qufu.childrenprivacy = text(agreement.childrenprivacy);
  qufu.dafaultSelectd = isOne(agreement.dafaultSelectd);
  const own = settings.appid ? entry('agreements')[settings.appid] : undefined;
  // An app's own entry replaces both texts together, even if it holds just one of them. The other
  // two privacy texts stay those of the general block.
  if (isReply(own)) {
    qufu.userAgreement = text(own.userAgreement);
    qufu.userPrivacy = text(own.userPrivacy);
  }
  qufu.logOut = isOne(entry('cancellation').show);
  qufu.personal = isOne(entry('personal').show);
}

/**
 * JSON has no undefined, so this result can only mean unreadable text; a literal null comes back
 * as null.
 */
export function readJson(reply: string): unknown {
  try {
    return JSON.parse(reply);
  } catch {
    return undefined;
  }
}

/**
 * Arrays are excluded by hand because typeof reports them as objects too.
 */
export const isReply = (value: unknown): value is Reply =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Numbers become digits, so an id sent as 12 or "12" compares equal; null, booleans and objects
 * give an empty text.
 */
const text = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';
