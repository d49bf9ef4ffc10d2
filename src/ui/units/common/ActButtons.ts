import { Group } from '#platform/ui/Group';
import { Button } from '#platform/ui/Button';
import { onTap } from '#platform/ui/touch';
import { ViewHint } from '#ui/framework/ViewHint';
import { type Act, asksForIt, dressButton, perform } from './Act';

/**
 * What can be done, as buttons side by side, the first one golden: `<ActButtons name="acts" layout="row" gap="12"/>`. With
 * `fill` they share the width.
 */
export class ActButtons extends Group {
  gold = 'GoldButton';
  plain = 'BronzeButton';
  fill = false;
  private acts: readonly Act[] = [];
  private readonly buttons: Button[] = [];
  private readonly dots = new ViewHint();

  constructor() {
    super();
    this.own(() => this.dots.dispose());
  }

  show(acts: readonly Act[]): void {
    this.acts = acts;
    this.visible = acts.length > 0;
    while (this.buttons.length > acts.length) this.buttons.pop()!.dispose();
    for (const [place, act] of acts.entries()) {
      const button = (this.buttons[place] ??= this.addButton(place));
      dressButton(button, act);
      this.dots.updateHint(button, asksForIt(act));
    }
  }

  /** The button of an act, for tests and guides. */
  buttonOf(place: number): Button | undefined {
    return this.buttons[place];
  }

  private addButton(place: number): Button {
    const button = this.addChild(new Button(place === 0 ? this.gold : this.plain));
    if (this.fill) button.percentWidth = 100;
    onTap(button, () => {
      const act = this.acts[place];
      if (act) perform(act);
    });
    return button;
  }
}
