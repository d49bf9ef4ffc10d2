import type { WindowArgs } from '#registry';

/** What a window is opened with: `new UIData(row, page)`. */
export class UIData<D = unknown> implements WindowArgs {
  readonly args: unknown[];

  constructor(
    readonly data: D | null = null,
    ...args: unknown[]
  ) {
    this.args = args;
  }
}
