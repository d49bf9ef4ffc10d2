/*
 * Checks a typed title, has the player confirm it and submits it. The right to name is tested
 * before the text, and the reply decides whether the window closes and whether the naming page
 * hears of it.
 */
import { submitTitle } from '#logic/activities/naming';
import { CallBack3 } from '#logic/CallBack';
import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const NAMED = 824;
const SOUND = 200;

/** Takes the title that the player gives his server. */
export class NamingPop extends skinned(PopUpBase, 'NamingPopSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_submit, () => this.ask());
  }

  private ask(): void {
    if (!gd.feasts.qufuNameInfo?.hasGuanMingPower) {
      ncm.err('您没有冠名权');
      return this.closeUI();
    }
    // Spaces around the title are dropped first, so a title of spaces alone counts as empty.
    const title = this.input.text.trim();
    if (!title) return ncm.err('名字为空');
    // Text equal to the prompt counts as nothing typed, and the prompt itself serves as the
    // message.
    if (title === this.input.prompt) return ncm.err(title);
    // Escaping is for the dialog's markup only; the title is submitted as typed.
    const question = `是否确认提交冠名名称为： ${Html.str(Html.escape(title), 0x01f801)}？`;
    const answered = (answer: number): void => {
      if (answer === AlertDialog.AGREE) this.submit(title);
    };
    AlertDialog.showAlert(question, '提示', ['取 消', '确 认'], new CallBack3(answered));
  }

  private submit(title: string): void {
    submitTitle(
      title,
      (reply) => {
        // Without a reply the window stays open for another try. A reply closes it whatever its
        // code, but only code 200 makes NamingPage ask for the title again.
        if (!reply) return ncm.err('没有提交成功，请再试一次');
        const { code, message } = reply;
        if (code === SOUND) gd.feasts.sendNotif(NAMED);
        if (message) ncm.err(message);
        this.closeUI();
      },
      this,
    );
  }
}
