import { Component } from '#platform/ui/Component';
import { defineValues } from '#platform/ui/values';

/** A control that shows a number between two others. */
export abstract class Range extends Component {
  declare value: number;
  declare minimum: number;
  declare maximum: number;
  /** The value is a multiple of it, counted from the minimum; 0 allows all. */
  declare snapInterval: number;

  /** The share of the way from minimum to maximum. */
  get ratio(): number {
    const { value, minimum, maximum } = this;
    return maximum > minimum ? (value - minimum) / (maximum - minimum) : 0;
  }

  /** The allowed value next to a wish. */
  fitting(value: number): number {
    const { minimum, maximum, snapInterval } = this;
    const above = (value || 0) - minimum;
    const steps = snapInterval > 0 ? Math.round(above / snapInterval) * snapInterval : above;
    return Math.max(minimum, Math.min(minimum + steps, maximum));
  }

  /** Value or size changed: place the parts. */
  abstract placeParts(): void;

  /** Losing its parts at its end is no reason to place them. */
  override invalidate(): void {
    if (!this.disposed) super.invalidate();
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    this.placeParts();
  }
}

function changed(range: Range): void {
  const fitting = range.fitting(range.value);
  // Setting it comes back here with the value that fits.
  if (fitting !== range.value) range.value = fitting;
  else range.placeParts();
}

defineValues(Range, { value: 0, minimum: 0, maximum: 100, snapInterval: 0 }, changed);
