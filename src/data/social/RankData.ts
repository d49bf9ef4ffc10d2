import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { RankModel } from '#net/models/RankModel';
import type { Long } from '#platform/Long';
import { DataBase } from '../DataBase';

type Ranked = NonNullable<Reply<typeof RankModel, 2>['rankDataBean'][number]>;
/** Of who is ranked by his kills no more is told than who he is. */
export type RankEntry = Pick<Ranked, 'uid' | 'name' | 'unionName'> & Partial<Ranked>;

/** The rankings as they were last asked for, by kind. */
export class RankData extends DataBase {
  readonly lists: Record<number, readonly RankEntry[] | undefined> = {};
  private awaited = 0;
  /** Whose gear the rankings show: his details have come. */
  viewed: Long | undefined;

  ask(kind: number): void {
    this.awaited = kind;
    RankModel.ins().send1(kind);
  }

  setList({ rankType, rankDataBean }: Reply<typeof RankModel, 2>): void {
    this.lists[rankType] = present(rankDataBean);
    this.sendNotif(0);
  }

  /** Rankings by kills don't name their kind: they answer what was asked last. */
  setKills(kills: Reply<typeof RankModel, 6>): void {
    this.lists[this.awaited] = present(kills);
    this.sendNotif(0);
  }

  view(uid: Long): void {
    this.viewed = uid;
    this.sendNotif(0);
  }
}
