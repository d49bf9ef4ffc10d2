import type { Claim } from '#data/shapes/claims';
import type { GridData } from '#logic/items/GridData';
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import type { Allowance } from '../bosses/AllowanceBar';
import type { Act } from '../common/Act';
import type { Choice } from '../common/ChoiceTabs';
import { type Line, PanelLine } from './PanelLine';
import type { Rank } from './Rank';

const RULES = 749;

/** What a panel shows; what is left out takes no room. */
export interface PanelContent {
  title?: string;
  /** Names of tabs in the title's place; `tab` is the chosen one. */
  tabs?: readonly (string | Omit<Choice, 'key'>)[];
  /** The row of `lang` that explains the rules, under a question mark. */
  help?: number;
  /** Opens what can be won, under a chest. */
  prizes?: (() => void) | undefined;
  /** A red dot on the chest. */
  prizesDot?: boolean;
  /** What the map takes, and how often. */
  bar?: Allowance | undefined;
  lines?: readonly (Line | string)[];
  ranks?: readonly Rank[];
  /** The own place, below the ranking. */
  own?: Rank;
  items?: readonly GridData[];
  /** The next reward on the way. */
  claim?: Claim | undefined;
  acts?: readonly Act[];
}

/**
 * The panel that the column at the edge of the world shows on a kind of map: `content` says what is in it, and a line in
 * `panels.ts` which maps have it. It draws at every news of its `subjects`; times run by themselves.
 */
export abstract class SidePanel extends skinned(UIBase, 'SidePanelSkin') {
  private told: PanelContent = {};

  /** The place of the chosen tab. */
  protected get tab(): number {
    return this.tabs.chosen ?? 0;
  }

  protected abstract content(): PanelContent;

  protected override myCreated(): void {
    this.lines.itemRenderer = PanelLine;
    this.own(this.tabs.onChoose(() => this.draw()));
    this.addAutoEventListener(() => uim.showOrHide(RULES, new UIData(this.told.help)), this.btn_help);
    this.addAutoEventListener(() => this.told.prizes?.(), this.btn_prizes);
  }

  protected override draw(): void {
    this.told = this.content();
    const { title = '', tabs = [], help, prizes, prizesDot, bar } = this.told;
    const { lines = [], ranks, own, items = [], claim, acts = [] } = this.told;
    this.grp_head.visible = !!title || tabs.length > 0 || !!help || !!prizes || !!bar;
    this.tabs.visible = tabs.length > 0;
    this.tabs.show(tabs.map((tab, key) => ({ key, ...(typeof tab === 'string' ? { name: tab } : tab) })));
    this.txt_title.text = title;
    this.btn_help.visible = !!help;
    this.btn_prizes.visible = !!prizes;
    this.updateHint(this.btn_prizes, !!prizes && !!prizesDot, 8, -2);
    this.bar.show(bar);
    this.lines.show(lines.map((line) => (typeof line === 'string' ? { text: line } : line)));
    // A ranking takes the room that the lines leave; without one the lines take it all.
    this.grp_lines.percentHeight = ranks ? undefined : 100;
    this.grp_lines.visible = !ranks || lines.length > 0;
    this.grp_ranks.visible = !!ranks;
    this.ranks.show(ranks ?? []);
    this.own_rank.visible = !!own;
    this.own_rank.data = own ?? null;
    this.items.visible = items.length > 0;
    this.items.show([...items]);
    this.claim.visible = !!claim;
    this.claim.data = claim ?? null;
    this.acts.show(acts);
  }
}
