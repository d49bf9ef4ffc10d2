/** What happened to a list: at which place, or to all of it. */
export type CollectionChange =
  { kind: 'add' | 'remove' | 'replace'; index: number } | { kind: 'refresh' | 'reset' };

/** The items that a list shows. Lists follow every change made through it. */
export class ArrayCollection<T = unknown> {
  private items: T[];
  private readonly handlers = new Set<(change: CollectionChange) => void>();

  constructor(source: T[] = []) {
    this.items = source;
  }

  /** The array itself. After changing it directly call `refresh`. */
  get source(): T[] {
    return this.items;
  }

  /** Other items: lists start afresh, without a selection. */
  set source(source: T[] | null | undefined) {
    this.items = source ?? [];
    this.tell({ kind: 'reset' });
  }

  get length(): number {
    return this.items.length;
  }

  getItemAt(index: number): T | undefined {
    return this.items[index];
  }

  getItemIndex(item: T): number {
    return this.items.indexOf(item);
  }

  addItem(item: T): void {
    this.addItemAt(item, this.items.length);
  }

  addItemAt(item: T, index: number): void {
    const at = Math.max(0, Math.min(index, this.items.length));
    this.items.splice(at, 0, item);
    this.tell({ kind: 'add', index: at });
  }

  removeItemAt(index: number): T | undefined {
    if (!(index in this.items)) return undefined;
    const [item] = this.items.splice(index, 1);
    this.tell({ kind: 'remove', index });
    return item;
  }

  /** The row there is redrawn, also when it is the same item. */
  replaceItemAt(item: T, index: number): void {
    if (!(index in this.items)) return;
    this.items[index] = item;
    this.tell({ kind: 'replace', index });
  }

  /** Takes other items one by one: lists keep their rows, their scroll and, while it is there, their selection. */
  replaceAll(items: readonly T[]): void {
    const kept = Math.min(items.length, this.items.length);
    for (let i = 0; i < kept; i++) this.replaceItemAt(items[i] as T, i);
    while (this.items.length > kept) this.removeItemAt(this.items.length - 1);
    for (const item of items.slice(kept)) this.addItem(item);
  }

  /** Items have changed, come or gone: every row is redrawn. */
  refresh(): void {
    this.tell({ kind: 'refresh' });
  }

  /** Returns the way to stop listening. */
  onChange(handler: (change: CollectionChange) => void): () => void {
    this.handlers.add(handler);
    return () => void this.handlers.delete(handler);
  }

  private tell(change: CollectionChange): void {
    for (const handler of this.handlers) handler(change);
  }
}
