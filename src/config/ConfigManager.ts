import { serverListAddress } from '#platform/host/serverList';
import { http, TRIES } from '#platform/services/http';
import { resources } from '#platform/services/resources/ResourceManager';
import { launchSettings, Vars } from '#platform/Vars';
import { cm, install } from '#registry';
import { ConfigLoader } from './ConfigLoader';
import { type GridCell, readMapGrid, readMapPack } from './mapFiles';
import { ResUrl } from './ResUrl';
import { readServerSwitches, type ServerSwitches } from './serverSwitches';
import { type RowOf, type Tables, tables } from './tables';

/** All tables, empty. The operator's switches are missing until the server-list file has come. */
const Registry = class {
  constructor() {
    Object.assign(this, Object.fromEntries(Object.keys(tables).map((name) => [name, {}])));
  }
} as unknown as new () => Tables & Partial<ServerSwitches>;

/** The registry `cm`: every configuration table by its name, the maps, and the operator's switches. */
export class ConfigManager extends Registry {
  /** Versions of resources by logical name. */
  version: Record<string, string> = {};
  /** The cells of each map, as the map pack holds them. */
  mapDatas: Record<number, Uint8Array> = {};
  /** The map grid that was read last: cells by column, then row. */
  originalData: GridCell[][] = [];
  newMapVersion = 0;
  posJson: Record<number, { height: number; width: number; x: number; y: number }> = {};

  /** Makes the registry, once. */
  static init(): void {
    if (!(cm instanceof ConfigManager)) install({ cm: new ConfigManager() });
  }

  /** Stores a table of a configuration file, also one that the list of tables lacks. */
  parseCfg(name: string, table: unknown): void {
    Object.assign(this, { [name]: table });
  }

  /** Takes rows that have changed while the game runs: a text with a record of tables, each with its rows by id. */
  onloadCfgAgain(changed: string): void {
    let changes: Record<string, object>;
    try {
      changes = JSON.parse(changed) as typeof changes;
    } catch (error) {
      return console.warn('Changed configuration:', error);
    }
    for (const [name, rows] of Object.entries(changes ?? {})) {
      if (name in tables) this.parseCfg(name, { ...this[name as keyof Tables], ...rows });
      else console.warn(`Changed configuration: no table ${name}`);
    }
  }

  /** Runs once, when all configuration files are in. */
  onInited(): void {
    this.parseComposeDic();
  }

  getMonsterConfig(id: number | string): RowOf<'monster'> | undefined {
    return this.monster[id];
  }

  /** Loads maps and tables without the preload states, then runs `callback`. */
  async initConfigItems(callback: () => void): Promise<void> {
    if (await new ConfigLoader(this).load()) callback();
  }

  /** Takes the inflated map pack. */
  readMaps(bytes: Uint8Array): void {
    console.log(`解压后的地图文件大小为${bytes.length}字节`);
    Object.assign(this.mapDatas, readMapPack(bytes));
  }

  /** Reads the grid of a map that is drawn from small tiles, and tells its tile manager. Returns the way to let it go. */
  readOriginal(name: string, tiles: { isReaded: boolean }): () => void {
    return resources.hold('bin', ResUrl.url(name, 60), (file) => {
      if (!file) return;
      const { grid, version } = readMapGrid(file);
      this.originalData = grid;
      this.newMapVersion = version;
      console.log(version);
      tiles.isReaded = true;
    });
  }

  /** Asks for the server-list file of the player's platform and channel, which holds the operator's switches. */
  async reqPhpServerInfo(): Promise<void> {
    const address = serverListAddress(launchSettings());
    const reply = await http.json(address, { tries: TRIES });
    if (reply.ok) Object.assign(this, readServerSwitches(reply.value));
    else console.warn(`${address}: ${reply.error}`);
  }

  /** Moves the last digit of every text colour by up to 5, by the last digit of the player's address. */
  private parseComposeDic(): void {
    Vars.userIp ||= '5';
    const digit = Number.parseInt(Vars.userIp.slice(-1), 10) || 0;
    const shift = digit > 5 ? digit - 5 : digit;
    for (const style of Object.values(this.textstyle)) {
      if (style.textColor.length < 6) continue;
      const last = '0123456789abcdef'.indexOf(style.textColor.charAt(5)) + shift;
      style.textColor = style.textColor.slice(0, 5) + Math.min(Math.max(last, 0), 15).toString(16);
    }
  }
}
