/** A callback with its receiver, handed to timers. */
export class CallBack0 {
  constructor(
    private func: (() => void) | undefined,
    private readonly receiver?: unknown,
  ) {}

  run(): void {
    this.func?.call(this.receiver);
  }

  /** Lets go of the function: a late call does nothing. */
  dispose(): void {
    this.func = undefined;
  }
}

/** A callback with its receiver, handed to alerts: it gets the answer, then the arguments, or else the receiver. */
export class CallBack3<A extends unknown[] = unknown[]> {
  constructor(
    private func: ((answer: number, ...args: A) => void) | undefined,
    private readonly receiver?: unknown,
    private readonly args?: A,
  ) {}

  run(answer: number): void {
    this.func?.call(this.receiver, answer, ...(this.args ?? ([this.receiver] as unknown as A)));
  }

  dispose(): void {
    this.func = undefined;
  }
}
