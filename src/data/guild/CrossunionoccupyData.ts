import type { Reply } from '#net/defineModel';
import type { CrossunionoccupyModel } from '#net/models/CrossunionoccupyModel';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

type Capture<N extends keyof (typeof CrossunionoccupyModel)['replies']> = Reply<
  typeof CrossunionoccupyModel,
  N
>;

/** The capture of flags by guilds of several servers. */
export class CrossunionoccupyData extends DataBase {
  crossunionoccupyInfo?: Capture<2>;
  /** Who is taking a flag. */
  rid = Long.Zero;
  /** Flags with their owners: NPC id, guild, state and guild id joined by "#". */
  allNpcInfo: string[] = [];
  /** The flag at which the hero stands. */
  curNpcId = 0;
  jiShaRankData?: Capture<5>;

  updateCrossUnionOccupyInfo(scores: Capture<2>): void {
    this.crossunionoccupyInfo = scores;
    this.sendNotif(578);
  }

  updateAllNpcInfo({ rid, npcunionName }: Capture<4>): void {
    this.rid = rid;
    this.allNpcInfo = npcunionName;
    this.sendNotif(Notif.CONTESTED_NPCS);
    gd.union.updateDuoQiName();
  }

  updateJiShaRankInfo(ranking: Capture<5>): void {
    this.jiShaRankData = ranking;
    this.sendNotif(809);
  }
}
