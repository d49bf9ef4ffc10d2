/*
 * Gives boss lists an allowance per boss, and lets an opener name a boss by its place instead of
 * its key. CountedBossPage turns the page's arguments into a group and a row, and picks a first
 * group that suits the hero; refr asks the server for the counts. MountBossPage builds on it with
 * an allowance that depends on whether a realm is closed.
 */
import { type BossKind, fitsHero, listedBosses } from '#data/boss/bossLists';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { numberAt } from '#logic/text/joined';
import { gd } from '#registry';
import type { Allowance } from '#ui/units/bosses/AllowanceBar';
import { beastVisits } from '#ui/units/bosses/beastVisits';
import type { Boss } from '#ui/units/bosses/Boss';
import { dropAllowance } from '#ui/units/bosses/dropAllowance';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import { BossListPage, kindOf } from './BossListPage';

/** Bosses with an allowance of their own. */
export abstract class CountedBossPage extends BossListPage {
  /** The rules where a boss has none of its own. */
  private readonly rules = 3314;

  override refr(): void {
    super.refr();
    gd.bossChallengeData.sendGetDropLimit();
    XuanshangModel.ins().send13(this.family);
  }

  /** The rows from which the opener names one by its place. */
  protected rowsAsked(group?: number): BossKind[] {
    // Places count along ascending type, whatever order the list shows.
    return listedBosses(this.family, group).toSorted((a, b) => a.type - b.type);
  }

  protected placeAsked(): unknown {
    return this.opd.args[2];
  }

  protected override wanted(): { group?: number; boss?: number } {
    const { group } = super.wanted();
    // Places start at 0, so 2 names the third row. Without a place the index is -1, which finds no
    // row and leaves the boss out.
    const row = this.rowsAsked(group)[Number(this.placeAsked() ?? -1)];
    return { ...(group ? { group } : {}), ...(row ? { boss: row.type } : {}) };
  }

  protected override firstGroup(): number | undefined {
    const fits = ({ key }: Choice): boolean => listedBosses(this.family, key).some(fitsHero);
    // A group with a red dot wins. Otherwise it is the last group with at least one fitting boss:
    // if groups 1 to 3 of 5 fit, group 3 opens.
    return super.firstGroup() ?? this.groups().findLast(fits)?.key;
  }

  protected override allowanceOf(boss: Boss): Allowance | undefined {
    return dropAllowance(kindOf(boss)?.dropid ?? 0);
  }

  protected override helpOf(boss: Boss): number {
    // A langid of 0 also falls back to the common rules, which is why this is not a test for
    // undefined alone.
    return kindOf(boss)?.langid || this.rules;
  }
}

/** Bosses that leave what mounts need. */
export class MountBossPage extends CountedBossPage {
  protected readonly family = 3;
  protected override subjects = () => [gd.xuanShang, gd.boss, gd.bossChallengeData, gd.serv, gd.honghuang];

  /** Rewards are no use to who can't go there any more. */
  protected override allowanceOf(boss: Boss): Allowance | undefined {
    const mapId = numberAt(kindOf(boss)?.mapid, 0);
    // A hero who still stands on the map of a closed realm keeps the ordinary allowance.
    return gd.honghuang.isRealmClosed(mapId) && mapId !== gd.map.curMapId
      ? beastVisits()
      : super.allowanceOf(boss);
  }

  protected override asks({ type2 }: BossKind): boolean {
    return gd.bossChallengeData.checkZuoQiBossHint() === type2;
  }
}
