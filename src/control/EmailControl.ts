/*
 * Keeps the list of mails up to date and refreshes two red dots afterwards.
 */
import { EmailModel } from '#net/models/EmailModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Mails. */
export class EmailControl extends Control {
  constructor() {
    super();
    this.pass(EmailModel, 'email', { 2: 'setEmails', 8: 'removeEmails' });
    this.on(EmailModel, { 4: (mail) => gd.email.updateEmail(mail) });
    // Declared last, so both checks see the list after the change.
    this.after(EmailModel, [2, 4, 8], ({ rewardDots }) => {
      rewardDots.checkEmailRead();
      rewardDots.checkBaoDianRead();
    });
  }
}
