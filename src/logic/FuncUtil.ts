import type { ArrayCollection } from '#platform/controls/ArrayCollection';

/** Small operations on collections. */
export const FuncUtil = {
  /** Puts new items in the place of the old ones, so that the rows shown are used again. */
  replaceArrayCollecitonData<T>(collection: ArrayCollection<T>, items: readonly T[]): void {
    collection.replaceAll(items);
  },
};
