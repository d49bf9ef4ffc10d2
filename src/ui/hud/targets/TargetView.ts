import { Notif } from '#data/Notif';
import type { ProgressBar } from '#platform/controls/ProgressBar';
import { gd, uim } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { UIBase } from '#ui/framework/UIBase';
import { COLUMN_TOGGLED, hasRoomAtTop } from '../units/atTop';
import type { ShownBuff } from '../units/BuffRender';
import type { BuffRow } from '../units/BuffRow';
import type { BuffSource } from './buffSource';
import type { H5BuffInfoDialog } from './H5BuffInfoDialog';

const BUFF_LIST = 718;
const BUFF_CHANGED = [262, 263];
const BAR_TIME = 150;

/** What the panels of chosen players and monsters share: the target, its health bar and its buffs. */
export abstract class TargetView extends UIBase<Entity> {
  declare readonly buffGro: BuffRow;
  declare readonly bar_blood: ProgressBar;
  protected abstract readonly source: BuffSource;
  protected headentity: Entity | null = null;
  /** Whose health the bar shows. */
  private shown = '';

  override refr(): void {
    this.bindSubject(gd.arpgInst, gd.group);
    if (this.opd.data) this.setselect(this.opd.data);
    this.visible = hasRoomAtTop();
  }

  setselect(target: Entity): void {
    this.headentity = target;
    this.setHeadiInfo();
    this.updateBuffInfo();
  }

  protected isTarget(uid: string | undefined): boolean {
    return uid !== undefined && uid === this.headentity?.uid;
  }

  override update(id: number, data?: unknown): void {
    if (id === COLUMN_TOGGLED) this.visible = hasRoomAtTop();
    else if (BUFF_CHANGED.includes(id)) {
      if (this.isTarget((data as { entity: Entity }).entity.uid)) this.updateBuffInfo();
    } else if (id === Notif.FIGHTER_HEALTH && this.isTarget((data as Entity).uid)) this.setHeadiInfo();
  }

  abstract setHeadiInfo(): void;

  protected showHealth(health: number, maximum: number, text: string): void {
    const { bar_blood: bar } = this;
    bar.maximum = Math.max(1, maximum);
    bar.labelFunction = () => text;
    const uid = this.headentity?.uid ?? '';
    // The next target's health is there at once.
    bar.moveTo(health, uid === this.shown ? BAR_TIME : 0);
    this.shown = uid;
  }

  /** The buffs that the panel shows of its target. */
  protected abstract shownBuffs(): ShownBuff[];

  updateBuffInfo(): void {
    this.buffGro.show(this.shownBuffs());
    this.updateBuffDetails();
  }

  /** Opens the list of the buffs with their texts. */
  protected initBuffDetails(row: BuffRow = this.buffGro): void {
    uim.show(BUFF_LIST, { data: row.buffs, args: [this.source] });
  }

  /** Brings an open list up to date, unless it is about somebody else. */
  private updateBuffDetails(): void {
    const list = uim.getUI(BUFF_LIST) as H5BuffInfoDialog | null;
    if (list?.from === this.source) list.updateInfo(this.buffGro.buffs);
  }

  override dispose(): void {
    if ((uim.getUI(BUFF_LIST) as H5BuffInfoDialog | null)?.from === this.source) uim.hide(BUFF_LIST);
    super.dispose();
  }
}
