/** Keeps objects of one class for the next use instead of making new ones. */
export class Pool<T extends object> {
  private readonly free: T[] = [];

  constructor(
    private readonly make: () => T,
    private readonly limit = 500,
  ) {}

  pop(): T {
    return this.free.pop() ?? this.make();
  }

  /** Giving an object back twice would hand it to two owners, so the second time is ignored. */
  push(object: T): void {
    if (this.free.length < this.limit && !this.free.includes(object)) this.free.push(object);
  }

  clear(): void {
    this.free.length = 0;
  }
}
