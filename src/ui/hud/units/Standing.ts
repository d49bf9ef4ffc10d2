import type { Container } from 'pixi.js';
import { clock } from '#platform/services/Clock';

/** So long a press may still be meant for the button that stood there before. */
export const SETTLING = 500;

/** Who stands where in a row of buttons that close up and make room: none takes the press that was meant for another. */
export class Standing {
  private places = new Map<string, Container>();
  private readonly moved = new WeakMap<Container, number>();

  /** They stand otherwise now. */
  change(places: Map<string, Container>): void {
    for (const [place, button] of places)
      if ((this.places.get(place) ?? button) !== button) this.moved.set(button, clock.now);
    this.places = places;
  }

  isMeant(button: Container): boolean {
    return clock.now >= (this.moved.get(button) ?? -SETTLING) + SETTLING;
  }
}
