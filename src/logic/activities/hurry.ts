import { cm } from '#registry';
import { rowsWith } from '../rows';
import { isOpen } from './running';

/** The page of the event that tells of coming bosses. */
export const BOSS_COMING_PAGE = 100199;

/** While that event runs, bosses come back in half the time. */
export const doBossesHurry = (): boolean =>
  rowsWith(cm.activitys, 'showType', BOSS_COMING_PAGE).some((row) => isOpen(row));
