/** Before the tests: the skins as they are now, and the client in one file. A broken skin is told, and the last good ones serve. */
import type { TestProject } from 'vitest/node';
import { SourceError } from '../../tools/content/Output';
import makeSkins from '../../tools/skins';
import { makeOneFile } from './oneFile';

export default async function setup({ config }: TestProject): Promise<void> {
  try {
    await makeSkins();
  } catch (error) {
    if (!(error instanceof SourceError)) throw error;
    console.error(error.message);
  }
  // While tests follow changes, they take the modules themselves.
  if (config.watch) return;
  const { all, pixi } = await makeOneFile();
  Object.assign(process.env, { ONE_FILE: all, PIXI: pixi });
}
