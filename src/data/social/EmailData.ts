/*
 * Holds two boxes of mail and keeps them in step with the server's messages. A full list replaces
 * both boxes, a single mail is put into one, and removals go through both. Listeners are told
 * after the boxes have changed.
 */
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { EmailModel } from '#net/models/EmailModel';
import { Notif } from '../Notif';
import { DataBase } from '../DataBase';

type Mail = Reply<typeof EmailModel, 4>;
type MailBox = 'emails' | 'baodians';

/** Mails, and those of the treasure book. */
export class EmailData extends DataBase {
  emails: Mail[] = [];
  baodians: Mail[] = [];

  override sendLoginReq(): void {
    EmailModel.ins().send1();
  }

  setEmails(boxes: Reply<typeof EmailModel, 2>): void {
    this.emails = present(boxes.emails);
    this.baodians = present(boxes.baodians);
    this.sendNotif(Notif.MAILS);
  }

  /** A mail is new or has changed; it stays in its box. */
  updateEmail(mail: Mail, box: MailBox = this.boxOf(mail)): void {
    const place = this[box].findIndex(({ id }) => id.equals(mail.id));
    // A known mail keeps its position, while a new one goes to the front.
    if (place >= 0) this[box][place] = mail;
    else this[box].unshift(mail);
    this.sendNotif(Notif.MAIL, mail);
  }

  private boxOf(mail: Mail): MailBox {
    // A mail that neither box knows counts as an ordinary one, unless the caller names the box.
    return this.baodians.some(({ id }) => id.equals(mail.id)) ? 'baodians' : 'emails';
  }

  removeEmails(ids: Reply<typeof EmailModel, 8>): void {
    const stays = ({ id }: Mail) => !ids.some((gone) => gone.equals(id));
    this.emails = this.emails.filter(stays);
    this.baodians = this.baodians.filter(stays);
    this.sendNotif(124);
  }
}
