import { Subject } from '#platform/Subject';

/** The base of every game-data object: mirrors part of the player's state and notifies the windows bound to it. */
export class DataBase extends Subject {
  /** Sends the requests that fill this object after a login. */
  sendLoginReq(): void {}

  /** Ends what runs by itself (timers, queues): a new login makes new objects. */
  dispose(): void {}
}
