import type { Reply } from '#net/defineModel';
import type { ActivityModel } from '#net/models/ActivityModel';
import type { DuplicateModel } from '#net/models/DuplicateModel';
import type { Long } from '#platform/Long';

/** What the world asks of data objects that are not in `dataTable` yet; entries end like those of `AwaitedObjects`. */
export interface AwaitedByScene {
  activity: {
    zhuangBeiShouBao?: Reply<typeof ActivityModel, 301>;
    zhuangBeiShouBaoTips?: number;
  };
  linglongtouziData: { sendLoginReq(): void };
  cangbaotu: {
    sendCaiji(uid: Long, monster: object): void;
    getDugBookInfo(info: Reply<typeof DuplicateModel, 13>): void;
    changeDugBook(info: Reply<typeof DuplicateModel, 14>): void;
    getCbtBossState(state: number): void;
  };
  yabiao: { lid: { toString(): string } | undefined; updateEmsState(state: number): void };
}
