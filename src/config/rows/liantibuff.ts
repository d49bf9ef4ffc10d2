import { id, record, text } from '../shapes';

/** What a refining skill does; "{0}" stands for the refining bosses killed. */
export const liantibuff = record({ desc: text, buffid: id('buff') });
