/** The types of recipes on the pages of the compound window. */
const pages: Readonly<Record<number, (type: number) => boolean>> = {
  0: (type) => type <= 99 || type === 500,
  1: (type) => type >= 100 && type <= 199,
  2: (type) => type >= 200 && type <= 299,
  3: (type) => type >= 300 && type <= 399,
  5: (type) => type >= 400 && type <= 499,
  6: (type) => type === 700,
};

/** Whether a type of recipes stands on a page, or with -1 on any; a page without a rule has all. */
export const isOnRecipePage = (page: number, type: number): boolean =>
  page < 0 ? Object.values(pages).some((fits) => fits(type)) : (pages[page]?.(type) ?? true);
