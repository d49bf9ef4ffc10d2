/** Hears of changes: a message id or notification id with its data. */
export interface IObserver {
  update(id: number, data?: unknown): void;
}

/** Keeps a list of observers and tells them of changes, in the order in which they came. */
export class Subject {
  private observers: IObserver[] = [];

  get observerCount(): number {
    return this.observers.length;
  }

  addObserver(observer: IObserver): void {
    if (!this.observers.includes(observer)) this.observers = [...this.observers, observer];
  }

  removeObserver(observer: IObserver): void {
    if (this.observers.includes(observer))
      this.observers = this.observers.filter((other) => other !== observer);
  }

  /** One failing observer is reported and does not keep the others from hearing. */
  sendNotif(id: number, data?: unknown): void {
    for (const observer of this.observers) {
      try {
        observer.update(id, data);
      } catch (error) {
        console.error(`${observer.constructor.name} failed at notification ${id}:`, error);
      }
    }
  }
}
