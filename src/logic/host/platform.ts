import { Vars } from '#platform/Vars';
import { lists } from '../text/joined';

/** Whether a "#"-list of platforms names the one that the client runs on. */
export function isCurrentPlatform(platforms: string | null | undefined): boolean {
  return !!platforms && lists(platforms, Vars.platform);
}
