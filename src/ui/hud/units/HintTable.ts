import type { Container } from 'pixi.js';
import { checkOpenLevel } from '#logic/openLevel';

const noPlace: Place = [];
type Place = [x?: number, y?: number, image?: string, counted?: boolean];

/** A button whose red dot tells that its window has something to do. */
export interface Hint {
  button: Container | undefined;
  /** The dot is left as it is while this window is closed to the player. */
  window?: number;
  lit(): boolean;
  /** Where the dot sits and how it counts: the arguments that follow in `updateHint`. */
  place?: Readonly<Place>;
}

interface HintHost {
  updateHint(button: Container, on: boolean, ...place: Place): void;
}

/** The red dots of a bar's buttons. */
export class HintTable {
  constructor(
    private readonly host: HintHost,
    private readonly hints: readonly Hint[],
    private readonly isOpen: (window: number) => boolean = checkOpenLevel,
  ) {}

  /** Sets all dots, or those of some buttons. */
  draw(...only: readonly (Container | undefined)[]): void {
    for (const { button, window, lit, place } of this.hints) {
      if (!button || (only.length > 0 && !only.includes(button))) continue;
      if (window === undefined || this.isOpen(window))
        this.host.updateHint(button, lit(), ...(place ?? noPlace));
    }
  }
}
