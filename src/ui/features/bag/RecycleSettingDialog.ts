/*
 * Shows stored recycling settings as tick boxes. A tap becomes a request, and draw alone sets the
 * boxes, always from the stored state.
 */
import { sendSetting, Setting, setting } from '#logic/settings';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** Which gear recycling may take besides the plain. */
export class RecycleSettingDialog extends skinned(PopUpBase, 'RecycleSettingDialogSkin') {
  /**
   * Field values are worked out after the base constructor has run, so the skin's buttons must
   * exist by then.
   */
  private readonly boxes = [
    { box: this.btn_jipin, id: Setting.RECYCLE_EXCELLENT },
    { box: this.btn_benzhiye, id: Setting.RECYCLE_OWN },
    { box: this.btn_fuhun, id: Setting.RECYCLE_GEMS },
  ];

  protected override myCreated(): void {
    for (const { box, id } of this.boxes) box.onChange((on) => this.ask(id, on));
  }

  protected override subjects = () => [gd.setting, gd.player];

  protected override draw(): void {
    for (const { box, id } of this.boxes) box.selected = !!setting(id).state;
  }

  /** The boxes change when the server has stored it. */
  private ask(id: number, state: boolean): void {
    // Puts the tapped box back to the stored state before asking. A box tapped from off to on
    // shows off again until a later draw finds the new state.
    this.draw();
    sendSetting(id, { state });
  }
}
