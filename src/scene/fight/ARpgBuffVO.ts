import type { BuffBean } from '../record/beans';

/** A running buff: several of one kind may run at once, each with an id of its own. Its times are server seconds. */
export type ARpgBuffVO = BuffBean;
