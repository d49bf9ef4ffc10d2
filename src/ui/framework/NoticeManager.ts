import { Html } from '#logic/Html';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { type NoticeLine, uim } from '#registry';

const RED = 0xe70909;
const GREEN = 0x28ef01;
const NOTICES = 995;

class Toast extends skinned(Component, 'NoticeSkin') {}

/** Short notices over all windows. */
export class NoticeManager {
  private toast: Toast | undefined;

  /** What went wrong, in the middle of the stage: it rises and fades. */
  err(text: string, colour = RED): void {
    this.toast?.dispose();
    const toast = new Toast();
    this.toast = toast;
    toast.eventMode = 'none';
    toast.txt_notice.textFlow = Html.getHTML(text, colour);
    uim.layer(NOTICES).addChild(toast);
    toast.position.set((uim.stageWidth - toast.width) / 2, uim.stageHeight * 0.4);
    Tween.get<Toast>(toast)
      .wait(1200)
      .to({ y: toast.y - 40, alpha: 0 }, 800)
      .call(() => toast.dispose());
  }

  /** What was gained or happened: one line or several. */
  show(message: string | NoticeLine | readonly (string | NoticeLine)[], colour = GREEN): void {
    const last = [message].flat().at(-1);
    if (typeof last === 'string') this.err(last, colour);
    else if (last) this.err(last.txt, last.color ?? colour);
  }

  /** A countdown to a server second, until it ends or the map changes. */
  showBiqiTime(_endSeconds: number): void {}
}
