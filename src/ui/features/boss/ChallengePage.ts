import type { BossKind } from '#data/boss/bossLists';
import { checkCondition } from '#logic/conditions/check';
import { getConditionListShow } from '#logic/conditions/show';
import { leave } from '#logic/links';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { cm, gd, ncm } from '#registry';
import type { Allowance } from '#ui/units/bosses/AllowanceBar';
import type { Boss } from '#ui/units/bosses/Boss';
import { dropAllowance, fightForDrop } from '#ui/units/bosses/dropAllowance';
import type { Act } from '#ui/units/common/Act';
import { BossListPage, kindOf } from './BossListPage';

/** Groups whose bosses have an instance for each hero; those of the first never return. */
const ALONE = 1;
const INSTANCES = [ALONE, 2];

/** Bosses to challenge for a number of rewards a day. */
export class ChallengePage extends BossListPage {
  protected readonly family: number = 1;

  override refr(): void {
    super.refr();
    gd.bossChallengeData.sendGetDropLimit();
  }

  protected override bossOf(row: BossKind): Boss {
    const boss = super.bossOf(row);
    const { totalCount } = gd.xuanShang.allNumData[row.type] ?? {};
    // An instance is made for who enters: its boss always waits.
    return {
      ...boss,
      living: totalCount === 0 ? '1/1' : boss.living,
      returns: row.type2 === ALONE ? undefined : boss.returns,
    };
  }

  protected override asks(first: BossKind): boolean {
    return gd.xuanShang.checkTiaoZhanTabHint(first);
  }

  protected override allowanceOf(): Allowance | undefined {
    return dropAllowance(this.first?.dropid ?? 0);
  }

  protected override actOf(boss: Boss): Act {
    return {
      caption: '挑 战',
      dot: this.isAsked,
      run: () => fightForDrop(this.first?.dropid ?? 0, () => this.goTo(boss)),
    };
  }

  protected override goTo(boss: Boss): void {
    const row = kindOf(boss);
    if (!row || !INSTANCES.includes(row.type2)) return super.goTo(boss);
    const instance = inOrder(cm.duplicate).find(({ mapId }) => mapId === numberAt(row.mapid, 0));
    if (!checkCondition(row.conditionTab)) ncm.err(getConditionListShow(row.conditionTab));
    else if (instance) {
      DuplicateModel.ins().send2(instance.id);
      leave();
    }
  }

  protected override drawBoss(boss: Boss | undefined): void {
    super.drawBoss(boss);
    gd.xuanShang.bossChallenge = boss && kindOf(boss);
  }
}
