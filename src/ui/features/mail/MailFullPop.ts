/*
 * Shows one of two warnings about the letter box, chosen by the `select` number it is opened with;
 * its button closes this window and opens window 526 instead.
 */
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';

const PEOPLE = 526;
const FULL = 2;

/** Warns that the letter box fills up: then the oldest mails are lost. */
export class MailFullPop extends skinned(PopUpBase<{ select: number }>, 'MailFullPopSkin') {
  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      this.closeUI();
      uim.show(PEOPLE, new UIData(null, 0));
    }, this.btn_go);
  }

  override refr(): void {
    // Any other number, and a window opened without data, falls to the milder text.
    const isFull = this.opd.data?.select === FULL;
    this.img_full.source = isFull ? 'icon_ceiling_prompt' : 'icon_ceiling';
    this.txt_text.text = isFull
      ? '邮箱已经满了！\n新邮件来时，最早的会被清理，请尽快领取附件。'
      : '邮箱快满了！\n超过100封时，最早的会被清理，请及时整理。';
  }
}
