/*
 * Lists ways to grow stronger under tabs for their kinds, each with stars and a button that leads
 * to the place. The conditions of the ways are checked anew on each draw, and a kind without an
 * open way gets no tab. The list then follows the chosen tab, and a tap on a row hands its link to
 * go.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { follow } from '#logic/links';
import { numbers } from '#logic/text/joined';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';

const Kind = { WINDOW: 1, PLACE: 6 } as const;
const PAGES = ['战力', '经验', '财富'];
const STARS = 5;

/**
 * A link is numbers joined by bars: 1|598|0 shows window 598 on page 0. A link of another kind, or
 * an empty one, does nothing.
 */
function go({ link }: RowOf<'stronger'>): void {
  const [kind = 0, id = 0, page] = numbers(link, '|');
  // The page is compared with undefined because 0 is a real page and must be passed on.
  if (kind === Kind.WINDOW) uim.show(id, page === undefined ? null : new UIData(null, page));
  else if (kind === Kind.PLACE) follow(`2#${id}`);
}

class DailyStrongerRender extends skinned(ItemRenderer<RowOf<'stronger'>>, 'DailyStrongerRenderSkin') {
  constructor() {
    super();
    onTap(this.btn_go, () => this.data && go(this.data));
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    this.txt_title.text = this.data.name;
    this.txt_desc.textFlow = Html.toEle(this.data.desc);
    this.stars.show(this.data.star, STARS);
  }
}

/** Where the hero can grow, and how much each way brings. */
export class DailyStronger extends skinned(UIBase, 'DailyStrongerSkin') {
  protected override subjects = () => [gd.serv];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = DailyStrongerRender;
    this.tabs.onChoose(() => {
      this.scroller.scrollTo({ v: 0 });
      this.draw();
    });
  }

  /** The opener may ask for a kind of growth. */
  override refr(): void {
    // A missing, unreadable or zero argument falls back to the first kind. It is set before the
    // refresh, so that the first draw already goes by it.
    this.tabs.chosen = Number(this.opd.args[1]) || 1;
    super.refr();
  }

  protected override draw(): void {
    const open = Object.values(cm.stronger).filter(({ condition }) => checkCondition(condition));
    // The keys count from 1 to match the type of a way: type 2 is the second name.
    const kinds = PAGES.map((name, i) => ({ key: i + 1, name }));
    this.tabs.show(kinds.filter(({ key }) => open.some(({ type }) => type === key)));
    // The list is filtered after the tabs were shown, so it goes by the tab that stands chosen
    // then.
    this.list.show(open.filter(({ type }) => type === this.tabs.chosen));
  }
}
