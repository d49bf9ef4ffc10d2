import { Capability } from '#logic/Capability';
import type { AnimationSheet } from '#platform/AnimationSheet';
import { resources } from '#platform/services/resources/ResourceManager';
import { Sheet } from './Sheet';

/** Sheets that load at once: more would hold up those that came first. */
const LOADS_AT_ONCE = 6;

const waiting: ActionLoader[] = [];
let running = 0;

function startNext(): void {
  // Behind a full-screen window nothing new is worth the line.
  while (waiting.length > 0 && running < LOADS_AT_ONCE && !Capability.onBack) waiting.shift()?.start();
}

/** Loads one animation sheet with its picture, in turn with the others. */
export class ActionLoader {
  private releases: (() => void)[] = [];
  private isRunning = false;
  private isEnded = false;

  constructor(
    /** Where the sheet lies. */
    private readonly address: string,
    private readonly loaded: (sheet: Sheet | null) => void,
  ) {}

  /** Begins when its turn comes, or at once, also when it has waited until now. */
  load(atOnce = false): void {
    this.leaveQueue();
    if (atOnce) return this.start();
    waiting.push(this);
    startNext();
  }

  private leaveQueue(): void {
    const at = waiting.indexOf(this);
    if (at >= 0) waiting.splice(at, 1);
  }

  start(): void {
    if (this.isRunning || this.isEnded) return;
    this.isRunning = true;
    running++;
    const { address } = this;
    this.releases.push(
      resources.hold('json', address, (data) => {
        if (this.isEnded) return;
        const sheet = data as AnimationSheet | null;
        if (!sheet?.frames) return this.finish(null);
        const picture = address.slice(0, address.lastIndexOf('/') + 1) + sheet.image;
        this.releases.push(
          resources.use(picture, (texture) => this.finish(texture && new Sheet(sheet, texture))),
        );
      }),
    );
  }

  /** Lets the files go, or gives the place in the queue up. */
  dispose(): void {
    this.isEnded = true;
    this.leaveQueue();
    this.endTurn();
    for (const release of this.releases.splice(0)) release();
  }

  /** Starts what a full-screen window held back. Called every frame. */
  static update(): void {
    startNext();
  }

  private finish(sheet: Sheet | null): void {
    this.endTurn();
    if (!this.isEnded) this.loaded(sheet);
  }

  private endTurn(): void {
    if (!this.isRunning) return;
    this.isRunning = false;
    running--;
    startNext();
  }
}
