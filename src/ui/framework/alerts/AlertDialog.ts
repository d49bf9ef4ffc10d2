import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { fields } from '#logic/text/joined';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { type AnswerCallback, cm, uim } from '#registry';
import { keepLateTaps } from '../lateTaps';
import { PopUpBase } from '../PopUpBase';
import { AlertDlgManager } from './AlertDlgManager';

const ALERTS = 2001;
/** What stands in an alert besides its text: title, tick box and buttons. */
const ROOM = 150;
const TICK = 34;
const LOWEST = 220;
/** More characters would push the buttons off the stage. */
const LONGEST = 400;

type Callback = AnswerCallback | null | undefined;

/** A question to the player. Its answer closes it first, and is told then. */
export class AlertDialog extends skinned(PopUpBase, 'AlertSkin') {
  static readonly CANCEL = 0;
  static readonly AGREE = 1;
  static readonly CLOSE = 2;
  /** The same answers with the box ticked. */
  static readonly CANCEL_SELECT = 10;
  static readonly AGREE_SELECT = 11;
  static readonly CLOSE_SELECT = 12;

  private callback: Callback;
  private modal = true;
  private stays = false;

  /**
   * `buttons` has the one that cancels first; a single one agrees. `_showType` changes nothing. With `stays` a tap beside
   * the alert leaves it open.
   */
  static showAlert(
    text: string,
    title: string,
    buttons: readonly string[],
    callback?: Callback,
    showClose = false,
    modal = true,
    showSelect = false,
    selectText = '',
    _showType = 0,
    stays = false,
  ): AlertDialog {
    const alert = new AlertDialog();
    Object.assign(alert, { callback, modal, stays });
    if (!Object.hasOwn(alert, 'btn_agree')) return alert.askPage(text, buttons);
    alert.write(text, title, buttons);
    alert.closeBtn.visible = showClose;
    alert.cb_select.visible = showSelect;
    alert.cb_select.label = selectText || Lang.get('不再提示');
    alert.height = Math.max(LOWEST, alert.txt_text.height + ROOM + (showSelect ? TICK : 0));
    uim.layer(ALERTS).addChild(alert);
    AlertDlgManager.Instance.add(alert);
    alert.show();
    return alert;
  }

  /** The alert of a row of the alert table. `args` fill its text; the options are those of `showAlert`. */
  static showAlertById(
    id: number,
    callback?: Callback,
    args?: unknown,
    showClose?: boolean,
    modal?: boolean,
    showSelect?: boolean,
    selectText?: string,
    showType?: number,
    stays?: boolean,
  ): AlertDialog {
    const row = cm.tipsBox[id];
    if (!row) console.error(`alert ${id} is not in the table tipsBox`);
    const values = args === undefined || args === null ? [] : Array.isArray(args) ? args : [args];
    return AlertDialog.showAlert(
      Lang.get(row?.text ?? '', ...values),
      row?.title ?? '',
      row?.buttons ? fields(row.buttons) : ['取消', '确定'],
      callback,
      showClose ?? row?.close === 1,
      modal,
      showSelect ?? row?.select === 1,
      selectText ?? row?.selectText,
      showType,
      stays,
    );
  }

  /** The theme is still on its way: the page itself has to ask. */
  private askPage(text: string, buttons: readonly string[]): this {
    const plain = text.replaceAll(/<br>/g, '\n').replaceAll(/<[^>]*>/g, '');
    queueMicrotask(() => {
      if (this.disposed) return;
      const agreed = buttons.length > 1 ? confirm(plain) : alert(plain) === undefined;
      this.callback?.run(agreed ? AlertDialog.AGREE : AlertDialog.CANCEL);
    });
    return this;
  }

  private write(text: string, title: string, buttons: readonly string[]): void {
    this.txt_title.text = title;
    this.img_line.visible = title !== '';
    this.txt_text.textFlow = Html.short(text, LONGEST);
    const [cancel, agree] = buttons.length > 1 ? buttons : [undefined, buttons[0]];
    this.btn_cancel.visible = cancel !== undefined;
    this.btn_cancel.label = cancel ?? '';
    this.btn_agree.label = agree ?? Lang.get('确定');
  }

  protected override createBlackRect(): void {
    if (this.modal) this.addBackdrop();
  }

  protected override myCreated(): void {
    const answers = [
      [this.btn_agree, AlertDialog.AGREE],
      [this.btn_cancel, AlertDialog.CANCEL],
    ] as const;
    for (const [button, answer] of answers) {
      this.addAutoEventListener(() => this.answer(answer), button);
    }
  }

  /** The close button, or a tap beside the alert. */
  override closeUI(): void {
    this.answer(AlertDialog.CLOSE);
  }

  protected override tappedBeside(): void {
    this.leave();
  }

  leave(): void {
    if (!this.stays) this.closeUI();
  }

  private answer(answer: number): void {
    const ticked = this.cb_select.visible && this.cb_select.selected;
    const { callback } = this;
    this.hide();
    callback?.run(ticked ? answer + AlertDialog.CANCEL_SELECT : answer);
  }

  /** Nobody waits for the answer longer than until then, by the engine's clock: the button that agrees counts down. */
  endAt(time: number): void {
    clock.after(time - clock.now, () => this.lapse(), this);
    if (!Object.hasOwn(this, 'btn_agree')) return;
    const { label } = this.btn_agree;
    const count = () => (this.btn_agree.label = `${label}(${Math.ceil((time - clock.now) / 1000)})`);
    clock.every(1000, count, this);
    count();
  }

  /** Closes it without the player's doing: his tap that comes too late touches nothing. */
  lapse(): void {
    if (this.parent?.children.at(-1) === this) keepLateTaps(this);
    this.hide();
  }

  /** Closes it without an answer. */
  override hide(): void {
    super.hide();
    this.dispose();
  }

  override dispose(): void {
    AlertDlgManager.Instance.remove(this);
    super.dispose();
  }
}
