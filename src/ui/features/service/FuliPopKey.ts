import { http } from '#platform/services/http';
import { skinned } from '#platform/ui/skin/skinned';
import { launchSettings, Vars } from '#platform/Vars';
import { gd, ncm, PlatformManager, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';

const COPIED = 0;
const SERVICE = 567;

/** Where a code is sent: the host's address with who asks. */
export function codeAddress(code: string, now = Date.now()): string {
  const { check_codeUrl = '', platform = '', qudao = '' } = launchSettings();
  const { player } = gd;
  const query = {
    userid: Vars.username,
    name: player.roleName,
    code,
    serverid: Vars.serverid,
    operid: platform,
    platformId: qudao,
    serverDomain: Vars.serverHost,
    roleid: player.uid.toString(),
    timestamp: now,
  };
  const parts = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`);
  return `${String(check_codeUrl)}${parts.join('&')}`;
}

/** Redeems a gift code. */
export class FuliPopKey extends skinned(UIBase, 'FuliPopKeySkin') {
  private isAsking = false;

  protected override myCreated(): void {
    this.addAutoEventListener(() => void this.redeem(), this.btn_get);
    this.addAutoEventListener(() => this.paste(), this.btn_paste);
    this.own(this.txt_input.onEnter(() => void this.redeem()));
  }

  override refr(): void {
    this.btn_paste.visible = !!PlatformManager?.Instance.offersCopiedText;
  }

  private paste(): void {
    PlatformManager.Instance.appGetCopyText((status, { text }) => {
      if (status === COPIED && this.inView) this.txt_input.text = text;
    });
  }

  /** One code at a time: a second request would be told that it is used. */
  private async redeem(): Promise<void> {
    const code = this.txt_input.text.trim();
    if (!code) return ncm.err('请输入激活码');
    if (this.isAsking) return;
    this.isAsking = true;
    this.btn_get.enabled = false;
    const answer = await http.json<{ msg?: string } | null>(codeAddress(code));
    this.isAsking = false;
    const told = answer.ok ? answer.value?.msg : undefined;
    // Only its words say whether it is good news.
    if (told) ncm.showAnnounce3(told);
    else ncm.err('兑换失败，请检查网络后重试');
    if (this.disposed) return;
    this.btn_get.enabled = true;
    // Who types the next code already finishes it.
    if (told && this.txt_input.text.trim() === code) uim.hide(SERVICE);
  }
}
