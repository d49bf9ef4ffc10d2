/*
 * Offers three windows with one page apiece. Two of them reuse family pages, without a remembered
 * tab, and translate the window's arguments into the boss to open on. The third lists instances
 * instead of boss rows: leftOf() supplies the challenges left to its list, its opening choice, its
 * allowance and its button. Entering runs through a condition, then the check of rewards, then the
 * request to the server.
 */
import { type BossKind, fitsHero, listedBosses } from '#data/boss/bossLists';
import { checkCondition } from '#logic/conditions/check';
import { getConditionListShow } from '#logic/conditions/show';
import { leave } from '#logic/links';
import { dropLimitOf } from '#logic/maps/dropLimits';
import { rowsWith } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import type { Allowance } from '#ui/units/bosses/AllowanceBar';
import type { Boss } from '#ui/units/bosses/Boss';
import { dropCells, needOf, waysOf } from '#ui/units/bosses/bossOf';
import { dropAllowance, fightForDrop } from '#ui/units/bosses/dropAllowance';
import { BossPage } from '#ui/units/bosses/BossPage';
import type { Act } from '#ui/units/common/Act';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import { FamilyPage, LeaderPage } from './families';

/** Ways say how many bosses live there, and nothing of the dead. */
const countedWays = (row: BossKind) => () =>
  waysOf(row).map((way) => ({ ...way, living: `${numberAt(way.living, 0, '/')}只` }));

class SupremeLevelsPage extends FamilyPage {
  protected readonly family = 2;
  protected readonly names = 37101;
  protected readonly gates = 37102;
  protected override readonly keepsTab = false;

  /** The second argument is a monster. */
  protected override wanted(): { group?: number; boss?: number } {
    const { group, boss: monster } = super.wanted();
    // The argument names a monster while the list is keyed by type, so the row is looked up to
    // translate it. An unknown monster leaves boss out of the result.
    const row = monster && gd.xuanShang.getConfigsByType1(this.family)[monster];
    return { ...(group ? { group } : {}), ...(row ? { boss: row.type } : {}) };
  }

  protected override bossOf(row: BossKind): Boss {
    // The later fields replace the inherited name and ways. A way whose living reads "3/5" becomes
    // 3只.
    return { ...super.bossOf(row), name: row.typeName, ways: countedWays(row) };
  }
}

class LeaderLevelsPage extends LeaderPage {
  protected override readonly keepsTab = false;
  /**
   * Without tabs the inherited names and gates go unread.
   */
  protected override groups = (): readonly Choice[] => [];

  /** The argument is one of the monsters; else it opens on the hardest that still bring the hero something. */
  protected override wanted(): { boss?: number } {
    // Ids are compared whole after the split, so 10 does not match 101. A missing argument becomes
    // the text "undefined" and matches no row.
    const isAsked = ({ showid }: BossKind): boolean => showid.split('#').includes(String(this.opd.args[1]));
    // The search for the asked monster covers the whole family, even rows that do not suit the
    // hero. Only when it finds none does the last fitting boss of the list count.
    const row =
      rowsWith(cm.bossTiaoZhan, 'type1', this.family).find(isAsked) ??
      listedBosses(this.family).findLast(fitsHero);
    return row ? { boss: row.type } : {};
  }

  protected override bossOf(row: BossKind): Boss {
    return { ...super.bossOf(row), name: row.typeName, ways: countedWays(row) };
  }
}

const OWN_BOSS = 86;

/**
 * The key is an instance id, which leads to the map; map and monster together pick the limit. An
 * unknown instance counts as map 0.
 */
const limitOf = ({ key, monster }: Boss): number => dropLimitOf(cm, cm.duplicate[key]?.mapId ?? 0, monster);

/** Bosses in instances of their own, each so many times a day. It opens on the hardest that can still be challenged. */
class PersonalBossPage extends skinned(BossPage, 'BossPageSkin') {
  protected override subjects = () => [gd.bossMaps, gd.serv, gd.bossChallengeData];

  /**
   * A 0 in dupCountData stands as none left. The second source is asked only when the first has no
   * entry at all.
   */
  private leftOf = (instance: number): number =>
    gd.bossMaps.dupCountData[instance] ?? gd.bossMaps.personalBossList[instance]?.count ?? 0;

  protected override bosses(): readonly Boss[] {
    return rowsWith(cm.duplicate, 'duplicateType', OWN_BOSS).map((row) => {
      // The first id in mWaveid leads to a wave, and its mid is the monster shown. If either is
      // missing the monster is 0, and the name can fall back to that of the instance.
      const monster = cm.monsterWave[numberAt(row.mWaveid, 0)]?.mid ?? 0;
      return {
        key: row.id,
        name: cm.monster[monster]?.name ?? row.name,
        monster,
        living: `${this.leftOf(row.id)}次`,
        need: needOf(row.condition),
        drops: () => dropCells(row.showRewards),
      };
    });
  }

  protected override wanted(): { boss?: number } {
    // A boss without need has no condition to meet. With 2, 2 and 0 challenges left and a fourth
    // instance barred, the second is chosen.
    const best = this.bosses().findLast(({ key, need }) => (!need || need.met) && this.leftOf(key) > 0);
    return best ? { boss: best.key } : {};
  }

  /** Rows tell the challenges; all bosses share the rewards. */
  protected override allowanceOf(boss: Boss): Allowance {
    // The shared reward allowance goes first; a boss without one shows its own challenges left.
    return dropAllowance(limitOf(boss)) ?? { name: '剩余挑战次数', left: this.leftOf(boss.key) };
  }

  protected override actOf(boss: Boss): Act {
    const { key } = boss;
    const { condition = '' } = cm.duplicate[key] ?? {};
    // Handed to fightForDrop as a callback, so neither the request nor the closing happens before
    // the reward question is settled.
    const enter = (): void => {
      DuplicateModel.ins().send2(key);
      leave();
    };
    const run = (): void => {
      // Tested before the rewards, so that a hero who may not enter is not offered a purchase
      // first.
      if (!checkCondition(condition)) ncm.err(getConditionListShow(condition));
      else fightForDrop(limitOf(boss), enter);
    };
    // With no challenges left the button keeps its caption but carries a hint in place of an
    // action.
    return this.leftOf(key) > 0
      ? { caption: '挑 战', run }
      : { caption: '挑 战', hint: '今日挑战次数已用完' };
  }
}

export class BossZhizunPop extends PopCommon {
  override radioName = ['至尊首领'];
  override pages = [SupremeLevelsPage];
}

export class BossShouLingPop extends PopCommon {
  override radioName = ['成对首领'];
  override pages = [LeaderLevelsPage];
}

export class PersonalBossPop extends PopCommon {
  override radioName = ['独斗首领'];
  override pages = [PersonalBossPage];
}
