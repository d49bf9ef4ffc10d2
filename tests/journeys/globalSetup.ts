import { execFileSync } from 'node:child_process';
import { unpackBrowser } from './browser';

/** Journeys play what is shipped: the release is made first. The browser is unpacked once for all of them. */
export async function setup(): Promise<void> {
  execFileSync(process.execPath, ['tools/build.mjs'], { stdio: 'inherit' });
  await unpackBrowser();
}
