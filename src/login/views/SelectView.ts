/*
 * Lets the player pick a server from tabs: the recent logins first, then the groups of the server
 * list. Choosing a tab goes through `select`, which draws servers already at hand or fetches the
 * group's list, keeps it for a while and offers a retry on failure. `shown` holds the group chosen
 * last, and each answer that arrives late is checked against it before anything is drawn.
 */
import { clock } from '#platform/services/Clock';
import { serverListAddress } from '#platform/host/serverList';
import { http } from '#platform/services/http';
import { Clip } from '../Clip';
import { button, el } from '../dom';
import { EnterGameInstance } from '../EnterGameInstance';
import { launch } from '../launch';
import { NServerData } from '../NServerData';
import { qufu } from '../qufu';
import { readJson, TalkToPhp } from '../TalkToPhp';
import { isUnknown, serverLabel } from './BgView';

const RECENT = '最近登录';
const PAGE = 50;
const LIST_VALID = 30_000;

interface Group {
  name: string;
  /** The servers, when they are at hand; else a list of their own is fetched. */
  servers?: NServerData[];
}

/** The groups of the server list, newest first: named ones with lists of their own, else pages of the one list. */
function serverGroups(): Group[] {
  const { servers, serverGroup, pagenum } = qufu;
  // `map` makes a new array, so `reverse` leaves `qufu.serverGroup` in its own order, which
  // `fetch` needs to number the lists.
  if (serverGroup.length > 0) return serverGroup.map((name) => ({ name })).reverse();
  const size = pagenum || PAGE;
  const groups: Group[] = [];
  for (let from = 0; from < servers.length; from += size) {
    const page = servers.slice(from, from + size);
    // `from` stays below the length, so a page is never empty and both ends exist. With 120
    // servers and a size of 50 the pages hold 50, 50 and 20, and the one with 20 becomes the first
    // group.
    groups.push({ name: `${page[0]!.qufu_id}-${page.at(-1)!.qufu_id}区`, servers: page });
  }
  return groups.reverse();
}

/** What a group shows: the last server first, with a mark where the player has a role. */
function serversOf(rows: NServerData[]): NServerData[] {
  const recent = qufu.lastLoginList ?? [];
  // Only who is known to be new is kept to the recommended one.
  if (launch().serverDiff && qufu.initLastlogin && recent.length === 0)
    return qufu.refer.qufu_id ? [qufu.refer] : [];
  // The mark is written on the server objects themselves; `draw` reads it later for the `has-role`
  // class.
  for (const server of rows) server.Recently_login = recent.some(({ qufu_id }) => qufu_id === server.qufu_id);
  // Reverses a copy: `rows` may be the group's own array, which would otherwise turn round at each
  // visit to its tab.
  return [...rows].reverse();
}

/** All servers by groups; a tap enters one. */
export class SelectView {
  private readonly tabs = el('div', { class: 'server-tabs', attrs: { role: 'tablist' } });
  private readonly list = el('div', { class: 'server-list' });
  private readonly flames = [new Clip('fire', { additive: true }), new Clip('fire', { additive: true })];
  private readonly cache = new Map<string, { until: number; servers: NServerData[] }>();
  private shown?: Group;
  readonly view: HTMLElement;

  constructor(private readonly close: () => void) {
    // At both edges of the panel.
    this.flames.forEach((flame, i) => {
      flame.view.style.left = `${[-28, 888][i]}px`;
      flame.view.style.top = '350px';
    });
    // States count from 1, so '新开' is 1 and '维护' is 4; `draw` puts `show_state` into the same
    // `data-state` attribute.
    const legend = ['新开', '良好', '拥挤', '维护'].map((name, i) =>
      el('span', { class: 'state', attrs: { 'data-state': String(i + 1) } }, name),
    );
    this.view = el(
      'div',
      { class: 'shade' },
      el(
        'div',
        { class: 'panel select', attrs: { role: 'dialog' } },
        el('h2', {}, '选择服务器'),
        this.tabs,
        this.list,
        el('div', { class: 'legend' }, ...legend, el('span', { class: 'has-role' }, '已拥有角色')),
        button('×', () => this.close(), 'close'),
        ...this.flames.map(({ view }) => view),
      ),
    );
    const recent = { name: RECENT, servers: qufu.lastLoginList ?? [] };
    const groups = [recent, ...serverGroups()];
    for (const group of groups) {
      this.tabs.append(button(group.name, () => void this.select(group), 'tab'));
    }
    // Starts with the recent logins when there are some, or when they are unknown and a retry has
    // to be offered. Otherwise `groups[1]`, the first real group, opens, and with no groups at all
    // the empty recent one.
    void this.select(recent.servers.length > 0 || isUnknown() ? recent : (groups[1] ?? recent));
  }

  /** The servers may stand otherwise now. */
  renew(): void {
    // Without this, `select` would go on drawing a kept list until its time is up.
    this.cache.clear();
    if (this.shown) void this.select(this.shown);
  }

  private async select(group: Group): Promise<void> {
    this.shown = group;
    for (const tab of this.tabs.children) tab.classList.toggle('selected', tab.textContent === group.name);
    // Reads `qufu.lastLoginList` anew rather than `group.servers`, which was fixed when the view
    // was built and misses what `askRecent` brings in later.
    if (group.name === RECENT) {
      if (isUnknown())
        this.offerAgain('没查到您最近登录的区服，请重试或从列表里选择', () => this.askRecent(group));
      else this.draw(qufu.lastLoginList ?? []);
      return;
    }
    // Those of the group before must not be taken for its own.
    if (!group.servers) this.list.replaceChildren(el('p', { class: 'empty' }, '加载中...'));
    const servers = group.servers ? serversOf(group.servers) : await this.fetch(group.name);
    // Another tab may have been chosen during the wait. Its content must stay, so a late answer is
    // not drawn, though a fetched list is still kept for the next visit.
    if (this.shown !== group) return;
    if (servers) this.draw(servers);
    else this.offerAgain('服务器列表加载失败', () => this.select(group));
  }

  private async askRecent(group: Group): Promise<void> {
    this.list.replaceChildren(el('p', { class: 'empty' }, '加载中...'));
    TalkToPhp.updateLatelyList(await TalkToPhp.requestLatelyList());
    // Goes back through `select`, which checks `isUnknown` again and either draws the list or
    // offers another retry.
    if (this.shown === group) void this.select(group);
  }

  /** Nothing when the list can't be had. */
  private async fetch(group: string): Promise<NServerData[] | undefined> {
    const known = this.cache.get(group);
    if (known && known.until > clock.now) return known.servers;
    // Lists are numbered from 1 in the order of `qufu.serverGroup`, not that of the tabs: of three
    // groups the last has the first group tab, yet its list is number 3.
    const number = qufu.serverGroup.indexOf(group) + 1;
    const reply = await http.text(
      serverListAddress(launch(), (channel) => `serverlist_${channel}_${number}`),
    );
    const rows = reply.ok ? readJson(reply.value) : undefined;
    return Array.isArray(rows) ? this.onGetData(rows, group) : undefined;
  }

  private onGetData(rows: unknown[], group: string): NServerData[] {
    const servers = serversOf(rows.map(NServerData.from));
    // Only a list that could be read gets here, so a failure is not remembered and a retry asks
    // again. What is kept is already marked and reversed, and `fetch` returns it as it is.
    this.cache.set(group, { until: clock.now + LIST_VALID, servers });
    return servers;
  }

  private offerAgain(words: string, ask: () => Promise<void>): void {
    const again = button('重试', () => void ask(), 'small');
    this.list.replaceChildren(el('p', { class: 'empty' }, words), again);
  }

  private draw(servers: NServerData[]): void {
    const rows = servers.map((server) => {
      const row = button(serverLabel(server), () => EnterGameInstance.Instance.enterGame(server), 'server');
      row.dataset.state = String(server.show_state);
      row.classList.toggle('has-role', server.Recently_login);
      return row;
    });
    this.list.replaceChildren(...(rows.length > 0 ? rows : [el('p', { class: 'empty' }, '暂无服务器')]));
    this.list.scrollTop = 0;
  }

  dispose(): void {
    for (const flame of this.flames) flame.dispose();
    this.view.remove();
  }
}
