/// <reference types="vite/types/importMeta.d.ts" />
import { isRemotePath } from '#platform/host/remotePath';
import { isMiniGame, launch } from './launch';

const PAGE_FOLDER = 'qufu_resource1';
/** Of the page's pictures and sounds, as built: with it in their addresses they may be kept for ever. */
const VERSION: string = import.meta.env.PAGE_VERSION ?? '';

/** Where a file of the login page is loaded from. A whole address stays as it is. */
export function getVirtualUrl(path: string): string {
  if (isRemotePath(path)) return path;
  const { uitemplate, isAdroid, cdnServer, qufu_version = VERSION } = launch();
  let address = path;
  if (uitemplate && path.includes(PAGE_FOLDER)) {
    if (/qufu_resource1\/(default\.res|qufu)\.json/.test(path)) console.log('qufu default config!');
    else address = `${uitemplate}_${path}`;
  }
  if (isAdroid) return /qufu_resource1\/|img\//.test(address) ? qufu_version + address : address;
  return cdnServer ? `${cdnServer}${address}?qufu_version=${qufu_version}` : address;
}

/** Where a sound is loaded from: the host may keep sounds elsewhere. The mini-game runtime would keep an old one for ever. */
export function soundUrl(path: string): string {
  const { resUrl = '', qufu_version = VERSION } = launch();
  if (isMiniGame()) return `${resUrl}${path}?qufu_version=${qufu_version}`;
  return resUrl ? resUrl + path : getVirtualUrl(path);
}
