import { Component } from './Component';
import type { Label } from './Label';
import type { Picture } from './Picture';
import { comesUp, onTouch, Touch } from './touch';
import { defineValues } from './values';

/**
 * A button. Its skin may have the parts `labelDisplay` and `iconDisplay`, and the states "down" and "disabled". A state
 * that code sets is the one it returns to after a press.
 */
export class Button extends Component {
  declare label: string;
  declare icon: string | null;
  declare readonly labelDisplay: Label | undefined;
  declare readonly iconDisplay: Picture | undefined;
  #resting: string | undefined;
  #pressed = false;

  constructor(skinName = 'BronzeButton') {
    super(skinName);
    this.cursor = 'pointer';
    const press = (pressed: boolean) => () => {
      this.#pressed = pressed;
      this.showState();
    };
    onTouch(this, Touch.Down, press(true));
    for (const end of [Touch.Up, Touch.UpOutside, Touch.Out] as const) onTouch(this, end, press(false));
    this.on('visibleChanged', () => showIcon(this));
  }

  override get currentState(): string {
    return super.currentState;
  }

  override set currentState(state: string) {
    this.#resting = state;
    this.showState();
  }

  /** The states that suit the button now, the best first; the first that the skin has is shown. */
  protected suitableStates(): string[] {
    if (!this.enabled) return ['disabled'];
    if (this.#pressed) return ['down'];
    return [];
  }

  protected showState(): void {
    const states = this.suitableStates();
    super.currentState = states.find((state) => this.hasState(state)) ?? this.#resting ?? 'up';
  }

  protected override enabledChanged(): void {
    this.cursor = this.enabled ? 'pointer' : 'default';
    this.showState();
  }

  protected override skinChanged(): void {
    showFace(this);
    this.showState();
  }
}

/** Two words of a caption that are one character each: "升 级". */
const SPREAD = /^(\p{Script=Han}) (\p{Script=Han})$/u;

/** Without amounts that run on; sums of money are no such amounts. */
const wordsOf = (text: string): string => text.replace(/\d+(?![\d元])/g, '');

/** Gives the skin's parts what the button shows. A part keeps its own text or picture while the button has none. */
function showFace(button: Button): void {
  const { label, icon, labelDisplay, iconDisplay } = button;
  if (labelDisplay && label) {
    // Captions come spread or not: side by side they look alike.
    const text = label.replace(SPREAD, '$1$2');
    // What was put in by a double tap isn't taken out again. Amounts may run on.
    const before = labelDisplay.text;
    if (before && before !== text && wordsOf(before) !== wordsOf(text)) comesUp(button);
    labelDisplay.text = text;
  }
  if (iconDisplay?.source && icon) iconDisplay.source = icon;
  else showIcon(button);
}

/** The pictures of buttons that a new player doesn't have yet need not come. */
function showIcon({ visible, icon, iconDisplay }: Button): void {
  if (visible && icon && iconDisplay) iconDisplay.source ??= icon;
}

defineValues(Button, { label: '', icon: null }, showFace);
