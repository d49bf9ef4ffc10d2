import { isRemotePath } from '#platform/host/remotePath';
import { launchSettings, Vars } from '#platform/Vars';
import { ResUrl } from './ResUrl';

/** A stored file: its content's hash and its size in bytes. */
export type Manifest = Readonly<Record<string, { v: string; s: number }>>;

/** Turns logical paths into the addresses under which the content server keeps the files of this build. */
export class GameVersionController {
  getVirtualUrl(path: string): string {
    const settings = launchSettings();
    if (settings.isWX || settings.isQQ) return this.miniGameUrl(path, settings);
    const stored = this.stored(path);
    if (stored) {
      const extension = /\.[^./]*$/.exec(path)?.[0] ?? '';
      return `${Vars.cdnServer}resource/${stored.v.slice(0, 2)}/${stored.v}_${stored.s}${extension}`;
    }
    return isRemotePath(path) ? path : Vars.cdnServer + path;
  }

  /** The file that the manifest names; hosts without one keep other files. */
  stored(path: string): Manifest[string] | undefined {
    return (launchSettings().allManifast as Manifest | undefined)?.[path];
  }

  /** The mini-game runtime keeps files in a folder for each version. */
  private miniGameUrl(path: string, settings: Readonly<Record<string, unknown>>): string {
    if (isRemotePath(path)) return path;
    const version = (settings.resourceVersion as Record<string, string> | undefined)?.[path];
    const file = version ? `${version}/${path}` : ResUrl.NoCache ? `${path}?v=${Math.random()}` : path;
    const versioned =
      /resource\/assets\/|qufu_resource1\/assets\/|img\//.test(file) ||
      file === `resource/${settings.uitemplate ?? ''}defaultmobile.res.json` ||
      file === 'resource/default.res.json' ||
      file === 'resource/gameUi.json';
    return Vars.cdnServer + (versioned ? `${settings.resVersion ?? ''}/` : '') + file;
  }
}

export const versions = new GameVersionController();
