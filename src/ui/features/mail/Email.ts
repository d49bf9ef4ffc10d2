/*
 * Shows the mails in two tabs and lets the player read, claim and delete them. `gd.email` owns the
 * mails; the page keeps the chosen id and the set of mails that called when it was opened. Each
 * drawing sorts the tab's mails afresh, settles on one, shows it and reports it as read if it is
 * new. Claims and reads go through `asking`, and when a claimed mail is announced, `update` lets
 * its rewards fly to the bag.
 */
import { Notif } from '#data/Notif';
import { calls, holdsItems } from '#data/social/mails';
import { Html } from '#logic/Html';
import { keyOf } from '#logic/keys';
import { getCol } from '#logic/text/colour';
import { itemCounts } from '#logic/text/items';
import { dateText } from '#logic/time/dateText';
import type { Reply } from '#net/defineModel';
import { EmailModel, MailState } from '#net/models/EmailModel';
import type { Long } from '#platform/Long';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { UIBase } from '#ui/framework/UIBase';
import { ViewHint } from '#ui/framework/ViewHint';
import { Asking } from '#ui/units/common/Asking';
import { ask } from '#ui/units/common/ask';
import { flyToBag } from '#ui/units/common/flyToBag';
import { StockRow } from '#ui/units/common/StockRow';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { rewardCells } from '#ui/units/rewardCells';

export type Mail = Reply<typeof EmailModel, 4>;

const MOST = 100;
/** From so many mails on the count warns, and from so many on mails are lost. */
const counts = [
  { from: MOST, style: 4012 },
  { from: 95, style: 4004 },
  { from: 0, style: 4007 },
];
const FULL_ALERT = 738;
/** The purses of the head, each with its bound twin. */
const purses = [
  [20, 41],
  [1, 499],
  [2, 6],
] as const;

/** How much a mail brings of each currency, and what else. */
export function attachments(items: string): { sums: number[]; others: string } {
  // Both ids of a purse are added into one sum. Five of item 20, three of 41 and two of 7 give
  // sums of 8, 0 and 0, and the others read "7#2".
  const all = itemCounts(items);
  const sums = purses.map((purse) =>
    all.filter(({ itemId }) => purse.some((id) => id === itemId)).reduce((sum, { count }) => sum + count, 0),
  );
  const isMoney = (itemId: number): boolean => purses.flat().some((id) => id === itemId);
  const others = all
    .filter(({ itemId }) => !isMoney(itemId))
    .map(({ itemId, count }) => `${itemId}#${count}`);
  return { sums, others: others.join('&') };
}

class MailRow extends skinned(ItemRendererBase<Mail>, 'MailRowSkin') {
  private readonly dots = new ViewHint();

  protected override toInitUIInfo(): void {
    this.own(() => this.dots.dispose());
  }

  protected override toInitDataBase(mail: Mail): void {
    const isNew = mail.state === MailState.NEW;
    this.img_letter.source = isNew ? 'mail_closed' : 'mail_open';
    this.img_gift.visible = holdsItems(mail);
    // Escaped before it is shortened, so that signs in the title are not read as markup.
    this.txt_title.textFlow = Html.short(Html.escape(mail.title), 11);
    // Only a mail that has been read and holds nothing more to claim is faded.
    this.txt_title.alpha = isNew || holdsItems(mail) ? 1 : 0.8;
    // Mail times are in seconds, while the date text takes milliseconds.
    this.txt_time.text = dateText(mail.time * 1000);
    this.dots.updateHint(this.img_letter, calls(mail), 10, -8);
  }
}

/** The mails of the player: what they say, and what they bring. */
export class Email extends skinned(UIBase, 'EmailSkin') {
  private chosen: Long | undefined;
  private readonly asking = new Asking();
  /** What called when the player came: it stands first, and stays where it is when it is read. */
  private waiting = new Set<string>();

  override refr(): void {
    super.refr();
    const { emails, baodians } = gd.email;
    // Taken once on opening and not at each drawing; otherwise a mail would drop down the list the
    // moment it was read.
    this.waiting = new Set([...emails, ...baodians].filter(calls).map(({ id }) => keyOf(id)));
    const calling = [emails, baodians].findIndex((mails) => mails.some(calls));
    // The first tab with a calling mail is chosen; if none calls, the current tab stays.
    if (calling >= 0) this.tabs.chosen = calling;
  }

  protected override myCreated(): void {
    this.list.itemRenderer = MailRow;
    this.money.itemRenderer = StockRow;
    this.own(this.tabs.onChoose(() => this.draw()));
    this.list.onItemTap(({ item }) => this.choose(item as Mail));
    this.own(this.txt_content.onLink((link, { global }) => ChatAnnounce.onLink(link, global)));
    this.addAutoEventListener(() => this.claim(this.mail), this.btn_claim);
    this.addAutoEventListener(() => this.discard(), this.btn_delete);
    // Covers the mails of the tab in view, not those of the other one.
    this.addAutoEventListener(() => this.claim(...this.mails.filter(holdsItems)), this.btn_claimAll);
    this.addAutoEventListener(() => this.discardAll(), this.btn_deleteAll);
  }

  protected override subjects = () => [gd.email];

  /** Mails, or what the treasure book has sent. */
  private get mails(): Mail[] {
    const { emails, baodians } = gd.email;
    const place = ({ id }: Mail): number => Number(!this.waiting.has(keyOf(id)));
    // Sorted as a copy, since `sort` works in place and would reorder the stored mails. Those in
    // `waiting` get place 0 and come first; within each group the newest leads.
    return [...(this.tabs.chosen === 1 ? baodians : emails)].sort(
      (a, b) => place(a) - place(b) || b.time - a.time,
    );
  }

  private get mail(): Mail | undefined {
    const { chosen, mails } = this;
    // Ids are compared by key, because two `Long` objects with the same value are not identical.
    // If the chosen mail is gone or none was chosen, the first one takes its place.
    return mails.find(({ id }) => keyOf(id) === keyOf(chosen)) ?? mails[0];
  }

  private choose(mail: Mail): void {
    this.chosen = mail.id;
    // The text of the previous mail may have been scrolled down; the new one should start at its
    // top.
    this.scr_content.scrollTo({ v: 0 });
    this.redraw();
  }

  protected override draw(): void {
    const { emails, baodians } = gd.email;
    this.tabs.visible = baodians.length > 0;
    this.tabs.show([
      { key: 0, name: '邮件', dot: emails.some(calls) },
      ...(baodians.length > 0 ? [{ key: 1, name: '宝典', dot: baodians.some(calls) }] : []),
    ]);
    const { mails, mail } = this;
    this.list.show(mails);
    this.list.selectedIndex = mail ? mails.indexOf(mail) : -1;
    // The bounds run from high to low, so the first match is the strictest: 97 mails take the
    // style of 95. The bound of 0 fits any number, which is why the result is never undefined.
    const { style } = counts.find(({ from }) => mails.length >= from)!;
    const count = Html.str(mails.length, getCol(style));
    this.txt_count.textFlow = Html.toEle(`邮件数量：${count}/${MOST} (超过${MOST}将被清理) `);
    this.txt_none.visible = mails.length === 0;
    this.btn_claimAll.visible = this.btn_deleteAll.visible = mails.length > 0;
    this.updateHint(this.btn_claimAll, mails.some(holdsItems));
    this.drawMail(mail);
    // Drawing a mail counts as reading it, including the first one shown without a tap.
    if (mail) this.read(mail);
  }

  private drawMail(mail: Mail | undefined): void {
    this.txt_time.text = mail ? `时间: ${dateText(mail.time * 1000)}` : '';
    this.txt_title.text = mail ? `主题: ${mail.title}` : '';
    this.txt_sender.text = mail ? `发送者: ${mail.sender}` : '';
    this.txt_content.textFlow = Html.toEle(mail?.content);
    const isClaimed = mail?.state === MailState.CLAIMED;
    this.grp_items.visible = !!mail?.items;
    const { sums, others } = attachments(mail?.items ?? '');
    // Each sum appears under the first id of its purse, and currencies that the mail does not
    // bring are left out.
    this.money.show(purses.flatMap(([itemId], i) => (sums[i] ? { itemId, sum: sums[i] } : [])));
    this.rewards.show(rewardCells(others));
    this.grp_gifts.filters = isClaimed ? [FilterUtil.FILTER_GRAY()] : [];
    this.img_claimed.visible = isClaimed;
    this.btn_claim.visible = !!mail && holdsItems(mail);
    this.updateHint(this.btn_claim, this.btn_claim.visible);
    this.btn_delete.visible = !!mail;
  }

  /** Only new ones: the answer draws the page again. */
  private read({ id, state }: Mail): void {
    // The key holds the mail's id, so a pending question about one mail is kept apart from that
    // about another.
    if (state === MailState.NEW) this.asking.ask(`read ${keyOf(id)}`, () => EmailModel.ins().send3([id]));
  }

  /**
   * Takes one mail or many and sends a single request for them. An undefined mail, as in an empty
   * tab, is dropped, and so are those with nothing to claim.
   */
  private claim(...wanted: readonly (Mail | undefined)[]): void {
    const mails = wanted.filter((mail) => mail !== undefined).filter(holdsItems);
    if (mails.length === 0) return ncm.err('没有可领取的附件');
    this.asking.ask('claim', () => EmailModel.ins().send5(mails.map(({ id }) => id)));
  }

  /**
   * The open question is looked at last, so news of unclaimed mails does not touch it. Without a
   * claim made here, nothing flies.
   */
  override update(id: number, data?: unknown): void {
    if (id !== Notif.MAIL || (data as Mail).state !== MailState.CLAIMED || !this.asking.answered('claim'))
      return;
    flyToBag((data as Mail).items, this.rewards);
  }

  private discard(): void {
    const { mail } = this;
    if (!mail) return;
    // Holds on to the mail seen at the tap, so a new choice while the question is open does not
    // change what is deleted.
    const run = (): void => EmailModel.ins().send7([mail.id]);
    if (holdsItems(mail)) ask('这封邮件还有附件没有领取，删除后附件也会消失，确定删除吗？', run);
    else run();
  }

  /** What still has something to give stays. */
  private discardAll(): void {
    // The list is fixed before the question is asked, so the number the player confirms matches
    // the mails that are sent for deletion.
    const done = this.mails.filter((mail) => !holdsItems(mail));
    if (done.length === 0) return ncm.err('没有可删除的邮件，附件还没领取的会留下');
    const unread = done.filter(({ state }) => state === MailState.NEW).length;
    const warning = unread > 0 ? `其中${unread}封还没读。` : '';
    ask(`确定删除${done.length}封邮件吗？${warning}附件还没领取的会留下。`, () =>
      EmailModel.ins().send7(done.map(({ id }) => id)),
    );
  }

  protected override closed(): void {
    uim.hide(FULL_ALERT);
  }
}
