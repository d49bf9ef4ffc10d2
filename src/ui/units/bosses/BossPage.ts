import { showRow } from '#ui/framework/scrolling/showRow';
import { secondsLeft } from '#logic/time/server';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm } from '#registry';
import { BagEquipRender60 } from '#ui/framework/cells/variants';
import { UIBase } from '#ui/framework/UIBase';
import { type Act, dressButton, perform } from '../common/Act';
import type { Choice } from '../common/ChoiceTabs';
import { rules } from '../common/rules';
import type { Allowance } from './AllowanceBar';
import type { Boss } from './Boss';
import { BossRow } from './BossRow';
import { WayRow } from './WayRow';

const ROW = 82;

/**
 * A page of bosses: a list, and of the one that is looked at its figure, what it leaves, and the ways to it. Whoever looks
 * at a boss goes to that boss, whatever dies or comes back meanwhile.
 *
 * ```ts
 * export class HuntPage extends BossPage {
 *   protected override subjects = () => [gd.hunt];
 *   protected override bosses = () => gd.hunt.rows.map(bossOf);
 *   protected override actOf = ({ key }: Boss) => ({ caption: '前往挑战', run: () => goTo(key) });
 * }
 * ```
 */
export class BossPage extends skinned(UIBase, 'BossPageSkin') {
  /** The boss that was asked for comes into sight with the next draw. */
  private reveals = false;
  private looksAt: Boss | undefined;

  /** Groups along the top; none: there is one. */
  protected groups(): readonly Choice[] {
    return [];
  }
  /** The bosses of a group, in their order. */
  protected bosses(_group: number): readonly Boss[] {
    return [];
  }
  /** The golden button. */
  protected actOf(_boss: Boss): Act | undefined {
    return undefined;
  }
  protected allowanceOf(_boss: Boss): Allowance | undefined {
    return undefined;
  }
  /** A text of the language table; 0 for none. */
  protected helpOf(_boss: Boss): number {
    return 0;
  }
  /** What the opener wants to see: group and boss by their keys. */
  protected wanted(): { group?: number; boss?: number } {
    return {};
  }
  /** Draws the page's own parts, and what else is told of the boss in `txt_more`; without a boss it clears them. */
  protected drawBoss(_boss: Boss | undefined): void {}
  /** The player chose another group: runs before it is drawn. */
  protected regrouped(): void {}
  /** The player turned to another group or boss: ask the server here. */
  protected turned(_boss: Boss | undefined): void {}

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = BossRow;
    this.drops.itemRenderer = BagEquipRender60;
    this.ways.itemRenderer = WayRow;
    this.tabs.onChoose(() => {
      this.regrouped();
      this.turnList();
    });
    this.list.onChoose(() => this.turn());
    onTap(this.btn_go, () => this.act());
    rules(this.btn_help, () => (this.boss ? this.helpOf(this.boss) : 0));
  }

  override refr(): void {
    super.refr();
    const { group, boss } = this.wanted();
    if (group !== undefined) this.tabs.chosen = group;
    if (boss !== undefined) this.list.chosen = boss;
    this.reveals = true;
  }

  /** The boss that is looked at. */
  get boss(): Boss | undefined {
    return this.looksAt;
  }

  get group(): number {
    return this.tabs.chosen ?? 0;
  }

  protected override draw(): void {
    const groups = this.groups();
    this.tabs.show(groups);
    this.tabs.visible = groups.length > 1;
    const bosses = this.bosses(this.group);
    this.list.show(bosses);
    const place = bosses.findIndex(({ key }) => key === this.list.chosen);
    this.looksAt = bosses[place];
    if (this.reveals) this.tabs.reveal();
    if (this.reveals && place >= 0) showRow(this.scroller, ROW, place);
    this.reveals = false;
    this.showBoss(this.looksAt);
  }

  private showBoss(boss: Boss | undefined): void {
    const row = cm.monster[boss?.monster ?? 0];
    this.preview.monster = boss?.monster ?? 0;
    this.txt_name.text = boss ? (row?.name ?? `配置错误，没有monsterid${boss.monster}`) : '';
    this.txt_level.text = row ? `${row.showLevel}级` : '';
    this.txt_return.show(boss?.returns);
    this.drops.show(boss?.drops() ?? []);
    const ways = boss?.ways?.() ?? [];
    this.ways.show(ways);
    this.grp_ways.visible = ways.length > 0;
    this.txt_need.text = boss?.need?.text ?? '';
    this.txt_need.textStyle = boss?.need?.met ? 'good' : 'bad';
    this.allowance.show(boss && this.allowanceOf(boss));
    const act = boss && this.actOf(boss);
    this.btn_go.visible = !!act;
    if (act) dressButton(this.btn_go, act);
    // The dot of a group leads to those that can be fought now.
    const canFight = !!act?.run && boss?.need?.met !== false && secondsLeft(boss?.returns ?? 0) <= 0;
    this.updateHint(this.btn_go, canFight && !!act?.dot);
    this.btn_help.visible = !!boss && this.helpOf(boss) > 0;
    this.drawBoss(boss);
    this.txt_more.visible = this.txt_more.text !== '';
  }

  /** Another list: from its top. */
  protected turnList(): void {
    this.scroller.scrollTo({ v: 0 });
    this.turn();
  }

  private turn(): void {
    this.draw();
    this.turned(this.looksAt);
  }

  private act(): void {
    const act = this.looksAt && this.actOf(this.looksAt);
    if (act) perform(act);
  }
}
