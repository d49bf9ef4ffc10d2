import { onDrag } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { Range } from './Range';

/**
 * A handle (`thumb`) that slides from left to right on a `track`; the skin may have a `trackHighlight` that reaches up to
 * it. Only the player's hand calls the listeners of `onChange`.
 */
export class HSlider extends Range {
  declare readonly track: View | undefined;
  declare readonly thumb: View | undefined;
  declare readonly trackHighlight: View | undefined;
  readonly #handlers = new Set<(value: number) => void>();
  #grip = 0;

  constructor(skinName = 'HSliderSkin') {
    super(skinName);
    onDrag(this, {
      start: (event) => {
        if (!this.enabled) return false;
        // The scroller around it must stay still.
        event.stopPropagation();
        const at = this.toLocal(event.global).x;
        const centre = this.start + this.ratio * this.way;
        this.#grip = Math.abs(at - centre) <= this.thumbWidth / 2 ? at - centre : 0;
        this.slideTo(at);
        return true;
      },
      move: (event) => this.slideTo(this.toLocal(event.global).x),
    });
  }

  /** Runs when the player moves the handle to another value. */
  onChange(handler: (value: number) => void): () => void {
    this.#handlers.add(handler);
    return () => void this.#handlers.delete(handler);
  }

  private get thumbWidth(): number {
    return this.thumb?.width ?? 0;
  }

  /** Where the handle's centre stands at the minimum, and how far the maximum is from there. */
  private get start(): number {
    return (this.track?.x ?? 0) + this.thumbWidth / 2;
  }

  private get way(): number {
    return (this.track?.width ?? this.width) - this.thumbWidth;
  }

  private slideTo(place: number): void {
    const before = this.value;
    const share = this.way === 0 ? 0 : (place - this.#grip - this.start) / this.way;
    this.value = this.fitting(this.minimum + share * (this.maximum - this.minimum));
    if (this.value !== before) for (const handler of this.#handlers) handler(this.value);
  }

  placeParts(): void {
    const centre = this.start + this.ratio * this.way;
    if (this.thumb) this.thumb.x = centre - this.thumbWidth / 2;
    if (this.trackHighlight) this.trackHighlight.width = centre - this.trackHighlight.x;
  }
}
