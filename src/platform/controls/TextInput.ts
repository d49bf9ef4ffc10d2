import { Component } from '#platform/ui/Component';
import type { Label } from '#platform/ui/Label';
import { defineValues } from '#platform/ui/values';
import { EditableText } from './text/EditableText';

/**
 * A text field. Its skin has the part `textDisplay` and may have a `promptDisplay`, which shows while the field is
 * empty, and the state "focused".
 */
export class TextInput extends Component {
  declare readonly textDisplay: EditableText;
  declare readonly promptDisplay: Label | undefined;
  /** What to type, said in the empty field. */
  declare prompt: string;
  /** The most characters; 0 for no limit. */
  declare maxChars: number;
  /** The characters that may be typed, as in a regular expression's brackets: "0-9". Empty for all. */
  declare restrict: string;
  declare password: boolean;
  declare multiline: boolean;

  constructor(skinName = 'TextInputSkin') {
    super(skinName);
    const display: EditableText = this.textDisplay ?? this.addChild(new EditableText());
    Object.assign(this, { textDisplay: display });
    display.onTextShown(() => this.refresh());
    display.onFocus(() => this.refresh());
    display.onBlur(() => this.refresh());
    this.refresh();
  }

  get text(): string {
    return this.textDisplay.text;
  }

  set text(text: string | number) {
    this.textDisplay.text = `${text}`;
  }

  focus(): void {
    if (this.enabled) this.textDisplay.focus();
  }

  blur(): void {
    this.textDisplay.blur();
  }

  /** Runs when the player changes the text, not when code does. */
  onChange(handler: (text: string) => void): () => void {
    return this.textDisplay.onChange(handler);
  }

  onEnter(handler: () => void): () => void {
    return this.textDisplay.onEnter(handler);
  }

  onFocus(handler: () => void): () => void {
    return this.textDisplay.onFocus(handler);
  }

  onBlur(handler: () => void): () => void {
    return this.textDisplay.onBlur(handler);
  }

  /** Prompt and look follow the text. */
  refresh(): void {
    const { textDisplay, promptDisplay, prompt } = this;
    if (!textDisplay) return;
    textDisplay.eventMode = this.enabled ? 'static' : 'none';
    if (promptDisplay) Object.assign(promptDisplay, { text: prompt, visible: textDisplay.text === '' });
    this.currentState = !this.enabled ? 'disabled' : textDisplay.focused ? 'focused' : 'normal';
  }

  protected override enabledChanged(): void {
    if (!this.enabled) this.blur();
    this.refresh();
  }
}

defineValues(TextInput, { prompt: '' }, (input) => input.refresh());

/** The values of the text itself. */
for (const name of ['maxChars', 'restrict', 'password', 'multiline'] as const) {
  Object.defineProperty(TextInput.prototype, name, {
    get(this: TextInput) {
      return this.textDisplay[name];
    },
    set(this: TextInput, value: never) {
      this.textDisplay[name] = value;
    },
  });
}
