/*
 * Shows the contact of the channel's service to players who have recharged enough, and to the
 * others how much is still lacking. Everything comes from the channel's row in cm.supervip,
 * measured against gd.recharge. draw() also stores the text for the copy button, which copyText()
 * uses later, so both follow the same condition.
 */
import { goodNews } from '#logic/goodNews';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { follow } from '#logic/links';
import { rowsWith } from '#logic/rows';
import { SysUtils } from '#logic/host/SysUtils';
import { launchSettings, Vars } from '#platform/Vars';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { contactOf, kindOf } from './serviceWords';

const RECHARGE = 520;
const DEFAULT_TEXT = 2690;
/** The channel whose members are sent to a page of their own. */
const JUMPS = '510';

/** Who cares for the channel's best customers: shown to those who have recharged enough. */
export class FuliPopSuperMember extends skinned(UIBase, 'FuliPopSuperMemberSkin') {
  /** The channel's row; none: it has nobody for that. */
  static row = () => rowsWith(cm.supervip, 'channel', String(launchSettings().channel ?? ''))[0];

  /**
   * What the copy button takes; while it is empty, draw() hides the button.
   */
  private copy = '';

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.go(), this.btn_go);
    this.addAutoEventListener(() => void this.copyText(), this.btn_copy);
  }

  protected override subjects = () => [gd.recharge];

  protected override draw(): void {
    const row = FuliPopSuperMember.row();
    if (!row) return;
    // The recharge total is multiplied by 100 to match the row's money: with money 5000 and a
    // total of 20, 3000 is lacking. Zero or less means that the contact may be shown.
    const lacking = row.money - 100 * gd.recharge.allChargeState;
    // The first text that isn't empty wins; the language entry serves when the row has none.
    const words = row.wecha || row.h5Txt || row.pageTxt || Lang.getId(DEFAULT_TEXT);
    // The part before the bar is the introduction, the one after it the further text, which may be
    // absent.
    const [text = '', more = ''] = words.split('|');
    const { text: contact, copy } = contactOf(row, Vars.qudao);
    this.copy = lacking > 0 ? '' : copy;
    this.img_picture.source = row.picture;
    this.txt_intro.textFlow = Html.toEle(text);
    this.txt_more.textFlow = Html.toEle(more);
    this.img_code.source = lacking > 0 ? null : row.weChatCode;
    this.txt_text.text = lacking > 0 ? `您当前还需充值${lacking}灵符，即可显示${kindOf(row)}` : contact;
    this.btn_copy.visible = this.copy !== '';
    this.btn_go.label = this.jumps ? '立即跳转' : '立即充值';
  }

  /** Who may see the contact is led there. */
  private get jumps(): boolean {
    const row = FuliPopSuperMember.row();
    return (
      !!row && String(launchSettings().channel) === JUMPS && row.money <= 100 * gd.recharge.allChargeState
    );
  }

  private go(): void {
    const link = FuliPopSuperMember.row()?.buttonLink;
    if (this.jumps && link) follow(`5#${link}`);
    else uim.show(RECHARGE);
  }

  private async copyText(): Promise<void> {
    // Both outcomes are handled in the same then(), so a refused copy ends as a notice and not as
    // an unhandled rejection.
    await SysUtils.Instance.copyToClipboard(this.copy).then(
      () => goodNews('复制成功!'),
      () => ncm.err('复制失败，请手动输入'),
    );
  }
}
