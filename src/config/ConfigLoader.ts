/*
 * Fills the manager it is given in two stages: the map pack comes first, over http, then the
 * tables, either as JSON files fetched one after another or, when `isWX` is set, from a zip
 * unpacked on the host's disk. Both ways hand their tables to `take` and end in `finish`, so the
 * manager's closing step runs once the last table is in. A failure ends the run with false, but
 * what was stored before it stays in the manager.
 */
import { triggerGC } from '#platform/host/memory';
import { miniGame } from '#platform/host/miniGame';
import { inflate } from '#platform/services/archive';
import { http } from '#platform/services/http';
import { launchSettings } from '#platform/Vars';
import { uim } from '#registry';
import type { ConfigManager } from './ConfigManager';
import { versions } from './GameVersionController';
import { ResUrl } from './ResUrl';

const LOADING_WINDOW = 11;
const STEPS = 10;
const FILES = 6;

const address = (name: string, kind: number): string => versions.getVirtualUrl(ResUrl.url(name, kind));

/**
 * A null text leaves the words on the window as they are, and a left-out step leaves the bar.
 * Without a registry or an open window nothing happens, so loading doesn't depend on it.
 */
function showProgress(text: string | null, step?: number): void {
  const window = uim?.getUI(LOADING_WINDOW) as {
    setText(text: string): void;
    setProgress(value: number, total: number): void;
  } | null;
  if (text !== null) window?.setText(text);
  if (step !== undefined) window?.setProgress(step, STEPS);
}

/** Loads the map pack and all tables by itself, for hosts that start without the preload states. */
export class ConfigLoader {
  constructor(private readonly cm: ConfigManager) {}

  /** Says whether everything is there; what is missing is told on the console. */
  async load(): Promise<boolean> {
    const { isWX, noCache, resVersion = '' } = launchSettings();
    // The version is part of the file's name: version 7 asks for `map7`, while `noCache` asks for
    // plain `map`.
    const pack = await http.bytes(address(`map${noCache ? '' : resVersion}`, 15));
    if (!pack.ok) return this.fail('map', pack.error);
    showProgress('解压地图文件...', 1);
    try {
      const bytes = inflate(pack.value);
      showProgress('读取地图文件...', 2);
      this.cm.readMaps(bytes);
    } catch (error) {
      return this.fail('map', String(error));
    }
    showProgress('读取配置文件...');
    return isWX ? this.wxUnzipCfgZip() : this.loadFiles();
  }

  private async loadFiles(): Promise<boolean> {
    // One at a time: the first that fails stops the rest from being asked for.
    for (let n = 0; n < FILES; n++) {
      const file = await http.file(
        address(`/config${n}`, 13),
        (response) => response.json() as Promise<Record<string, unknown>>,
      );
      if (!file.ok) return this.fail(`config${n}`, file.error);
      this.take(file.value);
    }
    return this.finish();
  }

  /** The mini-game runtime: the tables come as one zip that the login page has downloaded. */
  async wxUnzipCfgZip(): Promise<boolean> {
    const files = miniGame()?.files;
    if (!files) return this.fail('config', 'the host has no file system');
    const { zipFilePath, targetPath, resVersion, wxVersionTxt } = launchSettings();
    const zip = `${zipFilePath}/${resVersion}.zip`;
    try {
      // A folder that can't be made is only logged, as the unpacking below decides whether loading
      // goes on.
      files.makeFolder(`${targetPath}`);
    } catch {
      console.log(`mkdirsSync ${targetPath}error!`);
    }
    const start = Date.now();
    console.log('start unzip...');
    try {
      await files.unzip(zip, `${targetPath}`);
    } catch {
      console.log('unzip fail!');
      return false;
    }
    console.log(`unzip success 耗时:${(Date.now() - start) / 1000}`);
    try {
      // The tables are unpacked by now, so an error here is logged and reading goes on. If the
      // write throws, the zip isn't removed.
      if (typeof wxVersionTxt === 'string') {
        files.write('version.txt', wxVersionTxt);
        console.log('writeSync new version info success!');
      }
      files.remove(zip);
    } catch {
      console.log('unzip end writeSync version.txt or remove zipFilePath error!');
    }
    return this.wxReadCfgJSONFile();
  }

  /** Reads the tables that were unpacked before. */
  wxReadCfgJSONFile(): boolean {
    const files = miniGame()?.files;
    if (!files) return this.fail('config', 'the host has no file system');
    const { targetPath, cfgTotalCount } = launchSettings();
    showProgress(null, 8);
    console.log('start parse json config...');
    const start = Date.now();
    try {
      // A count of 2 reads `0config.json` and `1config.json`.
      for (let n = 0; n < Number(cfgTotalCount); n++) {
        this.take(JSON.parse(files.read(`${targetPath}/${n}config.json`)) as Record<string, unknown>);
      }
    } catch (error) {
      return this.fail('config', String(error));
    }
    console.log(`parse end use time: ${(Date.now() - start) / 1000}`);
    showProgress(null, STEPS);
    triggerGC();
    return this.finish();
  }

  /**
   * A table replaces an earlier one of the same name as a whole; their rows aren't merged.
   */
  private take(tables: Record<string, unknown>): void {
    for (const [name, table] of Object.entries(tables)) this.cm.parseCfg(name, table);
  }

  /**
   * Must come after the last `take`, because `onInited` works on the text styles that the tables
   * bring.
   */
  private finish(): true {
    this.cm.onInited();
    return true;
  }

  private fail(name: string, reason: string): false {
    console.error(`${name}: ${reason}`);
    return false;
  }
}
