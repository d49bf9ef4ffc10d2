import { keyOf } from '#logic/keys';
import { present } from '#logic/lists';
import { emIns } from '#registry';
import { DataBase } from '../DataBase';
import { CHANGED, type Guild } from './guildNews';

type Listed = NonNullable<Guild<3>['unionInfo'][number]>;
type Relations = Record<string, NonNullable<Guild<125>['unionWarList'][number]>>;

/** The guilds of the server: those to join, and the own one's friends and foes. */
export class GuildsData extends DataBase {
  /** The guilds that were last asked for, of one kind. */
  unionList: Listed[] = [];
  kuaFuUnionList: NonNullable<Guild<127>[number]>[] = [];
  /** The server second from which the player may join a guild again. */
  joinCd = 0;
  /** By the ids of the other guilds. */
  unionWarList: Relations = {};
  unionAllianceList: Relations = {};
  /** Guilds that want an alliance. */
  unionAffairApply: NonNullable<Guild<122>[number]>[] = [];
  private listType = 0;

  updateUnionList({ type, unionInfo }: Guild<3>): void {
    this.listType = type;
    this.unionList = present(unionInfo);
    this.sendNotif(44, type);
  }

  updateUnionListState({ unionId, applyState }: Guild<2>): void {
    const listed = this.unionList.find((guild) => guild.unionId.equals(unionId));
    if (listed) listed.applyState = applyState;
    this.sendNotif(44, this.listType);
  }

  updateKuaFuUnionList(guilds: Guild<127>): void {
    this.kuaFuUnionList = present(guilds);
    this.sendNotif(CHANGED);
  }

  /** Wars and alliances, which colour the names of players. */
  setUnionRelation({ unionWarList, unionAllianceList }: Guild<125>): void {
    this.unionWarList = byGuild(unionWarList);
    this.unionAllianceList = byGuild(unionAllianceList);
    this.changeUnionName();
    this.sendNotif(44, this.listType);
  }

  setUnionAffairApply(guilds: Guild<122>): void {
    this.unionAffairApply = present(guilds);
    this.sendNotif(519);
  }

  /** The names over players tell their guilds and how these stand to the own one. */
  changeUnionName(): void {
    for (const player of Object.values(emIns.getAllPlayer())) player.showInfo();
  }
}

const byGuild = (guilds: Guild<125>['unionWarList']): Relations =>
  Object.fromEntries(present(guilds).map((guild) => [keyOf(guild.unionId), guild]));
