import { ArrayCollection } from '#platform/controls/ArrayCollection';
import type { List } from '#platform/controls/List';
import type { Scroller } from '#platform/controls/Scroller';
import { clock } from '#platform/services/Clock';
import { Component } from '#platform/ui/Component';
import { emIns, gd } from '#registry';
import type { PlayerObject } from '#scene/record/PlayerObject';
import { AttackerRender } from './AttackerRender';
import type { HudUnit } from './HudUnit';

const ATTACKERS_CHANGED = 707;
const ROW = 39;
const GAP = 6;

/** The players who hit the hero within the last seconds. */
export class AttackerList extends Component implements HudUnit {
  declare readonly sc_att: Scroller;
  declare readonly list_attackyou: List<PlayerObject>;
  /** Its height when more than two rows scroll. */
  most = 125;
  private readonly attackers = new ArrayCollection<PlayerObject>();
  private stopTimer: (() => void) | undefined;
  private mayShow = true;
  /** Runs when it comes or goes. */
  turned: () => void = () => {};

  constructor(skinName = 'AttackerListSkin') {
    super(skinName);
    this.list_attackyou.itemRenderer = AttackerRender;
    this.list_attackyou.dataProvider = this.attackers;
    this.visible = false;
  }

  /** False: the list keeps out of the way of something else, and goes on counting. */
  get allowed(): boolean {
    return this.mayShow;
  }

  set allowed(allowed: boolean) {
    this.mayShow = allowed;
    this.refr();
  }

  update(id: number): void {
    if (id === ATTACKERS_CHANGED) this.refr();
  }

  refr(): void {
    const ids = new Set(gd.arpgInst.getAttackerName().map(({ id }) => id));
    const living = this.living(ids);
    const shown = this.attackers.source;
    // Rows stay under the finger while they show the same people.
    const isSame = living.length === shown.length && living.every((one, i) => one === shown[i]);
    if (isSame) this.attackers.refresh();
    else this.attackers.replaceAll(living);
    const { length } = this.attackers;
    this.sc_att.height = length > 2 ? this.most : Math.max(0, ROW * length + GAP * (length - 1));
    const shows = this.mayShow && length > 0;
    const turns = shows !== this.visible;
    this.visible = shows;
    if (turns) this.turned();
    if (length > 0) this.stopTimer ??= clock.every(1000, () => this.refr(), this);
    else {
      this.stopTimer?.();
      this.stopTimer = undefined;
    }
  }

  private living(ids: ReadonlySet<string>): PlayerObject[] {
    if (ids.size === 0) return [];
    return Object.values(emIns.getAllPlayer()).flatMap(({ playerObject, uid }) =>
      playerObject && playerObject.isDead !== 1 && ids.has(uid) ? [playerObject] : [],
    );
  }
}
