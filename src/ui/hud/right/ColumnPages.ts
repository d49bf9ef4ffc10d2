import { Component } from '#platform/ui/Component';
import type { Button } from '#platform/ui/Button';
import type { Group } from '#platform/ui/Group';
import type { RadioButton } from '#platform/ui/RadioButton';
import { RadioButtonGroup } from '#platform/ui/RadioButtonGroup';
import { onTap } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import type { UIBase } from '#ui/framework/UIBase';
import { KillRoleListAlert } from '#ui/framework/windows/KillRoleListAlert';
import { H5TeamPopZd } from './H5TeamPopZd';
import { NO_KIND } from '#logic/maps/HomeRightActiveType';
import { MobileNewTaskAlert } from './MobileNewTaskAlert';
import { besideTasks, hasPanelPage, sidePanels, tabNames, withSecondPanel } from './sidePanels';

/** The pages in the order in which they are turned. Each has two tabs; the chosen one stays chosen when they are turned. */
const Page = { TASKS: 0, NEARBY: 1, PANEL: 2 } as const;
type Page = (typeof Page)[keyof typeof Page];

const HELPERS = 224;
/** The tracker's height, alone and with the switch to a panel below it. */
const TRACKER = { alone: 188, shared: 150 };

/** The pages of the right column: tasks and team, who is near, and the panel of the map, which comes first. */
export class ColumnPages extends Component {
  declare readonly btn_0: RadioButton;
  declare readonly btn_1: RadioButton;
  declare readonly btn_toggle: Button;
  /** Below the tasks: shows them, or the panel in their place. */
  declare readonly grp_radio: Group;
  declare readonly radio_0: RadioButton;
  declare readonly radio_1: RadioButton;
  /** Where the pages stand. */
  declare readonly gro: Group;
  /** The panel of the current map. */
  ui: UIBase | null = null;
  /** Runs whenever another page or tab shows. */
  turned?: () => void;
  private kind: number = NO_KIND;
  private page: Page = Page.TASKS;
  private lastPage: Page = Page.NEARBY;
  private readonly tabs = new RadioButtonGroup();
  private readonly besides = new RadioButtonGroup();
  private readonly tasks = new MobileNewTaskAlert();
  private readonly team = new H5TeamPopZd();
  private readonly nearby = new KillRoleListAlert();

  constructor(skinName = 'ColumnPagesSkin') {
    super(skinName);
    this.btn_0.group = this.btn_1.group = this.tabs;
    this.radio_0.group = this.radio_1.group = this.besides;
    this.gro.addChild(this.tasks, this.team, this.nearby);
    this.nearby.setSize(this.gro.width, this.gro.height);
    onTap(this.btn_toggle, () => this.turn());
    for (const choice of [this.tabs, this.besides]) choice.onChange(() => this.chosen());
    this.chooseFirstTab();
  }

  chooseFirstTab(): void {
    this.tabs.selectedValue = this.btn_0.value;
  }

  /** Sets the pages up for a kind of map. */
  open(kind: number): void {
    this.endPanel();
    const hasPage = hasPanelPage(kind);
    // The second tab of a panel means something else on each kind of map.
    const isOther = kind !== this.kind && (hasPage || this.onPanel);
    this.kind = kind;
    this.page = hasPage ? Page.PANEL : Page.TASKS;
    this.lastPage = hasPage ? Page.PANEL : Page.NEARBY;
    this.besides.selectedValue = this.radio_1.value;
    if (isOther) this.chooseFirstTab();
    this.draw();
    this.tasks.scroller.scrollTo({ v: 0 });
  }

  /** Whether they are set up for that kind already, as it is now. */
  suit(kind: number): boolean {
    return kind === this.kind && hasPanelPage(kind) === (this.lastPage === Page.PANEL);
  }

  /** The page of the map's panel is turned up. */
  get onPanel(): boolean {
    return this.page === Page.PANEL;
  }

  /** What leads back to the tasks, while the player looks at somebody. */
  get wayToTasks(): Button | undefined {
    if (this.page === Page.NEARBY) return this.btn_toggle;
    return this.page === Page.TASKS && this.btn_1.selected ? this.btn_0 : undefined;
  }

  private turn(): void {
    if (gd.honourbattle.isWzzbMap) return;
    this.page = this.page === this.lastPage ? Page.TASKS : ((this.page + 1) as Page);
    this.draw();
  }

  private chosen(): void {
    // Where the kings fight, the column stays as it is.
    if (gd.honourbattle.isWzzbMap) this.chooseFirstTab();
    else this.draw();
  }

  private draw(): void {
    const { kind, page } = this;
    const isFirst = !this.btn_1.selected;
    const isPanel = page === Page.PANEL && (isFirst || withSecondPanel.includes(kind));
    const isTasks = page === Page.TASKS && isFirst;
    const shares = isTasks && besideTasks.includes(kind);
    const coversTasks = shares && this.radio_1.selected;
    const [first, second] = namesOf(page, kind);
    this.btn_0.label = first;
    this.btn_1.label = second;

    this.endPanel();
    this.grp_radio.visible = shares;
    this.tasks.height = shares ? TRACKER.shared : TRACKER.alone;
    put(this.tasks, isTasks && !coversTasks);
    this.tasks.fitLines();
    put(this.team, page === Page.TASKS && !isFirst);
    put(this.nearby, page !== Page.TASKS && !isPanel);
    if (page === Page.NEARBY && isFirst) this.nearby.showRoleInfo();
    else if (this.nearby.inView) this.nearby.showMonsterInfo();
    if (isPanel || coversTasks) this.startPanel(isFirst, coversTasks);
    if (!isTasks) uim.hide(HELPERS);
    this.turned?.();
  }

  private startPanel(isFirst: boolean, shares: boolean): void {
    const panels = sidePanels[this.kind];
    const Panel = isFirst ? panels?.first : panels?.second;
    // It may still be on its way.
    if (!Panel) return uim.later?.after(() => !this.destroyed && this.draw());
    this.ui = this.gro.addChild(new Panel());
    if (shares) this.ui.height = TRACKER.shared;
    this.ui.show();
  }

  private endPanel(): void {
    this.ui?.preDis();
    this.ui = null;
  }
}

function namesOf(page: Page, kind: number): readonly [string, string] {
  if (page === Page.PANEL) return tabNames(kind);
  return page === Page.TASKS ? ['任务', '队伍'] : ['玩家', '怪物'];
}

function put(view: UIBase, shown: boolean): void {
  if (!shown) view.hide();
  else if (!view.inView) view.show();
  view.visible = shown;
}
