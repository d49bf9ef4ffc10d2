/*
 * Shows the guild's activities as tabs with one page below them. refr clears the hint, draws the
 * tabs, tries to choose the activity asked for and turns to its page; later draws renew only the
 * tabs. turnTo and dropPage own the page between them, so at most one exists at a time.
 */
import { getConditionListShow } from '#logic/conditions/show';
import { checkCondition } from '#logic/conditions/check';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UnionBaoDi } from './UnionBaoDi';
import { UnionPopRedInfo } from './UnionPopRedInfo';
import { UnionShenHuang } from './UnionShenHuang';

/** The pages of the guild's activities, by the rows of `guildConfigs`. */
const pages: Readonly<Record<number, new () => UIBase>> = {
  1: UnionPopRedInfo,
  2: UnionShenHuang,
  3: UnionBaoDi,
};
/**
 * Tells by row id when a tab carries a dot; a row without an entry here gets none.
 */
const dots: Readonly<Record<number, () => boolean>> = {
  1: () => gd.rewardDots.union_redpackage === 1,
  2: () => gd.union.CanUpShenhuang(),
  3: () => gd.baodi.hasFreeTurn(),
};

/** What the guild does together: red packets, the altar, the treasure land. */
export class UnionAct extends skinned(UIBase, 'UnionActSkin') {
  private page: UIBase | undefined;
  private shown = 0;

  protected override myCreated(): void {
    // drawTabs leaves out the activities whose condition is not met, so no tab that is shown needs
    // a lock.
    this.tabs.locked = () => undefined;
    this.own(this.tabs.onChoose((id) => this.turnTo(id)));
  }

  protected override subjects = () => [gd.union, gd.bag, gd.angler, gd.baodi];

  /** Opens on the activity that is asked for: the second argument counts them from 0. */
  override refr(): void {
    // What was new here is seen now.
    gd.rewardDots.union_active = 0;
    this.drawTabs();
    // The rows count from 1, so an argument of 1 asks for row 2, and a missing or unreadable one
    // falls back to row 1.
    const asked = cm.guildConfigs[(Number(this.opd.args[1]) || 0) + 1];
    const isOpen = !!asked && checkCondition(asked.condition);
    // An activity that is still closed tells its condition, and the tab chosen before stays.
    if (asked && !isOpen) ncm.err(getConditionListShow(asked.condition));
    if (isOpen) this.tabs.chosen = asked.id;
    this.turnTo(this.tabs.chosen ?? 1);
  }

  private drawTabs(): void {
    const open = Object.values(cm.guildConfigs).filter(({ condition }) => checkCondition(condition));
    this.tabs.show(open.map(({ id, typeName }) => ({ key: id, name: typeName, dot: dots[id]?.() ?? false })));
  }

  protected override draw(): void {
    this.drawTabs();
  }

  private turnTo(id: number): void {
    // The page is tested too, since shown keeps its number after dropPage. Without that test,
    // reopening on the same tab would leave the area empty.
    if (this.page && id === this.shown) return;
    this.dropPage();
    const Page = pages[id];
    // The old page is already gone here, so an id without a page leaves the area empty.
    if (!Page) return;
    this.shown = id;
    this.page = this.group_page.addChild(new Page());
    this.page.show(null);
  }

  private dropPage(): void {
    this.page?.preDis();
    this.page = undefined;
  }

  protected override closed(): void {
    this.dropPage();
  }
}
