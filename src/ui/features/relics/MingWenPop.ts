/*
 * Joins the inscription panel and the stone dig in one tabbed window, and adds a panel that lists
 * the inscriptions by career. The dig depends on one activity, whose row decides whether its tab
 * exists, supplies its page data and is named in its dot check.
 */
import { checkCondition } from '#logic/conditions/check';
import { isRunning } from '#logic/activities/running';
import { fields, numbers } from '#logic/text/joined';
import { GridFactory } from '#logic/items/GridFactory';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';
import { StoneDig } from '../hunts/StoneDig';
import { MingWenPanel } from './MingWenPanel';

const Pages = { INSCRIPTIONS: 0, STONES: 1 } as const;
const DIGGING = 280023;
const WAREHOUSE = 584;

/** Inscriptions, and while it runs the dig for their stones. */
export class MingWenPop extends PopCommon {
  override radioName = ['铭文', '源石'];
  override pages = { [Pages.INSCRIPTIONS]: MingWenPanel, [Pages.STONES]: StoneDig };
  override tabDots = {
    [Pages.INSCRIPTIONS]: () => gd.mingwenData.checkRedDot(),
    [Pages.STONES]: () => gd.digs.checkNewWaBaoHint(DIGGING),
  };
  protected override subjects = () => [gd.mingwenData, gd.bag, gd.activity, gd.angler, gd.player];

  /**
   * The inscriptions are there at all times; the dig needs its activity to be running and the
   * conditions of its row to be met.
   */
  override checkAddItem(page: number): boolean {
    const row = cm.activitys[DIGGING];
    return page !== Pages.STONES || (isRunning(row) && checkCondition(row?.conditions));
  }

  override pageData(page: number): WindowArgs | null {
    return page === Pages.STONES ? new UIData(cm.activitys[DIGGING]) : super.pageData(page);
  }

  override onRadioSelected(page: number): void {
    // A request for the dig while it is not available lands on the inscriptions. The warehouse
    // window is closed on any choice of tab.
    super.onRadioSelected(this.checkAddItem(page) ? page : Pages.INSCRIPTIONS);
    uim.hide(WAREHOUSE);
  }
}

const SHOWN = 46236;
const CAREERS = ['战士铭文', '法师铭文', '道士铭文'];

interface Row {
  title: string;
  items: readonly number[];
  /** Says that taps explain them; once is enough. */
  isFirst: boolean;
}

/** The inscriptions of a career. */
class CareerRow extends skinned(ItemRenderer<Row>, 'MingWenShowItemSkin') {
  /**
   * A row may be without data, and then it keeps what it showed.
   */
  protected override dataChanged(): void {
    if (!this.data) return;
    const { title, items, isFirst } = this.data;
    this.txt_title.text = title;
    this.tishi.visible = isFirst;
    this.items.show(items.map((itemId) => GridFactory.createItemGridVo(itemId, null, 1)));
  }
}

/** What inscriptions there are for each career. */
export class MingWenShowPanel extends skinned(PopUpBase, 'MingWenShowPanelSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = CareerRow;
  }

  protected override draw(): void {
    // Groups are parted by '|' and matched to the careers by position, so their order in the table
    // matters. A fourth group would have an empty title.
    const rows = fields(cm.global[SHOWN]?.value, '|').map((items, i) => {
      return { title: CAREERS[i] ?? '', items: numbers(items), isFirst: i === 0 };
    });
    this.list.show(rows);
  }
}
