import type { ActivityRow } from '#logic/activities/running';
import type { PageClass } from '../framework/tabbed';

/** Login rewards: the group says which page of the registry shows them. */
const LOGIN_REWARDS = 19824;
const loginPages: Record<number, number | undefined> = { 2: LOGIN_REWARDS, 3: 41001 };

/** The pages of the activity hubs by the `showType` of their activities. One line a type. */
export const ActivityPages = {
  pages: {} as Record<number, PageClass | undefined>,

  /** The page of an activity; none for a type without one. */
  pageOf({ showType, group }: ActivityRow): PageClass | undefined {
    const page = showType === LOGIN_REWARDS ? loginPages[group] : showType;
    return page === undefined ? undefined : ActivityPages.pages[page];
  },
};
