import { DataBase } from '../DataBase';

/** The alliance of guilds: who asks to join the player's. */
export class AsuramData extends DataBase {
  asuramApplyList: { uid: string; name: string }[] = [];
}
