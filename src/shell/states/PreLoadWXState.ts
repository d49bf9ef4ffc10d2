import { ConfigLoader } from '#config/ConfigLoader';
import { miniGame } from '#platform/host/miniGame';
import { launchSettings } from '#platform/Vars';
import { cm } from '#registry';
import { PreLoadZipState } from './PreLoadZipState';

/** The start in the mini-game runtime, whose files lie in a folder of their version. */
export class PreLoadWXState extends PreLoadZipState {
  protected override readonly themeFile = `${launchSettings().resVersion}/resource/gameUi.zip`;
  protected override readonly themeEntry = 'gameUi.json';

  /** The tables may be on the device: fetched as one pack by the login page, or unpacked from it at an earlier start. */
  protected override async loadConfigs(): Promise<void> {
    const { newCfgZip, targetPath, wxVersionTxt } = launchSettings();
    const files = miniGame()?.files;
    const loader = new ConfigLoader(cm);
    const isUnpacked = !!targetPath && files?.exists(`${targetPath}/0config.json`);
    const isThere = newCfgZip ? await loader.wxUnzipCfgZip() : isUnpacked && loader.wxReadCfgJSONFile();
    if (isThere) this.tablesAreIn();
    else await super.loadConfigs();
    try {
      // What was kept of older versions is gone: from now on the files on the device are of this one.
      if (typeof wxVersionTxt === 'string') files?.write('version.txt', wxVersionTxt);
    } catch (error) {
      console.warn('version.txt:', error);
    }
  }
}
