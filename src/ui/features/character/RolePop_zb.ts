/*
 * Adds to an outfit page what applies to the hero alone: wearing by drop, taking off, the pop-up
 * buttons and the stored clipping choice. refr binds the subjects, whose notices arrive in update;
 * update then redraws just the parts that a notice can have changed. A drop goes through slotUnder
 * to find its slot and ends as a request from gd.player, so the page changes when the notice of
 * worn pieces comes back.
 */
import { Notif } from '#data/Notif';
import type { SlotChange } from '#data/player/WornData';
import { checkCondition } from '#logic/conditions/check';
import { slotOf } from '#logic/items';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { AudioManager } from '#platform/services/AudioManager';
import { cm, gd } from '#registry';
import { EquipItemRender } from '#ui/framework/cells/EquipItemRender';
import type { DragEventData } from '#ui/framework/DragManager';
import { onDrop } from '#ui/units/onDrop';
import { TapRule } from '#ui/units/TapRule';
import { takeOff } from '#ui/units/wornCells';
import { hasBetterTreasure } from './gear/RoleLingBaoPop';
import { OutfitPage, type PopUp } from './OutfitPage';
import { DollCell, SEEN_SLOTS } from './PaperDoll';
import { hero } from './wearers';

const FROM_BAG = 1;
const WEAR_SOUND = 101;
/** The stored text, and its field, that tell whether looks are clipped. */
const CLIPPED = [2, 2] as const;
const [ARTEFACTS, DRAGON_GEAR] = [626, 797];
/** Whether a row of `global` holds. */
const holds = (row: number, showNotice = false): boolean => checkCondition(cm.global[row]?.value, showNotice);
/**
 * These redraw both the pieces and the figure. Notif.WORN isn't among them, because it brings a
 * list of changes that may spare the figure.
 */
const PIECES = [Notif.ALL_WORN, Notif.FIGURE, Notif.ALL_PIECES, Notif.INSURED, Notif.INSURANCE_GONE];
const LOOKS = [Notif.TITLES, Notif.TITLE_GONE, Notif.FORMATION];

/** Cells of lists take anything, and the server decides; the doll and its figure take what belongs there. */
function slotUnder(path: DragEventData['path'], own: number): number | undefined {
  // The nearest cell in the path wins. A cell without data gives no index, so nothing is worn
  // there.
  const cell = path.find((view) => view instanceof EquipItemRender);
  if (cell && !(cell instanceof DollCell)) return cell.data?.index;
  // A helmet of slot 4 dropped on a doll cell that has slot 4 gives 4; on a cell without it the
  // search finds nothing. Where the drop hit no cell, the slots of the figure are searched
  // instead.
  return (cell?.slots ?? SEEN_SLOTS).find((slot) => slot === own);
}

/** What the hero wears. Pieces come from the bag by drag, and go by drag, double tap or the right button. */
export class RolePop_zb extends OutfitPage {
  protected readonly wearer = hero;
  protected readonly popUps: readonly PopUp[] = [
    { button: this.btn_sq, id: ARTEFACTS, isShown: () => checkOpenLevel(ARTEFACTS) },
    { button: this.btn_shengqi, id: 631, isShown: () => holds(42892) },
    { button: this.btn_sb, id: 635 },
    { button: this.btn_ms, id: 511, isShown: () => checkOpenLevel(511) },
    { button: this.btn_sx, id: DRAGON_GEAR },
    { button: this.btn_lb, id: 636, mayOpen: () => holds(43313, true), lit: hasBetterTreasure },
    { button: this.btn_yh, id: 613 },
  ];

  protected override tapRule(): TapRule {
    return new TapRule(this, ({ index = 0 }) => takeOff(index));
  }

  protected override myCreated(): void {
    super.myCreated();
    onDrop(this.equipGro, (drop) => this.wear(drop));
    gd.kept.initSelected();
    this.checkBox.onChange((on) => this.setClipped(on));
  }

  override refr(): void {
    super.refr();
    this.bindSubject(gd.player, gd.worn, gd.kept, gd.bag, gd.fame, gd.insure, gd.zhenfa);
    this.updateSelected();
  }

  override update(id: number, data?: unknown): void {
    // Runs before the other branches and does its own drawing; for this notice just the dots
    // remain to be done below.
    if (id === Notif.WORN) this.changed(data as SlotChange[]);
    if (PIECES.includes(id)) this.drawPieces();
    if (PIECES.includes(id) || LOOKS.includes(id)) this.drawFigure();
    if (id === Notif.STORED_TEXTS) this.updateSelected();
    // Whether a better treasure is at hand depends on the bag and on what is worn, so either
    // notice can turn a dot on or off.
    if (id === Notif.BAG || id === Notif.WORN) this.drawDots();
  }

  private changed(changes: readonly SlotChange[]): void {
    // One sound for the whole batch, however many pieces changed.
    if (changes.some(({ changeEquip }) => changeEquip)) AudioManager.Instance.playSound(WEAR_SOUND);
    this.drawPieces();
    // The figure is rendered again when a changed slot is one that shows on it; a ring, say, needs
    // the pieces alone if its slot isn't in SEEN_SLOTS.
    if (changes.some(({ equipIndex }) => SEEN_SLOTS.includes(equipIndex))) this.drawFigure();
  }

  private updateSelected(): void {
    // Sets the box and the group from the stored text, so a change made elsewhere shows here too.
    this.checkBox.selected = this.grp_main.clip = !!gd.kept.getSelectValue(...CLIPPED);
  }

  private setClipped(on: boolean): void {
    this.grp_main.clip = on;
    gd.kept.setSelectValue(...CLIPPED, on);
  }

  /** Something was dropped on the page. */
  private wear({ from, targetData: { id, lid }, path }: DragEventData): void {
    const slot = slotUnder(path, slotOf(id));
    // Pieces dragged from anywhere but the bag are ignored, and so are those without a lid or a
    // fitting slot.
    if (from === FROM_BAG && lid && slot) gd.player.wearEquip(1, gd.player.uid, slot, lid);
  }
}
