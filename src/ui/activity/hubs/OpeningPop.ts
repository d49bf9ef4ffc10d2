/*
 * Shows up to three tabs, two boards of activities and a naming page, and offers just those that
 * have something running. The number of a tab is its position in GROUPS, which turns a group from
 * the window's arguments into a tab and back. Each draw works out the filled tabs anew: with none
 * the hub closes, and if the current one is gone the first filled one is chosen. A board that runs
 * empty asks for a redraw and so takes the same path.
 */
import { ActiveButtonUtil } from '#logic/activities/ActiveButtonUtil';
import { isRunning } from '#logic/activities/running';
import { gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { ActivityBoard, shownIn } from '../ActivityBoard';
import { NamingPage } from '../naming/NamingPage';
import { endHub } from './endHub';

const [OPENING, FUNDS, NAMING] = [1, 67, 148];
/**
 * The order must match the keys of `pages`, `tabDots` and `radioName`.
 */
const GROUPS = [OPENING, FUNDS, NAMING];

/** The gifts of a server's first days: two groups of activities. It is opened with a group, an activity and a part. */
export class OpeningPop extends PopCommon {
  override radioName = ['开服', '投资', '冠名'];
  override pages = { 0: ActivityBoard, 1: ActivityBoard, 2: NamingPage };
  override tabDots = {
    0: () => !!ActiveButtonUtil.checkAcitvityAngler(OPENING),
    1: () => !!ActiveButtonUtil.checkAcitvityAngler(FUNDS),
    2: () => gd.feasts.quFuNameHint(),
  };
  protected override subjects = () => [gd.angler, gd.activity, gd.serv];

  protected override askedPage(): number {
    // An unknown or missing group gives -1, which becomes tab 0; group 67 gives tab 1.
    return Math.max(0, GROUPS.indexOf(Number(this.opd.args[0])));
  }

  override pageData(page: number): WindowArgs {
    // The activity and part belong to the tab that was asked for; another board gets its group
    // alone.
    const asked = page === this.askedPage() ? this.opd.args.slice(1) : [];
    return new UIData(null, GROUPS[page], ...asked);
  }

  override checkAddItem(page: number): boolean {
    if (page === GROUPS.indexOf(NAMING)) return isRunning(gd.feasts.getQuFuNameCurConfig());
    return shownIn(GROUPS[page] ?? 0).length > 0;
  }

  override onRadioSelected(index: number): void {
    super.onRadioSelected(index);
    // The handler is set after the call to super, on the page that is current by then.
    if (this.page instanceof ActivityBoard) this.page.emptied = () => this.redraw();
  }

  protected override draw(): void {
    const filled = Object.keys(this.pages)
      .map(Number)
      .filter((page) => this.checkAddItem(page));
    const [first] = filled;
    if (first === undefined) return endHub(this);
    super.draw();
    if (filled.includes(this.currSelectRadioIndex)) return;
    this.occupation.selectedValue = first;
    this.onRadioSelected(first);
  }
}
