/*
 * Holds the state of the player's guild and passes parts of it on to the player, the other guilds
 * and the hints. A full reply goes through `updateUnionInfo`, while smaller replies change single
 * parts between two full ones. `setMembers` derives the online count and the short list from the
 * member list, so these three have to be set together. `clearUnionInfo` undoes membership here and
 * in the data that depends on it. Changes are announced with `CHANGED`.
 */
import { checkCondition } from '#logic/conditions/check';
import { goodNews } from '#logic/goodNews';
import { GuildPost, nameOfPost } from '#logic/guild/guildPosts';
import { present } from '#logic/lists';
import { withAll } from '#net/backlog';
import { GuildSetting } from '#net/models/UnionModel';
import { Long } from '#platform/Long';
import { cm, emIns, gd } from '#registry';
import { DataBase } from '../DataBase';
import { CHANGED, type Guild } from './guildNews';

type Member = NonNullable<Guild<5>['memberInfo'][number]>;

/** Members that the short list of those online has at most. */
const SHORT_LIST = 10;
const FOUNDING_CONDITION = 2;
const ALTAR = 2;
const ALTAR_GIFT = 93000001;
const FLAG = 'qizhi';

/** The player's guild: its members, his post, and whatever they do together. */
export class UnionData extends DataBase {
  static readonly UNION_HZ = GuildPost.leader;
  static readonly UNION_FHZ = GuildPost.deputy;
  static readonly UNION_ZL = GuildPost.guardian;
  static readonly UNION_HF = GuildPost.guardian2;
  static readonly UNION_CY = GuildPost.member;
  /** The setting by which the guild takes in whoever applies. */
  static readonly UnionSettingAuto = GuildSetting.TAKES_EVERYBODY;

  haveUnion = false;
  unionInfo?: Guild<5>['unionInfo'] | undefined;
  unionName = '';
  unionLevel = 0;
  /** The altar's experience toward the next level. */
  unionJuYiExp = 0;
  /** Members that it may have beyond its level's. */
  extend = 0;
  /** How many members stand on each post. */
  unionPosition: Guild<5>['positionInfo'] = { master: 0, master2: 0, numberTree: 0, numberFour: 0 };
  leftCoinDonateCount = 0;
  leftItemDonateCount = 0;
  contribution = 0;
  contributionHistory = 0;
  /** Newest first. */
  unionLogList: NonNullable<Guild<5>['unionEventBean'][number]>[] = [];
  unionMemberList: Member[] = [];
  onlineNum = 0;
  /** Some of the others who are online. */
  unionMemberZxList: Member[] = [];
  /**
   * By `settingType`; a later setting of the same type replaces the earlier one.
   */
  unionSettingDic: Record<number, Guild<24>> = {};
  applyList: NonNullable<Guild<12>[number]>[] = [];

  static getUnionPositionLang(position: number): string {
    return nameOfPost(position);
  }

  /** The player's own post. */
  getUnionPosition(): number {
    // Ids are `Long` objects, so they need `equals`; `===` would compare references. A player who
    // isn't listed, as after `clearUnionInfo`, counts as a plain member.
    return this.unionMemberList.find(({ id }) => id.equals(gd.player.uid))?.position ?? GuildPost.member;
  }

  updateUnionInfo(guild: Guild<5>): void {
    const { unionInfo } = guild;
    this.haveUnion = true;
    this.unionInfo = unionInfo;
    this.unionPosition = guild.positionInfo;
    this.leftCoinDonateCount = guild.leftCoinDonateCount;
    this.leftItemDonateCount = guild.leftItemDonateCount;
    // The difference b - a puts the largest `recordTime` first.
    this.unionLogList = present(guild.unionEventBean).sort((a, b) => b.recordTime - a.recordTime);
    this.unionLevel = unionInfo.unionLevel;
    this.unionJuYiExp = unionInfo.juyiExp;
    // Has to run before the new name is stored. An empty former name means that the guild was just
    // loaded or joined, which is no renaming.
    if (this.unionName && this.unionName !== unionInfo.unionName) goodNews('行会改名成功!');
    this.unionName = unionInfo.unionName;
    this.contribution = guild.contribution.toNumber();
    this.contributionHistory = guild.contributionHistory.toNumber();
    gd.player.setUnionId(unionInfo.unionId);
    gd.player.setAsuramId(guild.allianceId);
    this.setMembers(present(guild.memberInfo));
    // Settings are merged by type: a type that the reply leaves out keeps its former value.
    for (const setting of present(guild.unionSetting)) this.unionSettingDic[setting.settingType] = setting;
    // Names over players are drawn again after the player's own guild id is set.
    gd.guilds.changeUnionName();
    this.sendNotif(CHANGED);
    this.sendNotif(465);
  }

  private setMembers(members: Member[]): void {
    // An `offlineTime` of zero marks a member who is online.
    const online = members.filter(({ offlineTime }) => offlineTime.isZero());
    this.unionMemberList = members;
    this.onlineNum = online.length;
    // The player is taken out before the cut, so he doesn't use up a place: of 15 online including
    // him, ten others are listed.
    this.unionMemberZxList = online.filter(({ id }) => !id.equals(gd.player.uid)).slice(0, SHORT_LIST);
  }

  /** The player has no guild any more. */
  clearUnionInfo(): void {
    this.haveUnion = false;
    this.unionInfo = undefined;
    this.unionName = '';
    this.unionLevel = this.unionJuYiExp = 0;
    this.unionLogList = [];
    // Goes through `setMembers`, so that the online count and the short list are emptied too.
    this.setMembers([]);
    gd.player.setUnionId(Long.Zero);
    // Comes after the guild id is reset, because `setUnionRelation` also redraws the names over
    // players.
    gd.guilds.setUnionRelation({ unionWarList: [], unionAllianceList: [] });
    gd.guilds.setUnionAffairApply([]);
    withAll(({ rewardDots, guildHelp, guildPackets }) => {
      rewardDots.union_apply = rewardDots.union_zhenying = 0;
      guildHelp.setAssistInfo([]);
      guildPackets.clear();
    });
    this.sendNotif(CHANGED);
  }

  updateUnionAnnounce(announcement: string): void {
    if (this.unionInfo) this.unionInfo.announcement = announcement;
    this.sendNotif(CHANGED);
  }

  changeMemberPosition({ id, position }: Guild<17>): void {
    const member = this.unionMemberList.find((listed) => listed.id.equals(id));
    // Changes the member object itself, which the short list of those online shares, so both lists
    // show the new post. An unknown id changes nobody.
    if (member) member.position = position;
    const count = (post: number) => this.unionMemberList.filter((listed) => listed.position === post).length;
    // The posts are counted anew from the member list, since this reply brings one member and no
    // totals. Any change of the list must therefore come first.
    this.unionPosition = {
      master: count(GuildPost.leader),
      master2: count(GuildPost.deputy),
      numberTree: count(GuildPost.guardian),
      numberFour: count(GuildPost.guardian2),
    };
    this.sendNotif(CHANGED);
  }

  changeUnionSettingInfo(setting: Guild<24>): void {
    this.unionSettingDic[setting.settingType] = setting;
    this.sendNotif(CHANGED);
  }

  updateZeroUnionDonate({ leftCoinDonateCount, leftItemDonateCount }: Guild<34>): void {
    this.leftCoinDonateCount = leftCoinDonateCount;
    this.leftItemDonateCount = leftItemDonateCount;
    this.sendNotif(CHANGED);
  }

  changeUnionApplyList(applicants: Guild<12>): void {
    this.applyList = present(applicants);
    this.sendNotif(CHANGED);
  }

  GetCreateCondition(): string | undefined {
    return cm.global[FOUNDING_CONDITION]?.value;
  }

  /** The altar can be raised. */
  CanUpShenhuang(): boolean {
    // A level whose `needGodl` is 0 or that has no row can't be raised. With 5 for level 1 and 0
    // for level 2, the altar can go from 1 to 2 and no further.
    return (
      this.haveUnion &&
      checkCondition(cm.guildConfigs[ALTAR]?.condition) &&
      !!cm.union[this.unionLevel]?.needGodl &&
      gd.bag.getCount(ALTAR_GIFT, true) >= 1
    );
  }

  /** Flags tell who holds them. */
  updateDuoQiName(): void {
    for (const flag of Object.values(emIns.getAllNpc())) {
      // An NPC without an `npcObject` has no config here and is passed over.
      const { config, npcid = 0 } = flag.npcObject ?? {};
      // The tag may stand among others, as in "x#qizhi", so it is searched for and not compared.
      if (config?.function.includes(FLAG)) flag.setDuoQiName(npcid);
    }
  }
}
