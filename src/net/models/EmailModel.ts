import { defineModel, f } from '../defineModel';
import { list, long, records, string, varInt } from '../fields';

/** `items`: item id and count joined by "#", entries by "&". */
const mail = {
  id: long,
  title: string,
  sender: string,
  content: string,
  items: string,
  state: varInt,
  time: varInt,
};

export const MailState = { NEW: 0, READ: 1, CLAIMED: 2 } as const;

export const EmailModel = defineModel('EmailModel', 14, {
  requests: {
    1: [],
    // Reads, claims and deletes mails.
    3: [f('ids', list(long))],
    5: [f('ids', list(long))],
    7: [f('ids', list(long))],
  },
  replies: {
    2: { emails: records(mail), baodians: records(mail) },
    // A mail that is new or has changed; 8: mails that are gone.
    4: mail,
    8: list(long),
  },
});
