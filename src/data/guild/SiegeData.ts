/*
 * Stores what the server last told of the castle siege and announces each change to listeners: 167
 * for the holder and the history, 170 for the rankings, 815 for the red packet. Replies overwrite
 * the fields that they cover, so the state is that of the latest reply. The red packet also
 * depends on time: its arrival starts a check each second, which ends itself once the packet has
 * expired.
 */
import { globalNumber } from '#logic/globals';
import { present } from '#logic/lists';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import type { ShobakModel } from '#net/models/ShobakModel';
import { clock } from '#platform/services/Clock';
import { DataBase } from '../DataBase';
import type { Guild } from './guildNews';

type Siege<N extends keyof (typeof ShobakModel)['replies']> = Reply<typeof ShobakModel, N>;
type GuildRank = NonNullable<Siege<2>['unionInfos'][number]>;
type PersonRank = NonNullable<Siege<2>['personInfos'][number]>;

const RED_PACKET_SECONDS = 46078;

/** The siege of the castle: who holds it, who fights for it, and the red packet that it leaves. */
export class SiegeData extends DataBase {
  /** The worship of the holder. */
  sbkMbState = 0;
  sbkLeaderBean?: Siege<4>['leaderBean'];
  sbkSecondBean?: Siege<4>['leaderBean'];
  sbkThirdBean?: Siege<4>['leaderBean'];
  skbUnionName = '';
  /** Server seconds. */
  sbkStartTime = 0;
  /** Seconds. */
  sbkLastTime = 3600;

  // What the leader shares out.
  sbkFPTime = 0;
  sbkFPState = 0;
  sbkFPRewardState: Siege<4>['rewardState'] = [];
  sbkFPInfo?: Siege<18> | undefined;
  /** Sieges held so far. */
  sbkOpenCount = 0;

  sbkUnionList: GuildRank[] = [];
  sbkUnionPList: PersonRank[] = [];
  sbkCurUnionList: GuildRank[] = [];
  sbkCurPersonList: PersonRank[] = [];
  sbkAllPersonList: PersonRank[] = [];
  sbkHistory: NonNullable<Siege<16>[number]>[] = [];
  diaoxDieCoolTime = 0;
  shaBaKeRedInfo?: Guild<133>;
  private endRedPacket?: () => void;

  setShobakRankInfo({ unionInfos, personInfos }: Siege<2>): void {
    this.sbkUnionList = present(unionInfos);
    this.sbkUnionPList = present(personInfos);
    this.sendNotif(170);
  }

  setShobakHistoryInfo(sieges: Siege<16>): void {
    this.sbkHistory = present(sieges);
    this.sendNotif(167);
  }

  getWarlordUnion({ unionName }: Siege<9>): void {
    this.skbUnionName = unionName;
    this.sendNotif(167);
  }

  setShobakMBInfo(castle: Siege<4>): void {
    this.sbkMbState = castle.state;
    this.sbkLeaderBean = castle.leaderBean;
    this.sbkSecondBean = castle.secondBean;
    this.sbkThirdBean = castle.thirdBean;
    // Without a leader the former name stays. `getWarlordUnion` writes the same field, so the
    // later of the two replies wins.
    if (castle.leaderBean) this.skbUnionName = castle.leaderBean.unionName;
    this.sbkFPState = castle.fiveState;
    this.sbkStartTime = castle.nextStartTime;
    this.sbkFPRewardState = castle.rewardState;
    this.sbkFPTime = castle.rewardDealLineTime.toNumber();
    this.sbkOpenCount = castle.count;
    this.sendNotif(167);
  }

  getSbkCurRankInfo(ranking: Siege<6>): void {
    // An empty reply keeps the former lists, though listeners are still told.
    if (ranking) {
      this.sbkCurUnionList = present(ranking.unionInfos).sort((a, b) => a.rank - b.rank);
      this.sbkCurPersonList = present(ranking.personInfos);
      this.sbkAllPersonList = present(ranking.systemScoreInfos);
    }
    this.sendNotif(170);
  }

  /** The castle's red packet; without a record there is none. Its end is told once. */
  setShaBaKeRedInfo(packet: Guild<133>): void {
    this.shaBaKeRedInfo = packet;
    // The former check has to stop before another starts, or each new packet would add one more
    // timer.
    this.endRedPacket?.();
    if (packet) this.endRedPacket = clock.every(1000, () => this.checkRedPacket(), this);
    this.sendNotif(815);
  }

  /** The castle's red packet lies there for some time. */
  get hasRedPacket(): boolean {
    // Without a packet the start is minus infinity, so the time gone by is infinite and exceeds
    // the limit.
    const { startTime = -Infinity } = this.shaBaKeRedInfo ?? {};
    // The last second still counts. With a limit of 60, a packet from second 38 is there at second
    // 98 and gone at 99.
    return Math.round(serverNow() / 1000) - startTime <= globalNumber(RED_PACKET_SECONDS);
  }

  private checkRedPacket(): void {
    if (this.hasRedPacket) return;
    // Stopping the timer here is what keeps 815 from being sent again with each further second.
    this.endRedPacket?.();
    this.sendNotif(815);
  }
}
