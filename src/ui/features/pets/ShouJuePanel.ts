/*
 * Lets the player put a talent from the bag into a free lattice of the mount. The talent getter
 * settles which one is meant, the player's pick or a suggestion, and draw() uses that one answer
 * for the marked cell, the button's dot and the action. wear() then tests again at the press and
 * names the reason when it refuses. A tip over the panel shows the talent of a lattice tapped in
 * the ring.
 */
import type { Talent } from '#data/bag/BagData';
import { GridFactory } from '#logic/items/GridFactory';
import type { GridData } from '#logic/items/GridData';
import { gradeOf, orderOf } from '#logic/items';
import { keyOf } from '#logic/keys';
import { present } from '#logic/lists';
import { ShoujueModel } from '#net/models/ShoujueModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { DirectionType } from '#scene/DirectionType';
import { BagEquipRenderBg } from '#ui/framework/cells/variants';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { rules } from '#ui/units/common/rules';
import { lattices, mountModel, talentIn } from './talents';

const RULES = 2734;
const [RECYCLE, PREVIEW, ZONES] = [294, 295, 402];
/** Where talents are won. */
const BEASTS = 3;
const CELLS = 300;

/** Talents are worn in the lattices of the mount. */
export class ShouJuePanel extends skinned(UIBase, 'ShouJuePanelSkin') {
  /** The talent of the bag that is to be worn. */
  private chosen = '';

  protected override subjects = () => [gd.bag, gd.shouJue, gd.zuoqi];

  protected override myCreated(): void {
    ShoujueModel.ins().send5();
    this.mount.facing = DirectionType.DOWN_RIGHT;
    rules(this.btn_tips, RULES);
    this.itemContainer.itemRenderer = BagEquipRenderBg;
    this.itemContainer.onItemTap(({ item }) => this.choose(item as GridData));
    // The ring counts from 0 and lattices from 1, so index 0 is lattice 1. An empty lattice passes
    // no number on, which closes the tip.
    this.ring.onChoose((index) => this.tip.show(talentIn(index + 1) && index + 1));
    onTap(this.btn_recovery, () => uim.showOrHide(RECYCLE));
    onTap(this.btn_preview, () => uim.showOrHide(PREVIEW));
    onTap(this.label_getTip, () => uim.show(ZONES, new UIData(null, 0, BEASTS)));
  }

  override refr(): void {
    this.tip.show(undefined);
  }

  private choose({ lid }: GridData): void {
    // Tapping the chosen talent again or a cell without an id clears the choice, and the getter
    // below may then suggest one.
    const key = lid ? keyOf(lid) : '';
    this.chosen = key === this.chosen ? '' : key;
    this.draw();
  }

  /** What the player has chosen, else one that can be worn. */
  private get talent(): Talent | undefined {
    const { shoujueList } = gd.bag;
    const picked = shoujueList.find(({ uniqueId }) => keyOf(uniqueId) === this.chosen);
    // A pick is returned even if it cannot be worn, so that wear() can say why. When nothing can
    // be equipped there is no suggestion. Otherwise talents whose kind is already worn are left
    // out, and grade goes before level: a higher grade at level 1 beats a lower grade at level 9.
    if (picked || !gd.shouJue.checkCanEquip()) return picked;
    // The best of them: of two alike the one that was strengthened.
    return shoujueList
      .filter((talent) => !gd.shouJue.checkXiuLianSameEquip(talent))
      .toSorted((a, b) => gradeOf(b.itemId) - gradeOf(a.itemId) || b.level - a.level)[0];
  }

  protected override draw(): void {
    const { talent } = this;
    // A suggested talent is marked like a picked one although this.chosen stays empty, so tapping
    // it makes it the pick instead of clearing it.
    const chosen = keyOf(talent?.uniqueId);
    const canWear = !!talent && gd.shouJue.checkCanEquip() && !gd.shouJue.checkXiuLianSameEquip(talent);
    this.mount.model = mountModel();
    this.ring.show(lattices());
    // toSorted works on a copy, so the list in the registry keeps its own order.
    const held = gd.bag.shoujueList.toSorted((a, b) => orderOf(a.itemId) - orderOf(b.itemId)).slice(0, CELLS);
    const cells = held.map(({ itemId, uniqueId, level }) => {
      const item = GridFactory.createEquipGridVo(itemId, uniqueId, 1);
      const selected = keyOf(uniqueId) === chosen;
      return Object.assign(item, { improveLevel: level, selected, isLongPressShowTip: true });
    });
    const empty = Array.from({ length: Math.max(0, CELLS - cells.length) }, () =>
      GridFactory.createItemGridVo(0, null, 0),
    );
    this.itemContainer.show([...cells, ...empty]);
    // canWear governs the dot alone. The button can be pressed without it, and wear() then
    // explains the refusal.
    this.btn_lingWu.show({ caption: '领 悟', dot: canWear, run: () => this.wear(talent) });
    // Redrawn along with the panel, so an open tip closes when its lattice has become empty.
    this.tip.draw();
  }

  private wear(talent: Talent | undefined): boolean {
    // Lattice 0 means that none is free. If nothing is worn either, no lattice has been opened
    // yet, and the mount's stage is named as the reason; if talents are worn, the lattices are
    // full. The closed case is tested first, so it is reported even when no talent is chosen.
    const lattice = gd.shouJue.getNullEquipLattice();
    const isClosed = lattice === 0 && present(Object.values(gd.shouJue.equiped)).length === 0;
    const refusal = isClosed
      ? `坐骑达到${cm.zuoqi[gd.shouJue.getShouJueUnlockConditions()[0] ?? 0]?.level ?? 1}阶才能领悟天赋`
      : !talent
        ? '没有选择天赋'
        : gd.shouJue.checkXiuLianSameEquip(talent)
          ? '已存在同类型坐骑天赋，请先卸下再装备'
          : lattice === 0
            ? '当前天赋已满，请先卸下再装备'
            : undefined;
    // Without a refusal there is a talent, since its absence is one of the refusals; the second
    // test merely narrows the type.
    if (refusal) ncm.err(refusal);
    else if (talent) ShoujueModel.ins().send1(talent.uniqueId, lattice);
    return !refusal;
  }
}
