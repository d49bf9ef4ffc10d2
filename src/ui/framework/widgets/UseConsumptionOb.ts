/** What a window's cost display shows. */
export class UseConsumptionOb {
  constructor(
    /** "id#count&id#count" */
    public cost: string,
    /** In place of "消耗："; a space leaves it blank. */
    public costStr: string | null = null,
    public fontStyle: string | number | null = null,
    /** A button to get more behind each count. */
    public addbol = false,
    /** "held/needed" in place of the needed count. */
    public needShowAll = false,
    /** Entries side by side, else below one another. */
    public row = true,
    /** The width at which a row breaks; 0 for none. */
    public rowWidth = 0,
    /** Counts in short form. */
    public showWan = false,
    /** Icons and counts alone. */
    public onlyShowCount = false,
    /** Bound items don't count. */
    public onlyUnBound = false,
    /** Entries in a line; 0 for all. */
    public colCount = 0,
  ) {}
}
