import { backlog } from '#net/backlog';
import { NetManager } from '#net/NetManager';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { DataBase } from './DataBase';
import { type DataObjects, dataTable } from './dataTable';

/** Milliseconds between the requests of two objects: together they would stop the server's answers for a moment. */
const GAP = 100;
/** And until the last answers are there. */
const ANSWERED = 2000;
/** Objects that outlive a login. */
const KEPT: readonly string[] = ['serv', 'operData'];

const objects = gd as unknown as Record<string, DataBase | undefined>;
type Table = Readonly<Record<string, new () => DataBase>>;

/** Makes the game-data objects and has them ask the server for what they mirror. */
export class DataManager {
  static readonly Instance = new DataManager();
  private table = dataTable as unknown as Table;
  /** The objects that still have to ask. */
  private waiting: string[] = [];
  private endRequests?: () => void;

  /** Makes the objects that the connection needs before the first login. */
  prepare(): void {
    for (const name of KEPT) this.make(name);
  }

  /** After a login: all other objects begin anew. */
  init(): void {
    this.prepare();
    backlog.forget();
    const fresh = Object.keys(this.table).filter((name) => !KEPT.includes(name));
    for (const name of fresh) {
      objects[name]?.dispose();
      delete objects[name];
    }
    for (const name of fresh) this.make(name);
    this.sendLoginReqs();
  }

  private make(name: string): void {
    const type = this.table[name];
    if (type) objects[name] ??= new type();
  }

  /** Takes objects that come later; in the middle of a login they join the others. */
  add(table: object): void {
    this.table = { ...this.table, ...(table as Table) };
    if (!objects.player) return;
    for (const name of Object.keys(table)) this.make(name);
    this.ask(Object.keys(table));
  }

  /** Nobody answers now. After the way back all ask anew. */
  stopAsking(): void {
    this.endRequests?.();
  }

  /** Has one object after another ask the server. */
  sendLoginReqs(): void {
    for (const name of Object.keys(this.table)) objects[name]?.askAnew();
    this.waiting = [];
    this.ask(Object.keys(this.table));
  }

  private ask(names: readonly string[]): void {
    this.endRequests?.();
    this.waiting.push(...names.filter((name) => asksAtLogin(name as keyof DataObjects)));
    this.endRequests = clock.every(GAP, () => this.askNext());
  }

  private askNext(): void {
    const { waiting } = this;
    // Windows may have opened meanwhile.
    waiting.sort((a, b) => urgency(b) - urgency(a));
    const name = waiting.shift();
    if (waiting.length === 0) this.endRequests?.();
    if (name) NetManager.Instance.quietly(() => objects[name]?.sendLoginReq());
    // Many red dots depend on what was only asked for now.
    if (waiting.length === 0) clock.after(ANSWERED, () => gd.angler.checkAllAngler(), gd.angler);
  }
}

/** What windows alone show is asked for by them; after a lost connection those that are open need it anew. */
function asksAtLogin(name: keyof DataObjects): boolean {
  const object = objects[name];
  if (!object || object.sendLoginReq === DataBase.prototype.sendLoginReq) return false;
  return !object.isForWindows || object.observerCount > 0;
}

/** Red dots observe everything, and open windows what they show: the player sees old prices there until it has come. */
function urgency(name: string): number {
  const { isForWindows = false, observerCount = 0 } = objects[name] ?? {};
  return isForWindows ? Number.MAX_SAFE_INTEGER : observerCount;
}
