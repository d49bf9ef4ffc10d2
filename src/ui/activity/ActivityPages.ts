/// <reference types="vite/types/importMeta.d.ts" />
import type { ActivityRow } from '#logic/activities/running';
import type { PageClass } from '#ui/framework/tabbed';

/** A page says itself which activities it shows: `static readonly showTypes = [2];`. */
type ActivityPageClass = PageClass & { readonly showTypes: readonly number[] };

const files = import.meta.glob(
  ['./pages/**/*.ts', '../features/**/pages/*.ts', '!./**/*.test.ts', '!../**/*.test.ts'],
  { eager: true },
);

const isPage = (value: unknown): value is ActivityPageClass =>
  typeof value === 'function' && Object.hasOwn(value, 'showTypes');

function collect(): Record<number, PageClass | undefined> {
  const pages: Record<number, PageClass | undefined> = {};
  for (const [file, members] of Object.entries(files)) {
    for (const page of Object.values(members as object).filter(isPage)) {
      for (const type of page.showTypes) {
        if (pages[type]) throw new Error(`${file} has a second page for activities of the type ${type}`);
        pages[type] = page;
      }
    }
  }
  return pages;
}

/** Login rewards: the group says which page shows them. */
const LOGIN_REWARDS = 19824;
const loginPages: Record<number, number | undefined> = { 2: LOGIN_REWARDS, 3: 41001, 5: 5001 };

/** The pages of the activity hubs. */
export const ActivityPages = {
  /** By the `showType` of their activities. */
  pages: collect(),

  /** The page of an activity; none for a type without one. */
  pageOf({ showType, group }: ActivityRow): PageClass | undefined {
    const page = showType === LOGIN_REWARDS ? loginPages[group] : showType;
    return page === undefined ? undefined : ActivityPages.pages[page];
  },
};
