import { Notif } from '#data/Notif';
import type { SlotChange } from '#data/player/PlayerEquipment';
import { checkCondition } from '#logic/conditions/check';
import type { GridData } from '#logic/grid/GridData';
import { slotOf } from '#logic/items';
import { checkOpenLevel } from '#logic/openLevel';
import { EquipRingLayout } from '#platform/controls/uilayout';
import { AudioManager } from '#platform/services/AudioManager';
import type { Button } from '#platform/ui/Button';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { EquipItemRender } from '#ui/framework/cells/EquipItemRender';
import type { DragEventData } from '#ui/framework/DragManager';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { onDrop } from '#ui/units/onDrop';
import { TapRule } from '#ui/units/TapRule';
import { OWN, takeOff, wornCells } from '#ui/units/wornCells';
import { FormationFigure } from './FormationFigure';
import { DollCell, PaperDoll, SEEN_SLOTS } from './PaperDoll';

const FROM_BAG = 1;
const WEAR_SOUND = 101;
const SCALE = 1.7;
/** The stored text, and its field, that tell whether looks are clipped. */
const CLIPPED = [2, 2] as const;
const RINGS = [
  [6, 2],
  [66, 2],
  [186, 2],
  [246, 2],
] as const;
const [ARTEFACTS, DRAGON_GEAR] = [626, 797];
/** Whether a row of `global` holds. */
const holds = (row: number, showNotice = false): boolean => checkCondition(cm.global[row]?.value, showNotice);
const PIECES = [Notif.ALL_WORN, Notif.FIGURE, Notif.ALL_PIECES, Notif.INSURED, Notif.INSURANCE_GONE];
const LOOKS = [Notif.TITLES, Notif.TITLE_GONE, Notif.FORMATION];

/** A pop-up beside the window, by its button. */
interface PopUp {
  button: Button;
  id: number;
  isShown?(): boolean;
  /** Says why not. */
  mayOpen?(): boolean;
}

/** Cells of lists take anything, and the server decides; the doll and its figure take what belongs there. */
function slotUnder(path: DragEventData['path'], own: number): number | undefined {
  const cell = path.find((view) => view instanceof EquipItemRender);
  if (cell && !(cell instanceof DollCell)) return cell.data?.index;
  return (cell?.slots ?? SEEN_SLOTS).find((slot) => slot === own);
}

/** What the hero wears. Pieces come from the bag by drag, and go by drag, double tap or the right button. */
export class RolePop_zb extends skinned(UIBase, 'RolePop_zbSkin') {
  private readonly taps = new TapRule(this, ({ index = 0 }) => takeOff(index));
  private readonly doll = new PaperDoll(this, this.taps);
  private readonly animal = new UIPlayerAnimation(this.roleGro);
  private readonly formation = new FormationFigure(this.zhenfaGro, this.zhenfaGro1);
  private readonly lists = [
    { list: this.equipItems, slots: gd.player.equipIndex_8 },
    { list: this.equipItems4, slots: gd.player.equipIndex_4 },
    { list: this.equipItems6, slots: gd.player.tejieEquipIndex_4 },
  ];
  private readonly popUps: readonly PopUp[] = [
    { button: this.btn_sq, id: ARTEFACTS, isShown: () => checkOpenLevel(ARTEFACTS) },
    { button: this.btn_shengqi, id: 631, isShown: () => holds(42892) },
    { button: this.btn_sb, id: 635 },
    { button: this.btn_ms, id: 511, isShown: () => checkOpenLevel(511) },
    { button: this.btn_sx, id: DRAGON_GEAR },
    { button: this.btn_lb, id: 636, mayOpen: () => holds(43313, true) },
    { button: this.btn_yh, id: 613 },
  ];

  protected override myCreated(): void {
    this.equipItems6.layout = new EquipRingLayout(RINGS);
    for (const { list } of this.lists) {
      list.itemRenderer = EquipItemRender;
      list.onItemTap(({ item, row }) => this.taps.tap(item as GridData, row));
    }
    onDrop(this.equipGro, (drop) => this.wear(drop));
    for (const { button, id, mayOpen } of this.popUps) {
      this.addAutoEventListener(() => {
        if (mayOpen?.() ?? true) uim.showOrHide(id, new UIData(OWN));
      }, button);
      this.addScaleActionListener(button);
    }
    gd.player.initSelected();
    this.checkBox.onChange((on) => this.setClipped(on));
  }

  override refr(): void {
    this.bindSubject(gd.player, gd.fame, gd.insure, gd.zhenfa);
    this.drawPieces();
    this.drawFigure();
    this.updateSelected();
    for (const { button, id, isShown } of this.popUps) button.visible = uim.has(id) && (isShown?.() ?? true);
  }

  override update(id: number, data?: unknown): void {
    if (id === Notif.WORN) this.changed(data as SlotChange[]);
    if (PIECES.includes(id)) this.drawPieces();
    if (PIECES.includes(id) || LOOKS.includes(id)) this.drawFigure();
    if (id === Notif.STORED_TEXTS) this.updateSelected();
  }

  private changed(changes: readonly SlotChange[]): void {
    if (changes.some(({ changeEquip }) => changeEquip)) AudioManager.Instance.playSound(WEAR_SOUND);
    this.drawPieces();
    if (changes.some(({ equipIndex }) => SEEN_SLOTS.includes(equipIndex))) this.drawFigure();
  }

  private drawPieces(): void {
    for (const { list, slots } of this.lists) list.dataProvider = wornCells(slots);
    this.doll.draw();
  }

  private drawFigure(): void {
    this.animal.init(gd.player, SCALE);
    this.formation.show(gd.player.fazhenId);
  }

  private updateSelected(): void {
    this.checkBox.selected = this.grp_main.clip = !!gd.player.getSelectValue(...CLIPPED);
  }

  private setClipped(on: boolean): void {
    this.grp_main.clip = on;
    gd.player.setSelectValue(...CLIPPED, on);
  }

  /** Something was dropped on the page. */
  private wear({ from, targetData: { id, lid }, path }: DragEventData): void {
    const slot = slotUnder(path, slotOf(id));
    if (from === FROM_BAG && lid && slot) gd.player.wearEquip(1, gd.player.uid, slot, lid);
  }

  protected override closed(): void {
    for (const window of [ARTEFACTS, DRAGON_GEAR]) uim.hide(window);
  }
}
