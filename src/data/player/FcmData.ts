import { DataBase } from '../DataBase';

/** The protection of minors: whether it is on, who has proved his age, and how long he has played. */
export class FcmData extends DataBase {
  fcmOpen = false;
  /** The player has proved who he is. */
  statue = false;
  isAdult = false;
  /** Seconds played today. */
  playTime = 0;
  bindIdentityState = 0;

  settime(seconds: number): void {
    this.playTime = seconds;
  }

  changeBindIdentityState(state: number): void {
    this.bindIdentityState = state;
    this.sendNotif(119);
  }
}
