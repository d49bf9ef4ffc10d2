import { goodNews } from '#logic/goodNews';
import { present } from '#logic/lists';
import { numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import type { NestModel } from '#net/models/NestModel';
import { gd } from '#registry';
import { DataBase } from '../DataBase';

type Nest<N extends keyof (typeof NestModel)['replies']> = Reply<typeof NestModel, N>;

/** Nests, which a team clears: what the player has done of them, and his team there. */
export class NestData extends DataBase {
  /** Instances that were cleared. */
  killList: number[] = [];
  nowscore = 0;
  /** Instance and score, joined by "#". */
  scoreList: string[] = [];
  /** Teams that can be joined. */
  teamList: NonNullable<Nest<4>[number]>[] = [];
  teamData: Nest<6> | null = null;
  imCaptain = false;
  rewardinfo: Nest<18> = [];

  setKillList({ duplicateId, currentScore, rewardScore }: Nest<2>): void {
    this.killList = duplicateId;
    this.nowscore = currentScore;
    this.scoreList = rewardScore;
    this.sendNotif(335);
  }

  setTeamList(teams: Nest<4>): void {
    this.teamList = present(teams);
    this.sendNotif(336);
  }

  setTeamInfo(team: Nest<6>): void {
    const { uid } = gd.player;
    this.teamData = team;
    this.imCaptain = team.leaderId.equals(uid);
    if (present(team.membersInfo).some(({ id }) => id.equals(uid))) goodNews('加入队伍成功！');
    this.sendNotif(337);
  }

  /** The score of an instance; -1 for none. */
  getScoreById(instanceId: number): number {
    const scores = this.scoreList.map((entry) => numbers(entry));
    return scores.find(([id]) => id === instanceId)?.[1] ?? -1;
  }
}
