import type { SlotChange } from '#data/player/PlayerEquipment';
import { checkCondition } from '#logic/conditions/check';
import type { GridData } from '#logic/grid/GridData';
import { slotOf } from '#logic/items';
import { checkOpenLevel } from '#logic/openLevel';
import { EquipRingLayout } from '#platform/controls/uilayout';
import { AudioManager } from '#platform/services/AudioManager';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { EquipItemRender } from '#ui/framework/cells/EquipItemRender';
import type { DragEventData } from '#ui/framework/DragManager';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { onDrop } from '../units/onDrop';
import { TapRule } from '../units/TapRule';
import { OWN, takeOff, wornCells } from '../units/wornCells';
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
/** Whether a row of `global` holds. */
const holds = (row: number, showNotice = false): boolean => checkCondition(cm.global[row]?.value, showNotice);
const SPIRIT_TREASURES = 43313;
/** The pop-ups beside the window, by their buttons; a button shows while its pop-up is open to the hero. */
const popUps = {
  btn_sq: { id: 626, isOpen: () => checkOpenLevel(626) },
  btn_shengqi: { id: 631, isOpen: () => holds(42892) },
  btn_sb: { id: 635, isOpen: () => true },
  btn_ms: { id: 511, isOpen: () => checkOpenLevel(511) },
  btn_lb: { id: 636, isOpen: () => true },
  btn_yh: { id: 613, isOpen: () => true },
} as const;
const buttons = Object.keys(popUps) as (keyof typeof popUps)[];
/** Told when the hero's pieces, their insurance, or his looks and formation have changed. */
const PIECES = [15, 30, 329, 418, 419];
const LOOKS = [120, 121, 645];

/** Cells of lists take anything, and the server decides; the doll and its figure take what belongs there. */
function slotUnder(path: DragEventData['path'], own: number): number | undefined {
  const cell = path.find((view) => view instanceof EquipItemRender);
  if (cell && !(cell instanceof DollCell)) return cell.data?.index;
  return (cell?.slots ?? SEEN_SLOTS).find((slot) => slot === own);
}

/** What the hero wears. Pieces come from the bag by drag, and go by drag, double tap or the right button. */
export class RolePop_zb extends skinned(UIBase, 'RolePop_zbSkin') {
  private readonly taps = new TapRule(this, (piece) => this.takeOff(piece));
  private readonly doll = new PaperDoll(this, this.taps);
  private readonly animal = new UIPlayerAnimation(this.roleGro);
  private readonly formation = new FormationFigure(this.zhenfaGro, this.zhenfaGro1);
  private readonly lists = [
    { list: this.equipItems, slots: gd.player.equipIndex_8 },
    { list: this.equipItems4, slots: gd.player.equipIndex_4 },
    { list: this.equipItems6, slots: gd.player.tejieEquipIndex_4 },
  ];

  protected override myCreated(): void {
    this.equipItems6.layout = new EquipRingLayout(RINGS);
    for (const { list } of this.lists) {
      list.itemRenderer = EquipItemRender;
      list.onItemTap(({ item, row }) => this.taps.tap(item as GridData, row));
    }
    onDrop(this.equipGro, (drop) => this.wear(drop));
    for (const name of buttons) this.addAutoEventListener(() => this.openBeside(name), this[name]);
    this.addScaleActionListener(...buttons.map((name) => this[name]));
    gd.player.initSelected();
    this.own(this.checkBox.onChange((on) => this.setClipped(on)));
  }

  override refr(): void {
    this.bindSubject(gd.player, gd.fame, gd.insure, gd.zhenfa);
    this.drawPieces();
    this.drawFigure();
    this.updateSelected();
    for (const name of buttons) this[name].visible = uim.has(popUps[name].id) && popUps[name].isOpen();
  }

  override update(id: number, data?: unknown): void {
    if (id === 14) this.changed(data as SlotChange[]);
    if (PIECES.includes(id)) this.drawPieces();
    if (PIECES.includes(id) || LOOKS.includes(id)) this.drawFigure();
    if (id === 784) this.updateSelected();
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

  private openBeside(name: (typeof buttons)[number]): void {
    const isClosed = name === 'btn_lb' && !holds(SPIRIT_TREASURES, true);
    if (!isClosed) uim.showOrHide(popUps[name].id, new UIData(OWN));
  }

  /** Of several pieces at one place the outermost goes first. */
  private takeOff({ index = 0, wornWith }: GridData): void {
    takeOff(wornWith?.at(-1)?.index ?? index);
  }

  /** Something was dropped on the page. */
  private wear({ from, targetData: { id, lid }, path }: DragEventData): void {
    const slot = slotUnder(path, slotOf(id));
    if (from === FROM_BAG && lid && slot) gd.player.wearEquip(1, gd.player.uid, slot, lid);
  }

  protected override closed(): void {
    uim.hide(popUps.btn_sq.id);
  }
}
