import type { Reply } from '#net/defineModel';
import type { Group79Model } from '#net/models/Group79Model';
import type { Long } from '#platform/Long';
import { DataBase } from '../DataBase';

type Battle<N extends keyof (typeof Group79Model)['replies']> = Reply<typeof Group79Model, N>;

/** A battle of two sides: the hero's side, his kills and points, and the ranking. */
export class BiQiData extends DataBase {
  enemyArr: readonly Long[] = [];
  biqiRankData: Battle<4> = [];
  biqiRank = 0;
  biqiScore = 0;
  biqiKill = 0;
  biqiMyGroup = 0;
  biqiBossTime = 0;
  biqiBuffTime = 0;
  nowSkillCount = 0;

  setNowSkillCount(count: number): void {
    this.keep('nowSkillCount', count, 471);
  }
}
