/*
 * Runs four named jobs side by side, for maps, config tables, resources and theme, so a slow one
 * does not hold up the others. Maps and theme each set a flag once unpacked, while the tables are
 * handed over one by one with a check for the finish after each.
 */
import { ResUrl } from '#config/ResUrl';
import { triggerGC } from '#platform/host/memory';
import { inflate, unzip, unzipText } from '#platform/services/archive';
import { theme } from '#platform/ui/skin/theme';
import { cm } from '#registry';
import { PreLoadJsonState } from './PreLoadJsonState';

/** The same start from zipped files. The tables come one after another, so that only one lies in memory at a time. */
export class PreLoadZipState extends PreLoadJsonState {
  protected readonly themeFile: string = 'resource/default.thm.zip';
  protected readonly themeEntry: string = 'default.thm.json';

  protected override async start(): Promise<void> {
    cm.posJson = {
      9001: { height: 1025, width: 1025, x: 560, y: 515 },
      9002: { height: 1025, width: 1025, x: 563, y: 516 },
    };
    void this.job('地图', () => this.loadMaps());
    void this.job('配置', () => this.loadConfigs());
    void this.job('界面资源', () => this.loadResources());
    void this.job('界面', () => this.loadTheme());
  }

  protected override async loadMaps(): Promise<void> {
    cm.readMaps(inflate(unzip(await this.fetch('bin', ResUrl.url('/map', 16)), 'map.dat')));
    this.isMapOk = true;
  }

  protected async loadConfigs(): Promise<void> {
    // The count is a field, so a second call goes on with the table that failed and not with the
    // first. At 2 the pass fetches /2config and reads 2config.json from it.
    while (this.loadCfgFileNums < 6) {
      const n = this.loadCfgFileNums;
      const text = unzipText(await this.fetch('bin', ResUrl.url(`/${n}config`, 16)), `${n}config.json`);
      this.takeConfig(JSON.parse(text));
      triggerGC();
      this.checkIsFinish();
    }
  }

  protected override async loadTheme(): Promise<void> {
    theme.load(JSON.parse(unzipText(await this.fetch('bin', this.themeFile), this.themeEntry)));
    this.isThemeOk = true;
  }
}
