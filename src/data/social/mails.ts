import type { Reply } from '#net/defineModel';
import { type EmailModel, MailState } from '#net/models/EmailModel';

type Mail = Pick<Reply<typeof EmailModel, 4>, 'state' | 'items'>;

/** A mail still has something to give. */
export const holdsItems = ({ items, state }: Mail): boolean => !!items && state !== MailState.CLAIMED;

/** Something is to be read or taken. */
export const calls = (mail: Mail): boolean => mail.state === MailState.NEW || holdsItems(mail);
