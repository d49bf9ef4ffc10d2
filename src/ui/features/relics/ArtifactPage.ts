import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { inOrder } from '#logic/rows';
import { toNumber } from '#logic/text/joined';
import { callsForPay } from '#logic/items/costs';
import { FakevipModel } from '#net/models/FakevipModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';

type Tier = RowOf<'killVip'>;

/** A tier today: not active, with its reward open, or with the reward taken. */
const State = { INACTIVE: 0, OPEN: 1, TAKEN: 2 } as const;
/** The size at which an artwork is drawn half as large as it is. */
const USUAL = 20;

const stateOf = (level: number): number => gd.goalVipData.goalLevelStateDic[level] ?? State.INACTIVE;
export const tiers = (): Tier[] =>
  inOrder(cm.killVip)
    .filter(({ level }) => level > 0)
    .toSorted((a, b) => a.level - b.level);

/** The one tier with a dot: the next if it can be activated, else the last with an open reward unless one is taken. */
function dotTier(): number | undefined {
  const all = tiers();
  const next = all.find(({ level }) => level === gd.goalVipData.lv + 1 && stateOf(level) === State.INACTIVE);
  if (next && callsForPay(next.store)) return next.level;
  const isTaken = all.some(({ level }) => stateOf(level) === State.TAKEN);
  return isTaken ? undefined : all.findLast(({ level }) => stateOf(level) === State.OPEN)?.level;
}

/** Artifacts are activated one after the other; the active ones give a reward a day. */
export class ArtifactPage extends skinned(FigurePage, 'ArtifactPageSkin') {
  protected override subjects = () => [gd.activity, gd.goalVipData, gd.bag];
  protected override keys = () => tiers().map(({ level }) => level);

  override refr(): void {
    const asked = toNumber(this.opd.args[1] as number);
    if (asked > 0) this.list.chosen = (tiers()[asked] ?? tiers().at(-1))?.level;
  }

  protected override lineOf(level: number): GrowthLine {
    return {
      name: cm.killVip[level]?.name ?? '',
      level: stateOf(level) ? '已激活' : '未激活',
      icon: `artifact_${level}`,
      faint: !stateOf(level),
      dot: level === dotTier(),
    };
  }

  protected override stepOf(level: number): Step | undefined {
    const row = cm.killVip[level];
    if (!row) return undefined;
    const before = tiers()
      .filter((tier) => tier.level < level)
      .at(-1);
    const isActive = stateOf(level) !== State.INACTIVE;
    const isNext = level <= 1 || !before || stateOf(level - 1) !== State.INACTIVE;
    const told = { title: '法器特权', extra: row.explain.replaceAll('<br>', '\n') };
    return {
      now: isActive ? told : { title: '未激活' },
      next: isActive ? undefined : told,
      end: '',
      closed: isNext ? undefined : `请先激活 ${before?.name ?? ''}`,
      deal: { caption: '激 活', price: row.store, run: () => FakevipModel.ins().send8(level) },
    };
  }

  protected override figureOf(level: number): Figure {
    const row = cm.killVip[level];
    return {
      name: row?.name ?? '',
      effect: row?.verticalDrawing,
      picture: `artifact_${level}`,
      faint: stateOf(level) === State.INACTIVE,
    };
  }

  protected override drawKey(level: number): void {
    super.drawKey(level);
    const row = cm.killVip[level];
    this.effect.scale.set((row?.size || USUAL) / USUAL);
    this.reward.visible = stateOf(level) !== State.INACTIVE;
    // Whichever is chosen, the last one gives it.
    const last = cm.killVip[gd.goalVipData.lv];
    if (last) this.reward.data = rewardOf(last);
  }
}

/** The reward of a day. */
const rewardOf = ({ level, dayReward }: Tier): Claim => ({
  key: 'artifact',
  reward: dayReward,
  title: '每日奖励',
  state: stateOf(level) === State.OPEN && gd.goalVipData.canGet() ? 'ready' : 'claimed',
  claim: () => FakevipModel.ins().send9(),
});

/** The window of the artifacts. */
export class GoalVipPop extends PopCommon {
  override radioName = ['法器'];
  override pages = [ArtifactPage];
}
