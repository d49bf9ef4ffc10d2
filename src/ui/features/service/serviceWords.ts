import type { RowOf } from '#config/tables';

type SuperVip = RowOf<'supervip'>;

/** What a row of `supervip` has to tell: its kind by the words of the condition. */
export function kindOf({ QQ, weChatCode, weChat }: SuperVip): string {
  if (QQ) return 'QQ号';
  if (weChatCode) return '二维码';
  return weChat ? '微信' : '信息';
}

/** What a member reads, and what his copy button takes. */
export function contactOf(row: SuperVip, qudao: string): { text: string; copy: string } {
  const { QQ, weChat, weChatCode } = row;
  const qqLine = `${qudao === '112' ? '专属QQ公众号（非QQ群）' : '美女QQ号'}: ${QQ}`;
  const weChatLine = `美女微信号: ${weChat}`;
  const scan = weChatCode ? '\n扫码二维码\n立即添加VIP客服小姐姐' : '';
  if (QQ && weChat) return { text: `${qqLine}\n${weChatLine}`, copy: QQ };
  if (QQ) return { text: qqLine + scan, copy: QQ };
  return weChat ? { text: weChatLine + scan, copy: weChat } : { text: scan.trim(), copy: '' };
}
