/*
 * Builds boss list pages whose tabs are read from settings. A subclass gives its family and the
 * two rows of cm.global, and FamilyPage turns these into tabs through tabsOf(). Pages that keep
 * their tab share one field, gd.boss.bossSel, so a tab chosen on one is also where the next one
 * opens. Two of the pages go further: one unpacks boxes among the drops, the other draws a second
 * figure and a link to trophies.
 */
import { ItemColumn } from '#config/rows/item';
import type { BossKind } from '#data/boss/bossLists';
import { BoxUtil } from '#logic/items/BoxUtil';
import { checkCondition } from '#logic/conditions/check';
import { follow, leave } from '#logic/links';
import { entries, numberAt, numbers } from '#logic/text/joined';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import type { Boss } from '#ui/units/bosses/Boss';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import { BossListPage, kindOf } from './BossListPage';

/** Tabs that two rows of `global` tell: names ("key#name&...") and, place by place, who sees them ("key#condition|..."). */
function tabsOf(names: number, gates: number): Choice[] {
  // Labels are matched by place and not by key. With names "1#A&2#B" and gates "1#|2#c", a failing
  // c leaves just key 1 with the name A.
  const labels = entries(cm.global[names]?.value);
  return String(cm.global[gates]?.value ?? '')
    .split(/[&|]/)
    .flatMap((entry, i) => {
      // Takes all that follows the first #, so a condition with # signs of its own stays whole:
      // "3#5#7" gives "5#7". An entry without # gets an empty condition.
      const [, condition = ''] = /#(.*)/.exec(entry) ?? [];
      if (!entry || !checkCondition(condition)) return [];
      return { key: numberAt(entry, 0), name: labels[i]?.split('#')[1] ?? '' };
    });
}

/** A family whose tabs settings name. */
export abstract class FamilyPage extends BossListPage {
  /** It opens on the tab that was chosen last on such a page. */
  protected readonly keepsTab: boolean = true;
  protected abstract readonly names: number;
  protected abstract readonly gates: number;

  protected override groups(): readonly Choice[] {
    return tabsOf(this.names, this.gates);
  }

  protected override wanted(): { group?: number; boss?: number } {
    // The spread comes last, so a group named by the inherited method wins over the remembered
    // tab.
    return { group: this.keepsTab ? gd.boss.bossSel : 1, ...super.wanted() };
  }

  protected override draw(): void {
    super.draw();
    // Stored after the inherited draw, so it is the group that the page has settled on.
    if (this.keepsTab) gd.boss.bossSel = this.group;
  }
}

export class GuardPage extends FamilyPage {
  protected readonly family = 10;
  protected readonly names = 42799;
  protected readonly gates = 42800;
  protected override readonly hasWays = true;
  protected override readonly keepsTab: boolean = false;
}

export class ElitePage extends FamilyPage {
  protected readonly family = 6;
  protected readonly names = 37101;
  protected readonly gates = 37102;
  protected override readonly hasWays = true;
}

export class WorldBossPage extends skinned(FamilyPage, 'WorldBossPageSkin') {
  protected readonly family = 8;
  protected readonly names = 37103;
  protected readonly gates = 37104;
  protected override readonly reminds = true;
}

const BOX_KIND = 2;

export class HiddenBossPage extends FamilyPage {
  protected readonly family = 11;
  protected readonly names = 37105;
  protected readonly gates = 37106;
  protected override readonly hasWays = true;

  /** Boxes show what is in them. */
  protected override bossOf(row: BossKind): Boss {
    const boss = super.bossOf(row);
    // Calls drops of the boss as inherited; the override goes onto a new object below, so this
    // does not call itself. A box is replaced by its contents, which take the row's mark as their
    // times.
    const drops = () =>
      boss
        .drops()
        .flatMap((cell) =>
          cell.config?.[ItemColumn.useKind] === BOX_KIND
            ? BoxUtil.getAllBox(cell.itemId).map((held) => Object.assign(held, { times: row.mark }))
            : cell,
        );
    return { ...boss, drops };
  }
}

const TROPHIES = 237;
/** Half of the place for one figure. */
const HALF = 152;

export class LeaderPage extends skinned(FamilyPage, 'LeaderPageSkin') {
  protected readonly family = 7;
  protected readonly names = 37101;
  protected readonly gates = 37102;
  protected override readonly hasWays = true;
  protected override subjects = () => [
    gd.xuanShang,
    gd.boss,
    gd.bossDrops,
    gd.bossChallengeData,
    gd.serv,
    gd.goalVipData,
  ];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_link, () => {
      // Read before leave(), so that the link does not depend on what closing does to the current
      // boss.
      const { tier } = this;
      leave();
      // The link counts tiers from 0: tier 3 leads to "237#1#2".
      follow(`${TROPHIES}#1#${tier - 1}`);
    });
  }

  /** The tier of trophies that the boss asks for. */
  private get tier(): number {
    // Gives 0 when there is no boss or its row has no link.
    return (this.boss && kindOf(this.boss)?.link) ?? 0;
  }

  protected override drawBoss(boss: Boss | undefined): void {
    super.drawBoss(boss);
    // A showid "101#102" gives 102 as the second figure, and the first then gets 152 of the width.
    // With a single id second is 0, its figure is hidden and the first takes all 304.
    const [, second = 0] = numbers(boss && kindOf(boss)?.showid);
    this.second.monster = second;
    this.second.visible = second > 0;
    this.preview.width = second ? HALF : 2 * HALF;
    const { tier } = this;
    this.btn_link.visible = tier > gd.goalVipData.lv;
  }
}
