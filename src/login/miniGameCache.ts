import { type MiniGameFiles, miniGame } from '#platform/host/miniGame';
import { launch } from './launch';
import type { NServerData } from './NServerData';
import { qufu } from './qufu';

const VERSION_FILE = 'version.txt';

/** The four fields of the version file. The page's template stands there only when it has one. */
const versionText = (resver: string, cdnVersion: string): string => {
  const { qufu_version, uitemplate } = launch();
  return [resver, cdnVersion, qufu_version ?? '', ...(uitemplate ? [uitemplate] : [])].join('#');
};

function drop(files: MiniGameFiles, ...folders: string[]): void {
  for (const folder of folders) if (folder && files.exists(folder)) files.remove(folder);
}

/** Before the page's own pictures load: drops those of an older page or another template. Never stops the start. */
export function clearCache(): void {
  const files = miniGame()?.files;
  if (!files) return;
  const { qufu_version, uitemplate } = launch();
  try {
    if (!files.exists(VERSION_FILE)) {
      drop(files, 'temp_qufu', 'temp_img');
      return;
    }
    const [resver = '', cdnVersion = '', page = '', template = ''] = files.read(VERSION_FILE).split('#');
    if (page !== (qufu_version ?? '')) drop(files, 'temp_qufu', 'temp_img');
    if (template !== (uitemplate ?? '')) drop(files, 'temp_qufu', 'temp_img', 'temp_local');
    files.write(VERSION_FILE, versionText(resver, cdnVersion));
  } catch (error) {
    console.warn('cached files:', error);
  }
}

let download = Promise.resolve();

/** Settles when the configuration pack that is being downloaded is there, or can't be had. */
export const configPack = (): Promise<void> => download;

/** All tables of a version as one file: hosts that can keep files name the place for it. */
function packFile(): string | undefined {
  const { zipFilePath, targetPath, cfgTotalCount, resVersion } = launch();
  return zipFilePath && targetPath && cfgTotalCount ? `${zipFilePath}/${resVersion}.zip` : undefined;
}

/** Whether the version's pack has been downloaded before and waits to be unpacked. */
function checkDownLoadCfgZip(files: MiniGameFiles): void {
  const pack = packFile();
  launch().newCfgZip = !!pack && files.exists(pack);
}

/** Without the pack the game asks for the tables one after another. */
function downLoadCfgZip(files: MiniGameFiles): void {
  const settings = launch();
  const pack = packFile();
  if (!pack) return;
  const address = `${settings.cdnServer ?? ''}${settings.resVersion}/config.zip`;
  download = files.download(address, pack).then(
    () => void (settings.newCfgZip = true),
    (error: unknown) => console.warn(`${address}:`, error),
  );
}

/** Before a server is entered: drops the game files that belong to another version than the server's. */
export function refreshVersionFile(server: NServerData): void {
  const files = miniGame()?.files;
  if (!files) return;
  const settings = launch();
  settings.resVersion = server.cdn_version;
  const next = versionText(qufu.resver, server.cdn_version);
  try {
    checkDownLoadCfgZip(files);
    if (!files.exists(VERSION_FILE)) {
      files.write(VERSION_FILE, next);
      drop(files, 'temp_local', 'temp_root');
      return;
    }
    const old = files.read(VERSION_FILE);
    console.log(`oldVersionInfo:${old}    newVersionInfo:${next}`);
    const [resver, cdnVersion] = old.split('#');
    const otherPack = cdnVersion !== server.cdn_version;
    if (resver === qufu.resver && !otherPack) return;
    // Written back once the new files are in place.
    settings.wxVersionTxt = next;
    if (otherPack) {
      if (!settings.newCfgZip) downLoadCfgZip(files);
      drop(files, 'temp_local', String(settings.targetPath ?? ''));
    }
    drop(files, 'temp_root');
  } catch {
    console.log('qufu loacal version.txt readSync or writeSync error!');
  }
}
