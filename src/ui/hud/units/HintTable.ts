import type { Container } from 'pixi.js';
import { backlog } from '#net/backlog';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { clock } from '#platform/services/Clock';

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

/** News comes by the dozen: so long after the first piece all dots are looked at once. */
const REST = 400;

/** What any news may have changed: returns what to call at each piece of it. */
export function lookSoon(owner: object, look: () => void): () => void {
  let pending: (() => void) | undefined;
  return () => {
    pending ??= clock.after(
      REST,
      () => {
        pending = undefined;
        look();
      },
      owner,
    );
  };
}

/** The red dots of a bar's buttons. */
export class HintTable {
  constructor(
    private readonly host: HintHost,
    private readonly hints: readonly Hint[],
    private readonly isOpen: (window: number) => boolean = checkOpenLevel,
  ) {}

  /** Sets all dots, or those of some buttons. What they tell of comes with the features. */
  draw(...only: readonly (Container | undefined)[]): void {
    if (backlog.isOpen) return;
    for (const { button, window, lit, place } of this.hints) {
      if (!button || (only.length > 0 && !only.includes(button))) continue;
      if (window === undefined || this.isOpen(window))
        this.host.updateHint(button, lit(), ...(place ?? noPlace));
    }
  }
}
