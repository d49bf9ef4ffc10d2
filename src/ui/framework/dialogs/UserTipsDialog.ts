/*
 * Shows a titled text and, if the caller allows it, a button to withdraw consent. That button asks
 * for confirmation first; agreeing then reloads or ends the game in the way that fits the
 * platform, and any other answer changes nothing.
 */
import { CallBack3 } from '#logic/CallBack';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { isMiniGame } from '#logic/windows';
import { NetManager } from '#net/NetManager';
import { appShell } from '#platform/host/appShell';
import { reloadGame, reloadPage } from '#platform/host/reload';
import { skinned } from '#platform/ui/skin/skinned';
import { launchSettings } from '#platform/Vars';
import { AlertDialog } from '#registry';
import { PopUpBase } from '../PopUpBase';

/**
 * A long text of the operator's: `new UIData(0, text, title, can be withdrawn)`, or the id of a language text with its
 * value. Whoever withdraws his consent leaves the game.
 */
export class UserTipsDialog extends skinned(PopUpBase<number>, 'UserTipsDialogSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.ask(), this.btn_cancel);
  }

  override refr(): void {
    const { data, args } = this.opd;
    const [text = '', title = '', canWithdraw] = args;
    this.txt_title.textFlow = Html.toEle(String(title));
    // With an id in data, the first argument is the value for the language text; with 0 it is the
    // text itself.
    this.txt_desc.textFlow = Html.toEle(data ? Lang.getId(data, text) : String(text));
    this.btn_cancel.visible = canWithdraw === true;
    // The window can be opened again with another text, which has to start at its top and not
    // where the last one was left.
    this.scroller.scrollTo({ v: 0 });
  }

  private ask(): void {
    const answered = (answer: number): void => {
      if (answer === AlertDialog.AGREE) withdraw();
    };
    const text = '如您撤回隐私协议，将无法体验游戏的全部功能！';
    AlertDialog.showAlert(text, '提示', ['取 消', '确认撤回'], new CallBack3(answered), true);
  }
}

function withdraw(): void {
  if (isMiniGame()) return reloadGame('刷新游戏');
  const { isMobile, isAdroid } = launchSettings();
  // Number() lets the setting be 1 or "1". This branch doesn't return, so the page reload below
  // follows the request to the host as well.
  if (Number(isMobile) === 1 && isAdroid) {
    console.log('------------返回  退出进程------------------');
    NetManager.Instance.disconnect();
    appShell.send('ReqKillProgress');
  }
  reloadPage();
}
