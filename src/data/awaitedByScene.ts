import type { Reply } from '#net/defineModel';
import type { ActivityModel } from '#net/models/ActivityModel';

/** What the world asks of data objects that are not in `dataTable` yet; entries end like those of `AwaitedObjects`. */
export interface AwaitedByScene {
  activity: {
    zhuangBeiShouBao?: Reply<typeof ActivityModel, 301>;
    zhuangBeiShouBaoTips?: number;
  };
  linglongtouziData: { sendLoginReq(): void };
}
