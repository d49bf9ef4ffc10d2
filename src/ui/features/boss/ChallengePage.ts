/*
 * Lists the bosses of one family and sends the hero to fight them, with rewards counted by the
 * allowance of the first row in the shown group. Rows pass through bossOf, which marks the spent
 * ones, and then bosses sorts them. The act hands goTo to fightForDrop as its callback, and goTo
 * enters an instance where the row has one or else takes the ways of the base page.
 */
import type { BossKind } from '#data/boss/bossLists';
import { checkCondition } from '#logic/conditions/check';
import { getConditionListShow } from '#logic/conditions/show';
import { leave } from '#logic/links';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { gd, ncm } from '#registry';
import type { Allowance } from '#ui/units/bosses/AllowanceBar';
import type { Boss } from '#ui/units/bosses/Boss';
import { dropAllowance, fightForDrop } from '#ui/units/bosses/dropAllowance';
import type { Act } from '#ui/units/common/Act';
import { BossListPage, kindOf } from './BossListPage';

/** The group whose bosses never return: each hero has an instance of his own. */
const ALONE = 1;

/** Bosses to challenge for a number of rewards a day. */
export class ChallengePage extends BossListPage {
  protected readonly family: number = 1;
  protected override subjects = () => [gd.xuanShang, gd.boss, gd.bossMaps, gd.bossChallengeData, gd.serv];

  override refr(): void {
    super.refr();
    gd.bossChallengeData.sendGetDropLimit();
  }

  protected override bossOf(row: BossKind): Boss {
    const boss = super.bossOf(row);
    if (gd.xuanShang.isSpent(row))
      return { ...boss, living: '0/1', returns: undefined, need: { text: '今日已挑战', met: false } };
    // A kind without an entry yields undefined, not 0, so it keeps the count that the base page
    // gave it.
    const { totalCount } = gd.xuanShang.allNumData[row.type] ?? {};
    // An instance is made for who enters: its boss always waits.
    return {
      ...boss,
      living: totalCount === 0 ? '1/1' : boss.living,
      returns: row.type2 === ALONE ? undefined : boss.returns,
    };
  }

  /** Whoever comes looks at one that he can still challenge. */
  protected override bosses(group: number): readonly Boss[] {
    const isPinned = gd.xuanShang.shoulingtopdic;
    const delay = (boss: Boss): number => {
      // This test must come first: bossOf gives a spent boss an unmet need, which would otherwise
      // rank it 1, or 0 when pinned.
      if (gd.xuanShang.isSpent(kindOf(boss)!)) return 2;
      return Number(boss.need?.met === false && !isPinned[boss.key]);
    };
    // The sort is stable, so bosses of equal rank keep the order of the base list: ranks 2, 0, 1,
    // 0 become 0, 0, 1, 2.
    return super.bosses(group).toSorted((a, b) => delay(a) - delay(b));
  }

  protected override asks(first: BossKind): boolean {
    return gd.xuanShang.checkTiaoZhanTabHint(first);
  }

  protected override allowanceOf(): Allowance | undefined {
    return dropAllowance(this.first?.dropid ?? 0);
  }

  protected override actOf(boss: Boss): Act {
    const row = kindOf(boss);
    if (row && gd.xuanShang.isSpent(row))
      return { caption: '挑 战', hint: '今日已挑战过这个首领，请挑战其他首领' };
    return {
      caption: '挑 战',
      dot: this.isAsked,
      run: () => fightForDrop(this.first?.dropid ?? 0, () => this.goTo(boss)),
    };
  }

  protected override goTo(boss: Boss): void {
    const row = kindOf(boss);
    const instance = row && gd.xuanShang.instanceOf(row);
    // A row without an instance is reached by its ways, and the base page also reports a missing
    // one.
    if (!row || !instance) return super.goTo(boss);
    // An unmet condition ends here with its message, before anything is sent and with the window
    // still open.
    if (!checkCondition(row.conditionTab)) return ncm.err(getConditionListShow(row.conditionTab));
    DuplicateModel.ins().send2(instance);
    leave();
  }

  protected override drawBoss(boss: Boss | undefined): void {
    super.drawBoss(boss);
    gd.xuanShang.bossChallenge = boss && kindOf(boss);
  }
}
