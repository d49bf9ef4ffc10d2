import { Notif } from '#data/Notif';
import { follow } from '#logic/links';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { numbers } from '#logic/text/joined';
import { backlog } from '#net/backlog';
import { ArrayCollection } from '#platform/controls/ArrayCollection';
import type { List } from '#platform/controls/List';
import type { Scroller } from '#platform/controls/Scroller';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import type { Button } from '#platform/ui/Button';
import { Component } from '#platform/ui/Component';
import type { Group } from '#platform/ui/Group';
import { skinned } from '#platform/ui/skin/skinned';
import { onPressBeside, onTap } from '#platform/ui/touch';
import { launchSettings } from '#platform/Vars';
import { gd } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { advice } from '../advice';
import type { HudUnit } from './HudUnit';
import type { UpgradeHint } from './waysToGrow';

/** The notifications after which something may have become possible. */
const RED_DOTS = [93, 324, 623, 642, 660];
/** Milliseconds for which the bag may change before it is looked at. */
const BAG_REST = 1000;
const ROW = 40;
const GAP = 3;
const EDGES = 8;
/** The name of the button reaches so far below it. */
const LABEL = 10;
const MOST = 3;

const linkOf = ({ link }: UpgradeHint): string => (typeof link === 'function' ? link() : link);

/** Whether the hero can take a step, and the page for it is open to him. */
function leadsOn(way: UpgradeHint): boolean {
  if (!way.lit()) return false;
  const [, window = 0, page] = numbers(linkOf(way));
  return checkOpenLevel(window, page);
}

class H5UpgradeLinkBtn extends skinned(ItemRendererBase<UpgradeHint>, 'UpgradeLinkSkin') {
  protected override toInitUIInfo(): void {
    onTap(this.btn_link, () => this.data && follow(linkOf(this.data)));
  }

  protected override toInitDataBase(): void {
    this.btn_link.label = this.data?.name ?? '';
  }
}

/** A button that blinks while the hero can grow stronger somewhere; a tap unfolds the list of places. */
export class UpgradeHints extends Component implements HudUnit {
  declare readonly btn_upgrade: Button;
  /** The unfolded list. */
  declare readonly grp_upgradeBtn: Group;
  declare readonly scroller1: Scroller;
  declare readonly list_upgrade: List<UpgradeHint>;
  rows?: readonly UpgradeHint[];
  /** A burst of red dots costs one look. */
  delay = 100;
  /** The list unfolds below the button, not above it. */
  isBelow = false;
  /** Runs when the list opens or closes. */
  turned: (open: boolean) => void = () => {};
  private readonly lit = new ArrayCollection<UpgradeHint>();
  private unfolded = false;
  private pending: (() => void) | undefined;
  private forget = (): void => {};

  constructor(skinName = 'UpgradeHintsSkin') {
    super(skinName);
    this.visible = this.grp_upgradeBtn.visible = false;
    this.list_upgrade.itemRenderer = H5UpgradeLinkBtn;
    this.list_upgrade.dataProvider = this.lit;
    onTap(this.btn_upgrade, () => {
      if (gd.honourbattle.isWzzbMap) return;
      this.unfold(!this.unfolded);
    });
    onTap(this.list_upgrade, () => this.unfold(false));
    this.own(() => this.forget());
  }

  private unfold(open: boolean): void {
    this.forget();
    if (open) this.forget = onPressBeside([this], () => this.unfold(false));
    this.unfolded = open;
    this.drawList();
  }

  refr(): void {
    this.pending?.();
    this.pending = clock.after(this.delay, () => this.look(), this);
  }

  update(id: number): void {
    if (RED_DOTS.includes(id)) this.refr();
    // Much comes into a bag while its hero fights.
    else if (id === Notif.BAG) this.pending ??= clock.after(BAG_REST, () => this.look(), this);
  }

  private look(): void {
    this.pending = undefined;
    if (backlog.isOpen) return;
    const rows = this.rows ?? advice.waysToGrow;
    this.lit.replaceAll(launchSettings().banshu ? [] : rows.filter(leadsOn));
    const some = this.lit.length > 0;
    if (some !== this.visible) {
      this.visible = some;
      const blink = Tween.get<Button>(this.btn_upgrade, { replace: true, loop: true });
      if (some) blink.set({ alpha: 0.2 }).to({ alpha: 1 }, 600).wait(500).to({ alpha: 0.2 }, 600).wait(500);
      else blink.stop();
    }
    this.drawList();
  }

  private drawList(): void {
    const { length } = this.lit;
    this.unfolded &&= length > 0;
    const list = this.grp_upgradeBtn;
    if (list.visible !== this.unfolded) this.turned(this.unfolded);
    list.visible = this.unfolded;
    const rows = Math.min(length, MOST);
    this.scroller1.height = Math.max(0, ROW * rows + GAP * (rows - 1));
    list.height = this.scroller1.height + EDGES;
    if (this.isBelow) list.bottom = -LABEL - list.height;
  }
}
