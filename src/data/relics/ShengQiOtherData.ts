import { ShengQiBase } from './ShengQiBase';

/** The holy artifacts of the player who is looked at. */
export class ShengQiOtherData extends ShengQiBase {}
