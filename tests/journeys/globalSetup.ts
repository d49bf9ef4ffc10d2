import { execFileSync } from 'node:child_process';

/** Journeys play what is shipped: the release is made first. */
export function setup(): void {
  execFileSync(process.execPath, ['tools/build.mjs'], { stdio: 'inherit' });
}
