import type { FederatedWheelEvent } from 'pixi.js';
import { Capability } from '#logic/Capability';
import { getEquipCopy } from '#logic/gear/equipment';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { Group } from '#platform/ui/Group';
import type { Picture } from '#platform/ui/Picture';
import { skinned } from '#platform/ui/skin/skinned';
import type { View } from '#platform/ui/View';
import { ArrowsFactory, TipsManager, uim } from '#registry';
import { showActions, wireActions } from './actions';
import { rivalOf } from './gear/comparison';
import { GearHead } from './gear/GearHead';
import { drawSections } from './gear/sections';
import { type GearRecord, ShownPiece } from './gear/ShownPiece';
import { SuitPanel } from './gear/SuitPanel';
import { suitsOf } from './gear/suits';
import { rootOf } from '../stage';
import { copyAtTap, showItemId } from './itemId';
import { LookPanel } from './LookPanel';
import { Mode } from './Mode';
import { TipBase } from './TipBase';
import { TipColumn } from './TipColumn';

const EQUIPMENT = 4;
const TALLEST = { mobile: 333, desktop: 433 };
/** What stands above and below the column, and keeps clear of the stage's edges. */
const AROUND = 220;
/** The column's place in its scroller. */
const INDENT = 7;
const STEP = 30;
const STEP_TIME = 100;
const BREATH = 1600;

/** The tooltip of a piece of equipment; beside it stand its suits and how it looks. */
export class ArmTipsSimple extends skinned(TipBase<GearRecord>, 'ArmTipsSimpleSkin') {
  private readonly head = new GearHead();
  private readonly column = new TipColumn();
  private readonly look = new LookPanel();
  private piece: ShownPiece | null = null;
  private lastStep = Number.NEGATIVE_INFINITY;
  private stopWheel: (() => void) | undefined;

  protected override initBase(): void {
    super.initBase();
    this.gro_column.addChildAt(this.head, 0);
    // The column stands clear of the scroll bar.
    const holder = new Group();
    holder.addChild(this.column).x = INDENT;
    this.s1.viewport = holder;
    this.addChild(this.look);
    wireActions(this, () => this.piece);
    copyAtTap(this.txt_itemId);
  }

  override show(record: GearRecord, mode = 0, x = 0, y = 0): void {
    super.show(record, mode, x, y);
    this.empty();
    const piece = ShownPiece.of(record, mode);
    this.piece = piece;
    if (!piece) return this.close();
    this.head.draw(piece);
    this.column.hasLinks = !this.followsPointer;
    drawSections(piece, this.column);
    const highest = Capability.mobileUI ? TALLEST.mobile : TALLEST.desktop;
    this.s1.height = Math.min(this.column.preferredHeight(), highest, uim.stageHeight - AROUND);
    this.s1.scrollTo({ v: 0 });
    for (const suit of suitsOf(piece)) if (suit) this.gro_suits.addChild(new SuitPanel(suit));
    this.gro_suits.visible = this.gro_suits.children.length > 0;
    this.look.draw(piece.row, { canDrag: this.eventMode !== 'none' });
    this.gro_buttons.visible = showActions(this, piece);
    showItemId(this.txt_itemId, record.itemId);
    const ornament = Tween.get<Picture>(this.titleimgGro, { loop: true, replace: true });
    ornament.to({ alpha: 0.55 }, BREATH).to({ alpha: 1 }, BREATH);
    this.stopWheel ??= this.listenToWheel();
    this.onResize(uim.stageWidth, uim.stageHeight);
    const rival = piece.isIn(Mode.bag, Mode.compared) && rivalOf(piece.slot);
    // A copy with a place takes no pointer: over the cell it would close them all.
    if (rival) TipsManager.Instance.showTips(EQUIPMENT, getEquipCopy(rival, 0, 0), Mode.worn, 0, 0, 2);
  }

  /** There is nothing to tell of an item that the tables don't know. */
  private close(): void {
    if (TipsManager.Instance.current === this) TipsManager.Instance.closeTip();
    else this.hide();
  }

  /** The pointer rests on the cell, so the wheel turns the column wherever it is. */
  private listenToWheel(): () => void {
    const root = rootOf(this);
    root.on('wheelcapture', this.turn, this);
    return () => void root.off('wheelcapture', this.turn, this);
  }

  /** A step lasts as long as the time since the one before, so that quick turns run into one another. */
  private turn(event: FederatedWheelEvent): void {
    const { s1 } = this;
    if (s1.maxScrollV <= 0) return;
    // What lies below must not scroll away from the pointer.
    event.stopPropagation();
    const time = Math.min(STEP_TIME, clock.now - this.lastStep);
    this.lastStep = clock.now;
    s1.scrollTo({ v: s1.scrollV + Math.sign(event.deltaY) * STEP }, time);
  }

  private empty(): void {
    this.head.clear();
    this.column.clear();
    for (const panel of this.gro_suits.children.slice()) (panel as View).dispose();
    this.look.clear();
  }

  override clear(): void {
    super.clear();
    ArrowsFactory?.ins.dispose();
    this.stopWheel?.();
    this.stopWheel = undefined;
    Tween.removeTweens(this.titleimgGro);
    this.empty();
    this.piece = null;
  }
}
