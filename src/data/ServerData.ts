import { NetManager } from '#net/NetManager';
import { UserModel } from '#net/models/UserModel';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { DataBase } from './DataBase';

const HEARTBEAT_MS = 5000;
/** So many heartbeats without an answer tell that nobody is there, though the connection seems to stand. */
const SILENT_BEATS = 6;

/** The game server: its address, its clock and its calendar. It outlives a new login. */
export class ServerData extends DataBase {
  host = '';
  port = 0;
  reconnecting = false;
  /** The server announced a restart: a lost connection then asks to log in again. */
  restartServer = false;
  restartServerMsg = '';

  /** The server's time in milliseconds when the client's clock stood at 0. */
  servertime = 0;
  /** The start of the server's day, in milliseconds. */
  curZeroTime = 0;
  /** 1 to 7 for Monday to Sunday. */
  curWeekDay = 1;
  /** Days since the opening, since the merge of servers (0 without) and since the character was made; from 1. */
  openDay = 1;
  hefuDay = 0;
  createDay = 1;
  openTime = 0;
  hefuTime = 0;
  /** How often servers were merged into this one. */
  hefuCount = 0;

  /** Milliseconds to the server and back, by the last heartbeat. */
  delay = 0;
  /** The heartbeats under way: when each went out, and who waits for it. */
  private beats: { at: number; done?: () => void }[] = [];
  /** How many of the regular ones went out since the last answer. */
  private unanswered = 0;
  /** Hears that the server has fallen silent. */
  silent: () => void = () => {};
  /** The server has taken everything that went out before this time: it answers in order. */
  answeredUntil = 0;
  private stopBeating?: () => void;
  private entered = false;

  /** The player stands in the world and his data is there. Red dots and offers wait for it. */
  get enterComp(): boolean {
    return this.entered;
  }

  set enterComp(entered: boolean) {
    const first = entered && !this.entered;
    this.entered = entered;
    if (!first) return;
    gd.wearOffers.checkBagEquipWear();
    gd.angler.checkAllAngler();
  }

  /** Sets the clock by a server's time in milliseconds, the answer to a heartbeat. */
  sync(now: number): void {
    this.servertime = now - clock.now;
    this.unanswered = 0;
    const beat = this.beats.shift();
    if (!beat) return;
    this.delay = clock.now - beat.at;
    this.answeredUntil = beat.at;
    beat.done?.();
    this.sendNotif(377);
  }

  /** Asks for the time. `done` hears when the server has taken all that went out before, or can't answer any more. */
  beat(done?: () => void): void {
    this.beats.push({ at: clock.now, done });
    UserModel.ins().send9();
  }

  startHeartBeats(): void {
    this.stopHeartBeats();
    this.unanswered = 0;
    this.stopBeating = clock.every(HEARTBEAT_MS, () => {
      if (this.unanswered >= SILENT_BEATS) return this.silent();
      this.unanswered += 1;
      this.beat();
    });
  }

  stopHeartBeats(): void {
    this.stopBeating?.();
    this.stopBeating = undefined;
    const given = this.beats.splice(0);
    NetManager.Instance.quietly(() => given.forEach(({ done }) => done?.()));
  }
}
