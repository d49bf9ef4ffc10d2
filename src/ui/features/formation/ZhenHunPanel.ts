/*
 * Shows formation souls as a growth page. The keys decide which soul types are listed, and for
 * each type the row held, from gd.zhenfa, is turned into a list line, a step with its price, and a
 * picture, with cm.zhenfa as the ladder to climb. Drawing a soul also fills in the battle counter
 * and refreshes the hint on the reward button. Rewards open in a window of their own, which is
 * hidden again when this panel closes.
 */
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { SectionToChinese } from '#logic/text/texts';
import { MagiccircleModel } from '#net/models/MagiccircleModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { buffText } from './buffText';

const REWARDS = 248;
/** Souls are told by their names; the first two advance, the others gather stars. */
export const SOULS: Readonly<Record<number, string>> = {
  4: '青龙',
  5: '白虎',
  6: '朱雀',
  7: '玄武',
  8: '麒麟',
};
const FIRST_WITH_STARS = 6;
const STARS = 10;
/** The counter of battles, and the setting whose third number is its cap. */
const [COUNTER, GROUP, CAP] = [1, 255, 43602];

/** Five formation souls. */
export class ZhenHunPanel extends skinned(FigurePage, 'ZhenHunPanelSkin') {
  protected override rules = 3399;
  protected override subjects = () => [gd.zhenfa, gd.bag, gd.player, gd.countData];
  /** Before any soul is open the first one shows, and what it takes. */
  protected override keys = () => {
    // Integer-like keys come out of Object.keys in ascending order, so the types run from 4 to 8
    // and the fallback below is 4.
    const all = Object.keys(SOULS).map(Number);
    // A soul counts as open once any row of its ladder has a condition that holds, not necessarily
    // the first row.
    const open = all.filter((type) =>
      inOrder(cm.zhenfa[type]).some(({ condition }) => checkCondition(condition)),
    );
    return open.length > 0 ? open : all.slice(0, 1);
  };

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_reward, () => uim.show(REWARDS));
    this.own(this.txt_text.onLink((link, { global }) => ChatAnnounce.onLink(link, global)));
  }

  protected override closed(): void {
    uim.hide(REWARDS);
  }

  /** The stars of a stage; a full row breaks through. */
  private starsOf(type: number): number {
    const row = gd.zhenfa.rowOf(type);
    // Stars are derived, not stored: they are the rows of the same showlevel below the level held.
    // If levels 11 to 21 share a showlevel, level 14 has 3 stars. Without a held row the count is
    // 0.
    return inOrder(cm.zhenfa[type]).filter(
      ({ showlevel, level }) => row && showlevel === row.showlevel && level < row.level,
    ).length;
  }

  protected override lineOf(type: number): GrowthLine {
    const stage = gd.zhenfa.rowOf(type)?.showlevel ?? 0;
    return {
      name: SOULS[type] ?? '',
      level: stage ? `${SectionToChinese(stage)}阶` : '未激活',
      icon: `beast_${type}`,
      faint: !stage,
      dot: gd.zhenfa.checkZhenHunTypeHint(type),
    };
  }

  protected override stepOf(type: number): Step | undefined {
    const row = gd.zhenfa.rowOf(type);
    if (!row || !gd.zhenfa.zhenFaData) return undefined;
    // The word for a soul above level 0: types 4 and 5 advance by stage, the others gain a star
    // while they have fewer than 10 and break through at 10. At level 0 the caption says activate
    // instead.
    const word = type < FIRST_WITH_STARS ? '进阶' : this.starsOf(type) < STARS ? '升星' : '突破';
    // Price and condition come from the row held, which states what it takes to leave it; only the
    // gains are read from the row above.
    return {
      now: { attribute: row.attribute, extra: row.desc },
      next: cm.zhenfa[type]?.[row.level + 1],
      closed: checkCondition(row.condition) ? undefined : getDiscontentCondition(row.condition),
      note: buffText(type, row.showlevel),
      deal: {
        caption: row.level ? word : '激活',
        price: row.costitem,
        lack: '消耗材料不足',
        run: () => MagiccircleModel.ins().send2(type),
      },
    };
  }

  protected override figureOf(type: number): Figure {
    const row = gd.zhenfa.rowOf(type);
    // Stars stay undefined, rather than 0, for types 4 and 5 and for a soul still at level 0.
    return {
      name: SOULS[type] ?? '',
      stage: row?.showlevel ? `${SectionToChinese(row.showlevel)}阶` : '未激活',
      stars: type >= FIRST_WITH_STARS && row?.level ? this.starsOf(type) : undefined,
      starsOf: STARS,
      picture: `beast_${type}`,
      effect: row?.iconeffects,
      faint: !row?.level,
    };
  }

  protected override drawKey(type: number): void {
    super.drawKey(type);
    const cap = numberAt(cm.global[CAP]?.value, 2);
    // The count is clamped to the cap, so 12 battles against a cap of 10 read as 10 of 10.
    const count = Math.min(cap, gd.countData.getCount(COUNTER, GROUP));
    // With no row held the optional chain skips both replacements and the text is undefined, which
    // hides the group below. A string pattern replaces just its first match, so each placeholder
    // can stand once in a text.
    const text = gd.zhenfa.rowOf(type)?.text.replace('{0}', String(count)).replace('{1}', String(cap));
    this.txt_text.textFlow = Html.toEle(text);
    this.grp_text.visible = !!text;
    this.updateHint(this.btn_reward, gd.zhenfa.checkZhenHunRewardHint());
  }
}
