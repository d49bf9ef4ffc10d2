import { launchSettings } from '#platform/Vars';
import { PreLoadZipState } from './PreLoadZipState';

/** The start in the mini-game runtime, whose files lie in a folder of their version. */
export class PreLoadWXState extends PreLoadZipState {
  protected override readonly themeFile = `${launchSettings().resVersion}/resource/gameUi.zip`;
  protected override readonly themeEntry = 'gameUi.json';
}
