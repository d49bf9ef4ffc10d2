import { MilestoneSystem } from '#config/rows/linglonghuikui';
import { checkCostItems } from '#logic/items/costs';
import { inOrder } from '#logic/rows';
import { RoleModel } from '#net/models/RoleModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { goalState, READY_FIRST } from '../shapes/goals';

type Milestone = (typeof cm.linglonghuikui)[number];
/** What each player of the account has seen, by his id: rows as they stood. */
type Seen = Record<string, unknown[]>;

const Kind = { GIVEN: 1, PACK: 2 } as const;
const Pay = { COINS: 1 } as const;
const STATES = READY_FIRST;
/** The client text in which the server keeps what was seen. */
const SEEN_TEXT = 3;
const COIN = 2;

/** Rewards on the way up the tower and through the formation realm, and which of them the player has looked at. */
export class MilestonesData extends DataBase {
  /** By system: the window has shown what is given, and the packs. */
  ishk = [0, 0];
  islb = [0, 0];
  /** The window is open, and nothing has changed since. */
  isCache = false;
  obj: Seen = {};
  private rows?: Record<number, Milestone[]>;

  /** The milestones of each system in their order. */
  get fmtHuiKuiConfig(): Record<number, Milestone[]> {
    if (!this.rows) {
      this.rows = {};
      for (const row of inOrder(cm.linglonghuikui).sort((a, b) => a.id - b.id)) {
        (this.rows[row.systemType] ??= []).push(row);
      }
    }
    return this.rows;
  }

  /** 0 to be claimed, 1 ahead, 2 claimed. */
  getRewardState({ id, systemType, num }: Milestone): number {
    const isRealm = systemType === MilestoneSystem.REALM;
    const progress = isRealm ? gd.zhenfamijing.getChallengeLevel() : gd.tongtianroad.getLayernum();
    const claimed = (isRealm ? gd.zhenfamijing.huiKuiRewardList : gd.tongtianroad.rewardMap).has(id);
    return STATES[goalState(num <= progress, claimed)];
  }

  /** Something that the player has not seen yet can be claimed. */
  checkAllHint(): boolean {
    return Object.values(MilestoneSystem).some((system) =>
      Object.values(Kind).some((kind) => this.checkShiLianHint(system, kind)),
    );
  }

  checkShiLianHint(system: number, kind: number): boolean {
    return this.claimable(system).some((row) => row.type === kind && this.checkShiLianCacheHint(row));
  }

  /** The player has not seen it yet. */
  checkShiLianCacheHint(row: Milestone): boolean {
    return !this.seenRows().some((seen) => JSON.stringify(seen) === JSON.stringify(row));
  }

  /** Notes what the open window has shown. */
  updateShiLian(): void {
    if (!this.isCache) return;
    const shown = Object.values(MilestoneSystem).flatMap((system) =>
      this.claimable(system).filter(({ type }) => (type === Kind.GIVEN ? this.ishk : this.islb)[system - 1]),
    );
    const fresh = shown.filter((row) => this.checkShiLianCacheHint(row));
    if (fresh.length === 0) return;
    this.obj = { ...this.readSeen(), [gd.player.uid.toString()]: [...this.seenRows(), ...fresh] };
    const value = JSON.stringify(this.obj);
    const text = gd.kept.getClientStringData(SEEN_TEXT);
    if (text) text.value = value;
    RoleModel.ins().send82(SEEN_TEXT, value);
    gd.rewardDots.checkTowers();
  }

  /** A milestone can be had now: a given one calls until it is claimed, a pack until the player has seen it. */
  checkHintByConfig(row: Milestone): boolean {
    if (this.getRewardState(row) !== STATES.ready) return false;
    if (row.type === Kind.GIVEN) return true;
    const canPay = row.payType !== Pay.COINS || checkCostItems(`${COIN}#${row.cost}`, true);
    return canPay && this.checkShiLianCacheHint(row);
  }

  checkHintByType1(): boolean {
    return (this.fmtHuiKuiConfig[MilestoneSystem.TOWER] ?? []).some((row) => this.checkHintByConfig(row));
  }

  checkHintByType2(): boolean {
    return (this.fmtHuiKuiConfig[MilestoneSystem.REALM] ?? []).some((row) => this.checkHintByConfig(row));
  }

  private claimable(system: number): Milestone[] {
    return (this.fmtHuiKuiConfig[system] ?? []).filter((row) => this.getRewardState(row) === STATES.ready);
  }

  private seenRows(): unknown[] {
    const rows = this.readSeen()[gd.player.uid.toString()];
    return Array.isArray(rows) ? rows : [];
  }

  /** What the server keeps; a text that can't be read counts as empty. */
  private readSeen(): Seen {
    const text = gd.kept.getClientStringData(SEEN_TEXT)?.value;
    if (text === undefined) return this.obj;
    try {
      const seen: unknown = JSON.parse(text);
      return typeof seen === 'object' && seen !== null ? (seen as Seen) : {};
    } catch {
      return {};
    }
  }
}
