import type { IObserver } from '#platform/Subject';

/** A data object or protocol model: something that tells of its changes. */
export interface Observable {
  addObserver(observer: IObserver): void;
  removeObserver(observer: IObserver): void;
}

/** The data objects that a view observes, so that it can let go of them all at once. */
export class Bindings {
  private readonly subjects = new Set<Observable>();

  constructor(private readonly observer: IObserver) {}

  /** One that is bound already stays so. */
  add(...subjects: readonly Observable[]): void {
    for (const subject of subjects) {
      subject.addObserver(this.observer);
      this.subjects.add(subject);
    }
  }

  clear(): void {
    for (const subject of this.subjects) subject.removeObserver(this.observer);
    this.subjects.clear();
  }
}
