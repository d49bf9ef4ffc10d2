import { DataBase } from '../DataBase';

/** Tells windows that features have opened; which are open, the gates say. */
export class FuncOpenData extends DataBase {}
