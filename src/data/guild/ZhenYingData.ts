import { checkShowPageBtn } from '#logic/conditions/openLevel';
import { goodNews } from '#logic/goodNews';
import { GuildPost } from '#logic/guild/guildPosts';
import { nameOf } from '#logic/items';
import { present } from '#logic/lists';
import { entries, numbers } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import { TaskModel } from '#net/models/TaskModel';
import { ZhenyingModel } from '#net/models/ZhenyingModel';
import { storage } from '#platform/services/storage';
import { cm, gd, uim } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

type Camp<N extends keyof (typeof ZhenyingModel)['replies']> = Reply<typeof ZhenyingModel, N>;
type Work = (typeof cm.zhenyingbanzhuan)[number][number];

/** The kinds of work for the camp: copying the book and spying. */
const Kind = { COPY: 2, SPY: 4 } as const;
const GUILD_WINDOW = 506;
const WORK_BADGE = 870;

/** The number of a kind, of a work window or of a work's row. */
const kindOf = (number: number) => (number > Kind.COPY ? Kind.SPY : Kind.COPY);

/** The server doesn't tell how long work still rests: whoever loads the page anew finds it here. */
const restKey = (kind: number): string => `campRest.${gd.player.uid}.${kind}`;

/** The camp that the player's guild has chosen, and what he does for it. */
export class ZhenYingData extends DataBase {
  /** 1 or 2; 0 for none. */
  chooseZhenYing = 0;
  /** The server millisecond at which the guild last left a camp. */
  lastExit = 0;
  ZYShiLiInfo?: Camp<4>;
  ZYShiLiDetailInfo?: Camp<6>;
  /** The gifts of awakening that were bought. */
  zhenYingGiftInfo?: NonNullable<Camp<14>[number]>[];
  /** By kind: the server millisecond from which it can be done again. */
  banzhuanTime: Record<number, number> = {};
  /** How often the player has spied and copied today. */
  ctCount = 0;
  bzCount = 0;
  banzhuanInfo = 0;
  /** What the work window shows. */
  bzCfg?: Work | undefined;
  /** The server has told whether there is a camp. */
  private isTold = false;

  override sendLoginReq(): void {
    ZhenyingModel.ins().send3();
    ZhenyingModel.ins().send13();
  }

  updateChooseZhenYing({ type, lastExit }: Camp<2>): void {
    this.chooseZhenYing = type;
    this.lastExit = lastExit.toNumber();
    this.isTold = true;
    withAll(({ rewardDots }) => void (rewardDots.union_zhenying = Number(this.canChoose())));
    this.sendNotif(708);
    gd.angler.sendNotif(Notif.RED_DOTS);
  }

  /** The player leads a guild that never had a camp. */
  canChoose(): boolean {
    return (
      this.isTold &&
      !this.chooseZhenYing &&
      this.lastExit <= 0 &&
      checkShowPageBtn(GUILD_WINDOW, 0) &&
      gd.union.getUnionPosition() === GuildPost.leader
    );
  }

  /** The player has left his guild, and its camp with it. */
  onUnionExit(): void {
    if (!this.chooseZhenYing) return;
    this.chooseZhenYing = 0;
    this.sendNotif(708);
  }

  updateZYShiLiInfo(strengths: Camp<4>): void {
    this.ZYShiLiInfo = strengths;
    this.sendNotif(709);
  }

  updateZYShiLiDetailInfo(guilds: Camp<6>): void {
    this.ZYShiLiDetailInfo = guilds;
    this.sendNotif(712);
  }

  updateZhenYingGiftInfo(gifts: Camp<14>): void {
    this.zhenYingGiftInfo = present(gifts);
    this.sendNotif(710);
  }

  updateBanZhuanTimeInfo({ ctCount, bzCount }: Camp<12>): void {
    this.ctCount = ctCount;
    this.bzCount = bzCount;
    // With midnight they begin anew, also in an open window.
    this.sendNotif(0);
  }

  /** Some work is done. */
  updateBanZhuanInfo({ cfgId, state }: Camp<10>): void {
    const kind = kindOf(cfgId);
    this.banzhuanInfo = state;
    const end = serverNow() + 1000 * (this.getZhenYingBanZhaunCfg(kind)?.lqcd ?? 0);
    this.banzhuanTime[kind] = end;
    storage.set(restKey(kind), String(end));
    const itemId = this.checkBagItemByType(kind);
    if (itemId) goodNews(`${kind === Kind.COPY ? '拓印' : '刺探'}成功，获得${nameOf(itemId)}`);
    this.sendNotif(723);
  }

  /** The server millisecond from which work of a kind can be done again. */
  restsUntil(kind: number): number {
    return (this.banzhuanTime[kind] ??= Number(storage.get(restKey(kind))));
  }

  getZhenYingBanZhaunCfg(kind = 0): Work | undefined {
    return cm.zhenyingbanzhuan[kindOf(kind)]?.[this.chooseZhenYing === 1 ? 0 : 1];
  }

  /**
   * Looks in the bag for what work of a kind, or of any, has brought: takes the task to hand it in and shows the badge.
   * Gives the item; 0 for none.
   */
  checkBagItemByType(kind = 0): number {
    const kinds = kind ? [kindOf(kind)] : [Kind.COPY, Kind.SPY];
    const works = kinds.map((each) => this.getZhenYingBanZhaunCfg(each));
    const brought = works.flatMap((work) => pairs(work?.probability)).map(([itemId]) => itemId);
    const held = Object.values(gd.bag.bagDic).findLast(({ itemId }) => brought.includes(itemId));
    if (!held) {
      // The badge may tell of the other kind.
      if (!kind && uim.getUI(WORK_BADGE)) uim.hide(WORK_BADGE);
      return 0;
    }
    const { itemId } = held;
    let found: number = kinds.at(-1) ?? Kind.SPY;
    works.forEach((work, i) => {
      for (const [, task] of pairs(work?.itemtaskid).filter(([item]) => item === itemId)) {
        found = kinds[i] ?? found;
        if (task && !isTaken(task)) TaskModel.ins().send8(task);
      }
    });
    if (!uim.getUI(WORK_BADGE)) uim.show(WORK_BADGE, { data: [itemId, found], args: [] });
    this.sendNotif(724, [itemId, found]);
    return itemId;
  }
}

const pairs = (text: string | undefined) => entries(text, '|').map((entry) => numbers(entry));

const isTaken = (taskId: number): boolean =>
  Object.values(gd.task.dailyTaskDic).some((task) => task?.id === taskId);
