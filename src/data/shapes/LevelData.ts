import { DataBase } from '../DataBase';

/**
 * Levels of several things that grow alike: souls, equipment slots, arts. Each is named by a key. A class keeps what
 * the server tells (a level or the row reached, of all things or of some) and says where the row stands and what the
 * next step takes; windows and red dots can ask all such objects the same way.
 */
export abstract class LevelData<Row> extends DataBase {
  /** What `anyHint` asks about. */
  protected abstract keys(): readonly number[];

  /** 0 for what the player doesn't have. */
  abstract levelOf(key: number): number;

  /** The row of the level held. Many tables have one for level 0. */
  abstract rowOf(key: number): Row | undefined;

  /** Whether the next step can be taken now. */
  abstract hint(key: number): boolean;

  anyHint(): boolean {
    return this.keys().some((key) => this.hint(key));
  }
}
