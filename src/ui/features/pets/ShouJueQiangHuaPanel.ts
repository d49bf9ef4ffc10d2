/*
 * Strengthens the talents worn on the mount, one lattice at a time. The field lattice is the
 * page's single key: refr() sets it to the talent most worth a look, a tap on the ring moves it,
 * and stepOf and drawKey receive it as their argument. Costs and gains come from the config row
 * for the talent's item and level.
 */
import { present } from '#logic/lists';
import { careerPart } from '#logic/text/career';
import { ShoujueModel } from '#net/models/ShoujueModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { DirectionType } from '#scene/DirectionType';
import { UIData } from '#ui/framework/UIData';
import { canPay } from '#ui/units/common/Act';
import { rules } from '#ui/units/common/rules';
import type { Gains, Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';
import { isFine, lattices, mountModel, talentIn } from './talents';

const RULES = 2736;
const [PREVIEW, ZONES] = [295, 402];
const BEASTS = 3;

const canRaise = ({ itemId, level }: { itemId: number; level: number }): boolean =>
  gd.shouJue.canQiangHua(gd.shouJue.getQiangHuaConfig(itemId, level));

/** Worn talents are strengthened, level by level. */
export class ShouJueQiangHuaPanel extends skinned(GrowthPage, 'ShouJueQiangHuaSkin') {
  private lattice = 1;

  protected override subjects = () => [gd.bag, gd.shouJue, gd.zuoqi];
  protected override keys = () => [this.lattice];

  protected override myCreated(): void {
    super.myCreated();
    this.mount.facing = DirectionType.DOWN_RIGHT;
    rules(this.btn_tips, RULES);
    onTap(this.btn_preview, () => uim.showOrHide(PREVIEW));
    onTap(this.label_getTip, () => uim.show(ZONES, new UIData(null, 0, BEASTS)));
    // An empty lattice is not taken over, but the page is drawn all the same, because drawKey puts
    // the ring's mark back on the lattice that stays chosen.
    this.ring.onChoose((index) => {
      if (talentIn(index + 1)) this.lattice = index + 1;
      this.draw();
    });
  }

  override refr(): void {
    // The first talent that can be raised wins, then the first fine one. If neither exists, or its
    // lattice comes back as 0, the lattice chosen before is kept.
    const worn = present(Object.values(gd.shouJue.equiped));
    // Fine talents are worth a look also when nothing can be done.
    const first = worn.find(canRaise) ?? worn.find(({ itemId }) => isFine(itemId));
    this.lattice = (first && gd.shouJue.getShouJueLattice(first.itemId)) || this.lattice;
  }

  protected override stepOf(lattice: number): Step {
    const talent = talentIn(lattice);
    const row = talent && gd.shouJue.getQiangHuaConfig(talent.itemId, talent.level);
    // Covers an empty lattice as well as a talent that has no row for its level.
    if (!talent || !row) return { next: { title: '暂无属性' } };
    const gains = ({ name, showAttr, showbuff }: typeof row): Gains => {
      return { title: name, attribute: showAttr, extra: careerPart(showbuff, '|') };
    };
    // A nextId of 0 ends the chain, so no next gains are given at the highest level.
    const next = row.nextId ? cm.qianghuashoujue[talent.itemId]?.[row.nextId] : undefined;
    // Payment is tested at the press, against the bag as it is then. The result tells whether the
    // message was sent.
    const run = (): boolean => {
      const isPaid = canPay(row.needItem);
      if (isPaid) ShoujueModel.ins().send7(talent.uniqueId);
      return isPaid;
    };
    return {
      now: gains(row),
      next: next && gains(next),
      deal: { caption: '强 化', price: row.needItem, dot: gd.shouJue.canQiangHua(row), run },
    };
  }

  protected override drawKey(lattice: number): void {
    this.mount.model = mountModel();
    this.ring.show(
      lattices().map((socket, i) => {
        // Sockets count from 0 and lattices from 1. An empty lattice gets neither the dot nor the
        // faint look, as both need a talent.
        const talent = talentIn(i + 1);
        return { ...socket, dot: !!talent && canRaise(talent), faint: !!talent && !isFine(talent.itemId) };
      }),
    );
    // The inverse of the step in onChoose: lattice 3 marks index 2.
    this.ring.chosen = lattice - 1;
  }
}
