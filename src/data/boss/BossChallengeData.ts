import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { entries, fields, numberAt } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { RoleModel } from '#net/models/RoleModel';
import { cm, gd, ncm } from '#registry';
import { DataBase } from '../DataBase';

type BossRow = (typeof cm.bossTiaoZhan)[number];

interface DropData {
  /** Drops taken and bought today. */
  dropNum: number;
  buyNum: number;
  config: (typeof cm.droplimit)[number] | undefined;
}

const MOUNT_BOSSES = 3;
const BOSS_WINDOW = 549;
const MOUNT_PAGE = 2;
const PRICE_EACH = 2;

/** Drops that conditions add, as far as they hold: "condition#count|...". */
const addedBy = (conditionCount = ''): number =>
  entries(conditionCount, '|').reduce((sum, entry) => {
    const [condition = '', count = 0] = fields(entry);
    return sum + (checkCondition(condition) ? Number(count) : 0);
  }, 0);

/** How many drops the challenge bosses have left for the player today. */
export class BossChallengeData extends DataBase {
  /** By row of `droplimit`. */
  dropdatas: Record<number, DropData | undefined> = {};
  private zuoQiBossCfg?: BossRow[];

  override sendLoginReq(): void {
    this.sendGetDropLimit();
  }

  sendGetDropLimit(): void {
    RoleModel.ins().send69();
  }

  sendBuyDrop(id: number): void {
    RoleModel.ins().send71(id);
  }

  refreshDropData(list: Reply<typeof RoleModel, 70>): void {
    for (const { configId, count, buyCount } of present(list)) {
      this.dropdatas[configId] = { dropNum: count, buyNum: buyCount, config: cm.droplimit[configId] };
    }
    this.sendNotif(772);
  }

  getDropDataById(id: number): DropData {
    return this.dropdatas[id] ?? { dropNum: 0, buyNum: 0, config: cm.droplimit[id] };
  }

  /** May be below 0. */
  getRemianDropNum(id: number): number {
    const { dropNum, buyNum, config } = this.getDropDataById(id);
    return (config?.freeCount ?? 0) + buyNum - dropNum;
  }

  /** Free ones, those of conditions and bought ones. */
  getDropsLeft(id: number): number {
    const { buyNum, dropNum, config } = this.getDropDataById(id);
    return (config?.freeCount ?? 0) + addedBy(config?.conditionCount) + buyNum - dropNum;
  }

  getRemianBuyNum(id: number): number {
    const { buyNum, config } = this.getDropDataById(id);
    return (config?.buyCount ?? 0) - buyNum;
  }

  /** The price of the next drop, "id#count". */
  getDropBuyCost(id: number): string | undefined {
    const { buyNum, config } = this.getDropDataById(id);
    const prices = entries(config?.buyCost);
    const next = `${buyNum + 1}#`;
    const cost =
      config?.costType === PRICE_EACH
        ? prices.find((price) => price.startsWith(next))?.slice(next.length)
        : config?.buyCost;
    if (!cost) ncm.err('配置错误');
    return cost || undefined;
  }

  /** Drops of mount bosses: conditions add to them. */
  getZuoQiDropLeftNum(id: number): number {
    const { dropNum, config } = this.getDropDataById(id);
    return config ? Math.max(0, config.freeCount + addedBy(config.conditionCount) - dropNum) : 0;
  }

  /** The first boss of each group; the first answer stands. */
  getZuoQiBossConfig(type1 = MOUNT_BOSSES): BossRow[] {
    if (!this.zuoQiBossCfg) {
      const groups = new Map<number, BossRow>();
      for (const row of inOrder(cm.bossTiaoZhan)) {
        if (row.type1 === type1 && !groups.has(row.type2)) groups.set(row.type2, row);
      }
      this.zuoQiBossCfg = [...groups.values()].sort((a, b) => a.type2 - b.type2);
    }
    return this.zuoQiBossCfg;
  }

  /** The highest group of mount bosses that the player can challenge; -1 for none. */
  checkZuoQiBossHint(): number {
    const [first, ...others] = this.getZuoQiBossConfig();
    if (!first || !checkOpenLevel(BOSS_WINDOW, MOUNT_PAGE)) return -1;
    if (this.getDropsLeft(first.dropid) <= 0) return -1;
    const mapId = numberAt(first.mapid, 0);
    if (mapId !== gd.map.curMapId && gd.honghuang.isRealmClosed(mapId)) return -1;
    const open = [first, ...others].filter(({ conditionTab }) => checkCondition(conditionTab));
    return open.at(-1)?.type2 ?? -1;
  }
}
