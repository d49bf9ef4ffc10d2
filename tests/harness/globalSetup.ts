/** Before the tests: the skins as they are now. A broken one is told, and the last good ones serve. */
import { SourceError } from '../../tools/content/Output';
import makeSkins from '../../tools/skins';

export default async function setup(): Promise<void> {
  try {
    await makeSkins();
  } catch (error) {
    if (!(error instanceof SourceError)) throw error;
    console.error(error.message);
  }
}
