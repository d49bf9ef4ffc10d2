import { present } from '#logic/lists';
import { DataBase } from '../DataBase';
import type { Guild } from './guildNews';

const CHANGED = 51;

/** Red packets that members of the guild have sent, and what the player has made of them. */
export class GuildPacketsData extends DataBase {
  /** Newest last. */
  unionRedPackList: NonNullable<Guild<40>['unionRedPackBeanList'][number]>[] = [];
  unionRedPackRecordList: Guild<40>['unionRedPackRecordBean'] = [];
  /** What the player has grabbed and sent today. */
  todayCount = 0;
  todayMoney = 0;
  todaySendMoney = 0;

  setRedPackInfo(packets: Guild<40>): void {
    this.todayCount = packets.todayCount;
    this.todayMoney = packets.todayMoney;
    this.todaySendMoney = packets.todayMoneyCount;
    this.unionRedPackList = present(packets.unionRedPackBeanList).sort((a, b) => a.sendTime - b.sendTime);
    this.unionRedPackRecordList = packets.unionRedPackRecordBean;
    this.sendNotif(CHANGED);
  }

  /** The player has left the guild that they belong to. */
  clear(): void {
    this.unionRedPackList = [];
    this.unionRedPackRecordList = [];
    this.sendNotif(CHANGED);
  }
}
