/*
 * Describes the parts of several data objects that the message controls rely on, as types alone,
 * without any code that runs. Payloads are mostly taken from the reply types of the network
 * models, so a changed message definition shows up here as a type error.
 */
import type { Reply } from '#net/defineModel';
import type { ActivityModel } from '#net/models/ActivityModel';
import type { CountModel } from '#net/models/CountModel';
import type { DailyduplicateModel } from '#net/models/DailyduplicateModel';
import type { HuntModel } from '#net/models/HuntModel';

interface Notifier {
  sendNotif(id: number, data?: unknown): void;
}
/**
 * `N` is the number of a reply within its model; a number the model doesn't have fails to compile.
 */
type Activity<N extends keyof (typeof ActivityModel)['replies']> = Reply<typeof ActivityModel, N>;
type Hunt<N extends keyof (typeof HuntModel)['replies']> = Reply<typeof HuntModel, N>;

/**
 * What the message controls ask, besides handing messages on, of data objects that are not in `dataTable` yet; entries
 * end like those of `AwaitedObjects`.
 */
export interface AwaitedByControls {
  activity: Notifier & {
    updateBossKill(kills: Activity<21>): void;
    mergeRedEquipTip(): void;
    ContractLevel: number;
    xunbaoSum: Record<number, number>;
    yupeiLv: number;
    /**
     * There may be no entry for a key, so readers must expect `undefined`.
     */
    onlineTimeInfo: Record<number, Activity<150> | undefined>;
    moneyShengYanNum: number;
    cangJinGeInfo?: Reply<typeof DailyduplicateModel, 12>;
    tianMenTime: number;
    isShowAdvanceBtn: boolean;
  };
  /**
   * `getCurLvConfig` may give null or undefined, so check the result before reading `item`.
   */
  freeVipData: { getCurLvConfig(): { item: number } | null | undefined; noticeUpdateFreeVip(): void };
  /**
   * Typed as a bare `object`: it can be passed on, but no member of its own can be read through
   * this type.
   */
  question: object;
  recharge: { payCallBack(): void };
  touziData: { refreshFreeCount(counters: Reply<typeof CountModel, 1>): void };
  xiakeData: object;
  xunbao: {
    setWareHouseInfo(items: Hunt<5>): void;
    setXunLongInfo(items: Hunt<5>): void;
    setXunbao8888Info(hunt: Hunt<26>): void;
    updateXunbao8888Info(hunt: Hunt<25>): void;
    udpateShenjiaXunbaoQuanfu(dig: Hunt<31>): void;
    setXunbaoMap(pool: Hunt<34>): void;
    runeCompound(recipeId: number): void;
    updateTeJieXunBaoCount(hunt: Hunt<32>): void;
    updateChoujiangNew(hunt: Hunt<32>): void;
    updateLongZhuData(hunt: Hunt<32>): void;
    udpateShenjiaXunbaoPerson(
      digs: { specialList: { treasureId: string; count: number }[]; personCount: number },
      kind: number,
    ): void;
  };
  zanZhu: object;
}
