/** The two grounds on which servers fight for their castle. */
export const JOINED_CASTLE: readonly number[] = [121379, 121389];
