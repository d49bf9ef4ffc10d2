import type { PointData } from 'pixi.js';
import { onDrag } from '#platform/ui/touch';
import type { View } from '#platform/ui/View';
import { Range } from './Range';

/**
 * A handle (`thumb`) on a `track`; the skin may have a `trackHighlight` that reaches up to it. Only the player's hand
 * calls the listeners of `onChange`.
 */
abstract class Slider extends Range {
  declare readonly track: View | undefined;
  declare readonly thumb: View | undefined;
  declare readonly trackHighlight: View | undefined;
  readonly #handlers = new Set<(value: number) => void>();
  #grip = 0;

  constructor(skinName: string) {
    super(skinName);
    onDrag(this, {
      start: (event) => {
        if (!this.enabled) return false;
        // The scroller around it must stay still.
        event.stopPropagation();
        const at = this.along(this.toLocal(event.global));
        const centre = this.start + this.ratio * this.way;
        this.#grip = Math.abs(at - centre) <= this.thumbSize / 2 ? at - centre : 0;
        this.slideTo(at);
        return true;
      },
      move: (event) => this.slideTo(this.along(this.toLocal(event.global))),
    });
  }

  /** Runs when the player moves the handle to another value. */
  onChange(handler: (value: number) => void): () => void {
    this.#handlers.add(handler);
    return () => void this.#handlers.delete(handler);
  }

  /** The coordinate along the track. */
  protected abstract along(point: PointData): number;
  protected abstract get thumbSize(): number;
  /** Where the handle's centre stands at the minimum, and how far the maximum is from there; negative for upwards. */
  protected abstract get start(): number;
  protected abstract get way(): number;

  private slideTo(place: number): void {
    const before = this.value;
    const share = this.way === 0 ? 0 : (place - this.#grip - this.start) / this.way;
    this.value = this.fitting(this.minimum + share * (this.maximum - this.minimum));
    if (this.value !== before) for (const handler of this.#handlers) handler(this.value);
  }
}

/** Slides from left to right. */
export class HSlider extends Slider {
  constructor(skinName = 'HSliderSkin') {
    super(skinName);
  }

  protected along(point: PointData): number {
    return point.x;
  }

  protected get thumbSize(): number {
    return this.thumb?.width ?? 0;
  }

  protected get start(): number {
    return (this.track?.x ?? 0) + this.thumbSize / 2;
  }

  protected get way(): number {
    return (this.track?.width ?? this.width) - this.thumbSize;
  }

  placeParts(): void {
    const centre = this.start + this.ratio * this.way;
    if (this.thumb) this.thumb.x = centre - this.thumbSize / 2;
    if (this.trackHighlight) this.trackHighlight.width = centre - this.trackHighlight.x;
  }
}

/** Slides from bottom to top. */
export class VSlider extends Slider {
  constructor(skinName = 'VSliderSkin') {
    super(skinName);
  }

  protected along(point: PointData): number {
    return point.y;
  }

  protected get thumbSize(): number {
    return this.thumb?.height ?? 0;
  }

  protected get start(): number {
    return (this.track?.y ?? 0) + (this.track?.height ?? this.height) - this.thumbSize / 2;
  }

  protected get way(): number {
    return this.thumbSize - (this.track?.height ?? this.height);
  }

  placeParts(): void {
    const centre = this.start + this.ratio * this.way;
    if (this.thumb) this.thumb.y = centre - this.thumbSize / 2;
    if (!this.trackHighlight) return;
    this.trackHighlight.y = centre;
    this.trackHighlight.height = this.start + this.thumbSize / 2 - centre;
  }
}
