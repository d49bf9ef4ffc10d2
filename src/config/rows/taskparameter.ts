import { record, text } from '../shapes';

/** What a kind of task costs and allows. The sect tasks' second "&" part is the price of another one. */
export const taskparameter = record({ parameter: text });
