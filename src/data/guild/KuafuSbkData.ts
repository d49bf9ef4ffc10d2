import { GuildPost } from '#logic/guild/guildPosts';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { secondsLeft } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { CrossShabakeModel } from '#net/models/CrossShabakeModel';
import { ShachengjuanxianModel } from '#net/models/ShachengjuanxianModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';

type Siege<N extends keyof (typeof CrossShabakeModel)['replies']> = Reply<typeof CrossShabakeModel, N>;
type Holder = NonNullable<Siege<4>['leaderBean'][number]>;

const DONATIONS = 86;
const RUNNING = 1;
const GIVES_BUFF = 2;
/** What one draw from the vault takes, and how many there are. */
const DRAW = 10_000;
const DRAWS = 18;

/** The siege of the castle by guilds of several servers, and the donations for it. */
export class KuafuSbkData extends DataBase {
  kfSbkMapInfo?: Siege<2>;
  kfSbkInfo?: Siege<4>;
  /** The guild that holds the castle: its leader and his first deputies. */
  kfSbkLeaderBean?: Holder | undefined;
  kfSbkSecondBean?: Holder | undefined;
  kfSbkThirdBean?: Holder | undefined;
  unionHZName?: string;
  unionName?: string;
  kfSbkDefenceInfo?: Siege<3>;
  /** The flag has fallen in this siege. */
  kfSbkQiziDie = false;
  /** A call to the walls. */
  kfSbkDeliverInfo?: Siege<7>;
  shachengbaoku_ani = false;
  resShaChengJuanXianInfoMessage: Reply<typeof ShachengjuanxianModel, 3> = {
    count: 0,
    oldcount: 0,
    mergeCount: 0,
    shaChengJuanXianBean: [],
    baoKuReward: [],
  };

  override sendLoginReq(): void {
    ShachengjuanxianModel.ins().send2(DONATIONS);
  }

  updateMapPanelInfo(info: Siege<2>): void {
    this.kfSbkMapInfo = info;
    // It stands again.
    if (secondsLeft(info.flagTime.toNumber() / 1000) <= 0) this.kfSbkQiziDie = false;
    this.sendNotif(361);
    if (!this.kfSbkInfo?.state) CrossShabakeModel.ins().send5();
  }

  updateDefenceSiegeInfo(info: Siege<3>): void {
    this.kfSbkDefenceInfo = info;
    this.sendNotif(366);
  }

  updateSbkPanelInfo(info: Siege<4>): void {
    const holders = present(info.leaderBean);
    const leader = holders.findLast(({ position }) => position === GuildPost.leader);
    const deputies = holders.filter(({ position }) => position === GuildPost.deputy);
    this.kfSbkInfo = info;
    this.kfSbkLeaderBean = leader;
    [this.kfSbkSecondBean, this.kfSbkThirdBean] = deputies;
    if (leader) {
      this.unionHZName = leader.name;
      this.unionName = leader.unionName;
    }
    if (info.state !== RUNNING) this.kfSbkQiziDie = false;
    this.sendNotif(362);
  }

  updateSbkDeliverInfo(info: Siege<7>): void {
    this.kfSbkDeliverInfo = info;
    this.sendNotif(364);
  }

  updateSbkQiZiState(hasFallen: boolean): void {
    this.kfSbkQiziDie = hasFallen;
    this.sendNotif(363);
  }

  updateShaChengJuanXian(donations: Reply<typeof ShachengjuanxianModel, 3>): void {
    this.resShaChengJuanXianInfoMessage = donations;
    this.sendNotif(606);
  }

  /** Whether a reward of the vault was taken. */
  getIsGet(rewardId: number): boolean {
    return this.resShaChengJuanXianInfoMessage.baoKuReward.includes(rewardId);
  }

  /** The buff that the donations have earned; 0 for none. */
  getJuanXianBuff(): number {
    const { oldcount } = this.resShaChengJuanXianInfoMessage;
    const reached = inOrder(cm.shaChengJuanXian)
      .filter(({ type, goal }) => type === GIVES_BUFF && goal <= oldcount)
      .sort((a, b) => a.goal - b.goal);
    return reached.at(-1)?.buffid ?? 0;
  }

  /** Draws from the vault are left. */
  checkUpRedHint(): boolean {
    const { count, baoKuReward } = this.resShaChengJuanXianInfoMessage;
    return Math.min(DRAWS, Math.floor(count / DRAW)) > baoKuReward.length;
  }
}
