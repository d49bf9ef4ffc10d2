/*
 * Spreads the replies about the guild over several data objects, such as union, guilds, guildHall
 * and siege. Replies that need no more than storing are mapped from number to method name, while
 * those that also change windows, the chat or the camp have handlers of their own. The loss of a
 * guild can arrive by three ways, replies 15 and 60 of UnionModel and reply 27 of RoleModel, and
 * they all end in forgetGuild, so that the guild's data and red dots are cleared alike.
 */
import { AutoFight } from '#data/world/ArpgInstanceData';
import { GuildPost } from '#logic/guild/guildPosts';
import { Lang } from '#logic/Lang';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import { ChatModel } from '#net/models/ChatModel';
import { GradbossModel } from '#net/models/GradbossModel';
import { RoleModel } from '#net/models/RoleModel';
import { ShobakModel } from '#net/models/ShobakModel';
import { UnionModel } from '#net/models/UnionModel';
import { Long } from '#platform/Long';
import { gd, uim, type WindowArgs } from '#registry';
import { Control } from './Control';

const GUILD_WINDOW = 506;
const GUILD_CHANNEL = 2;
const GREETING = 3353;
const TRIAL_RESULT = 810;
/** What has happened to items of the guild's warehouse. */
const Stored = { Came: 1, Changed: 2, Gone: 3 } as const;

/** The guild, its trials and its siege of the castle. */
export class UnionControl extends Control {
  constructor() {
    super();
    this.takeGuild();
    this.takeSiege();
    this.pass(GradbossModel, 'guildTrial', { 8: 'setUnionLzInfo' });
    this.on(GradbossModel, {
      2: (ranking) => void (gd.bossMaps.rankData = ranking),
      // The class of the map is read when the result arrives, so the window is given the map the
      // player stands on at that moment.
      5: (result) => void uim.show(TRIAL_RESULT, { data: result, args: [gd.map.config.cls] }),
    });
    // Reply 2 is handled twice: the handler above puts the ranking into bossMaps, while
    // notification 479 goes out from guildTrial.
    this.tell(GradbossModel, 'guildTrial', { 2: 479, 6: 485 });
  }

  private takeGuild(): void {
    this.pass(UnionModel, 'union', {
      5: 'updateUnionInfo',
      12: 'changeUnionApplyList',
      16: 'updateUnionAnnounce',
      17: 'changeMemberPosition',
      24: 'changeUnionSettingInfo',
      34: 'updateZeroUnionDonate',
    });
    this.pass(UnionModel, 'guilds', {
      2: 'updateUnionListState',
      3: 'updateUnionList',
      122: 'setUnionAffairApply',
      125: 'setUnionRelation',
      127: 'updateKuaFuUnionList',
    });
    this.pass(UnionModel, 'guildHall', {
      21: 'changeUnionActiveInfo',
      28: 'changeUnionBossList',
      30: 'changeUnionChallenget',
      33: 'changeUnionChallengetRank',
      43: 'setFirstRewardId',
      53: 'setTutengInfo',
      55: 'changeTutengInfo',
      62: 'setStorage',
      70: 'setStorageLog',
      74: 'updateUnionBossInfo',
      76: 'zhaoHuanUnionBoss',
      77: 'setUnionSkillInfo',
      79: 'updateUnionSkillInfo',
      111: 'updateDaTiInfo',
      113: 'isOpenDaTi',
      114: 'updateDaTiRank',
      115: 'setUnionOwnMapInfo',
      124: 'updateDatiFood',
    });
    this.pass(UnionModel, 'guildHelp', {
      52: 'GetCall',
      57: 'updateBeInvitedInfo',
      87: 'setAssistInfo',
      89: 'updateAssistState',
      91: 'updateSingleAssistInfo',
      109: 'updateAssisterList',
      110: 'setMyAssData',
    });
    this.pass(UnionModel, 'guildPackets', { 40: 'setRedPackInfo' });
    this.pass(UnionModel, 'siege', { 133: 'setShaBaKeRedInfo' });
    this.tell(UnionModel, 'guildPackets', { 38: 53, 47: 52 });
    this.tell(UnionModel, 'union', { 117: 376 });
    this.on(UnionModel, {
      // The new name is set before the window is shown anew. The greeting is then sent to the
      // guild's channel in the player's name.
      13: () => {
        gd.guilds.changeUnionName();
        turnWindow();
        ChatModel.ins().send3(Long.Zero, GUILD_CHANNEL, Lang.getId(GREETING), [], []);
      },
      // Reply 15 also takes the player out of the camp. Reply 60 runs leaveGuild alone and so
      // leaves the camp as it is.
      15: () => {
        leaveGuild();
        gd.zhenying.onUnionExit();
      },
      60: leaveGuild,
      71: (second) => {
        gd.guilds.joinCd = second;
        gd.guilds.sendNotif(42);
      },
      129: (value) => {
        gd.union.extend = value;
        gd.union.sendNotif(486);
      },
      // Both values are stored before the notification, so whoever listens to 587 reads a level
      // and experience that belong together.
      131: ({ juyiLevel, juyiExp }) => {
        gd.union.unionLevel = juyiLevel;
        gd.union.unionJuYiExp = juyiExp;
        gd.union.sendNotif(587);
      },
    });
    // These handlers get the data objects as their second argument. The three warehouse replies
    // share updateStorage and differ just in the code they pass: 64 gives 1, 66 gives 2 and 68
    // gives 3.
    this.onceAll(UnionModel, {
      25: (state, { rewardDots }) => void (rewardDots.union_active = state),
      26: (state, { rewardDots }) => void (rewardDots.union_apply = state),
      31: (id, { guildHall }) => void (guildHall.nextChallengetId = id),
      64: (items, { guildHall }) => guildHall.updateStorage(Stored.Came, items),
      66: (items, { guildHall }) => guildHall.updateStorage(Stored.Changed, items),
      68: (items, { guildHall }) => guildHall.updateStorage(Stored.Gone, items),
    });
    // The numbers listed here are handled by different calls above: 25 and 26 by onceAll, 47 by
    // tell, the others by pass. A reply that newly affects the guild's red dots has to be added
    // here as well.
    this.after(UnionModel, [5, 12, 17, 25, 26, 28, 30, 33, 40, 43, 47], ({ rewardDots }) =>
      rewardDots.checkUnionAngler(),
    );
    this.after(UnionModel, [5], ({ rewardDots }) => rewardDots.checkUnionDonateHint());
    this.on(RoleModel, { 27: missGuild });
  }

  private takeSiege(): void {
    this.pass(ShobakModel, 'siege', {
      2: 'setShobakRankInfo',
      4: 'setShobakMBInfo',
      6: 'getSbkCurRankInfo',
      9: 'getWarlordUnion',
      16: 'setShobakHistoryInfo',
    });
    this.on(ShobakModel, {
      7: (score) => {
        gd.inst.sbkScore = score;
        gd.inst.sendNotif(197);
      },
      10: (time) => void (gd.siege.diaoxDieCoolTime = time),
      18: takeShare,
    });
    this.onceAll(ShobakModel, { 12: (enemies, { biqi }) => biqi.keep('enemyArr', enemies) });
  }
}

/**
 * Clears the data without touching a window, so that missGuild can use it while the guild's window
 * is closed.
 */
function forgetGuild(): void {
  gd.union.clearUnionInfo();
  gd.guilds.changeUnionName();
  // The flag is set to 0 before the two checks run, so neither of them can still read the old
  // value.
  withAll(({ rewardDots }) => {
    rewardDots.union_active = 0;
    rewardDots.checkYaoqianshuHint();
    rewardDots.checkUnionAngler();
  });
}

/** The player has no guild any more: its window leads to the list of guilds. */
function leaveGuild(): void {
  forgetGuild();
  turnWindow({ data: null, args: [0] });
}

/** Shows the guild's window anew. Whoever hunts meanwhile reads of it in the chat. */
function turnWindow(record?: WindowArgs): void {
  // An open window is turned even during automatic fighting. Only a closed one is held back,
  // unless the fight type is MANUAL.
  if (!uim.getUI(GUILD_WINDOW) && gd.arpgInst.autoFightType !== AutoFight.MANUAL) return;
  uim.hide(GUILD_WINDOW);
  uim.show(GUILD_WINDOW, record);
}

/** Who was away when his guild ended, or sent him off, hears only that he has none. */
function missGuild(unionId: Long): void {
  // Goes on only when the id is zero while the data still holds a guild. A real id, or a player
  // already without a guild, changes nothing.
  if (!unionId.isZero() || !gd.union.haveUnion) return;
  // The window is asked for here because leaveGuild would also open a closed one during manual
  // fighting.
  if (uim.getUI(GUILD_WINDOW)) leaveGuild();
  else forgetGuild();
}

/** What the siege has brought is the leader's to share out. */
function takeShare(share: Reply<typeof ShobakModel, 18>): void {
  const { siege, union } = gd;
  // For all other posts nothing is stored and notification 169 stays out.
  if (union.getUnionPosition() !== GuildPost.leader) return;
  // The field is called roleId, but for type 0 it is compared with the id of the player's own
  // guild. With guild 7, a share for 7 is kept and one for 8 is not, though 169 is sent in both
  // cases. Without unionInfo the comparison yields undefined and nothing is kept.
  if (share.type === 0 && union.unionInfo?.unionId.equals(share.roleId)) siege.sbkFPInfo = share;
  // Other types replace just the reward state and leave the stored share of type 0 untouched.
  if (share.type !== 0) siege.sbkFPRewardState = share.rewardState;
  siege.sendNotif(169);
}
