import type { Reply } from '#net/defineModel';
import type { ActivityModel } from '#net/models/ActivityModel';
import type { BuffModel } from '#net/models/BuffModel';
import type { DuplicateModel } from '#net/models/DuplicateModel';
import type { Long } from '#platform/Long';

interface SettingRecord {
  state: boolean;
  value: number;
}

/** Each stores a message about bosses. */
type BossSetters = Record<
  | 'updateKuafuyjInfo'
  | 'updateKuafuyjNum'
  | 'getKuafuyjInfo'
  | 'setHongHuangBossRankData'
  | 'setSamsaraData'
  | 'setWorldBossData'
  | 'setPersonalBossData'
  | 'updateDuplicateCount'
  | 'setFairylandBossDic'
  | 'setDuplicateCount',
  (message: never) => void
>;

/** What the world asks of data objects that are not in `dataTable` yet; entries end like those of `AwaitedObjects`. */
export interface AwaitedByScene {
  player: {
    spBuff: Record<string, Reply<typeof BuffModel, 5>>;
    slBuff: Reply<typeof BuffModel, 8> | undefined;
    reviveBuffCd: number;
    attIntval: number;
    punishmentNum: number;
    timeStamp: number;
    main_show: boolean;
    zuoqiState: boolean;
    zuoqiState2: boolean;
    zhenYingActivityGroup: number;
    getSetState(setting: number): boolean | null;
    getSettingValue(setting: number): SettingRecord | undefined;
    checkPinkuUp(itemId: number): boolean;
    checkShowDropName(itemId: number): boolean;
    getRoleGameDataByKey(key: number): number;
    getPickTiYanKaCondition(): string;
    getRecycTiYanKaCondition(): string;
    checkEnableForeverRecycBuff(): boolean;
  };
  skill: {
    skillCDs: Record<number, number | undefined>;
    /** The skill that the hero casts next. */
    skillId: number;
    arpgNextSkill: number;
    summonDic: Record<string, unknown>;
  };
  bag: {
    emptyItemGridCount: number;
    itemCDs: Record<number, number | undefined>;
    sendReqUseItem(count: number, itemId: number, param?: number, lid?: Long): void;
  };
  activity: {
    zhuangBeiShouBao?: Reply<typeof ActivityModel, 301>;
    zhuangBeiShouBaoTips?: number;
  };
  autopatrol: {
    guajiState: boolean;
    isAutoFuhuo: boolean;
    isAutoFanji: boolean;
    isRechargeXunhang: boolean;
    isShoudong: boolean;
    changeMap: number;
    curNullTime: number;
    curIndex: number;
    randomCount: number;
    maxRanomCount: number;
    patrolMap: readonly string[];
    changeIndex(): void;
    AutoPatrolRandom(): void;
    clearRandomCount(): void;
  };
  boss: BossSetters & {
    fireMonkeyInfo?: Reply<typeof DuplicateModel, 65>;
    oldActBtnState: unknown;
    kelbindupNum: number;
    kelbindupBuyNum: number;
    materialbossdic: Record<number, number>;
    materialbosstimedic: Record<number, number>;
    shengsiGateNum: number;
    bossDoubleDic: Record<number, number>;
    sendNotif(id: number, data?: unknown): void;
  };
  inst: { itemUseMark: Record<number, number>; sendNotif(id: number, data?: unknown): void };
  setting: { updateChuangShiRemind(value: number): void };
  angler: { checkPersonalBossHint(): void };
  linglongtouziData: { sendLoginReq(): void };
  task: { checkChangePos(): void };
  chat: { onRecivedAnnouce2(line: { type: number; content: string }): void };
  zhenying: { checkBagItemByType(kind: number): void };
  cure: { cureCd2: number };
  cangbaotu: {
    sendCaiji(uid: Long, monster: object): void;
    getDugBookInfo(info: Reply<typeof DuplicateModel, 13>): void;
    changeDugBook(info: Reply<typeof DuplicateModel, 14>): void;
    getCbtBossState(state: number): void;
  };
  trade: { tradeTargetUid: string };
  yabiao: { lid: { toString(): string } | undefined; updateEmsState(state: number): void };
  crossunionoccupy: { allNpcInfo?: readonly string[]; curNpcId: number };
  honourbattle: { isWzzbMap: boolean };
  tongtianroad: { cfgId: number };
  zuoqi: { zuoqiInfo?: { titleId?: number } | undefined };
}
