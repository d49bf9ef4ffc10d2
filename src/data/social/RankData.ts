import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { RankModel } from '#net/models/RankModel';
import type { Long } from '#platform/Long';
import { DataBase } from '../DataBase';

export type RankEntry = NonNullable<Reply<typeof RankModel, 2>['rankDataBean'][number]>;

/** The rankings as they were last asked for, by kind. */
export class RankData extends DataBase {
  readonly lists: Record<number, readonly RankEntry[] | undefined> = {};
  /** Whose gear the rankings show: his details have come. */
  viewed: Long | undefined;

  setList({ rankType, rankDataBean }: Reply<typeof RankModel, 2>): void {
    this.lists[rankType] = present(rankDataBean);
    this.sendNotif(0);
  }

  view(uid: Long): void {
    this.viewed = uid;
    this.sendNotif(0);
  }
}
