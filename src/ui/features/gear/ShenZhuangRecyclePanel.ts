import { neededOf } from '#data/bag/RecyclePick';
import { setsRaisedBy } from '#logic/gear/holyGear';
import { GridFactory } from '#logic/items/GridFactory';
import { gradeOf } from '#logic/items';
import { RoleModel } from '#net/models/RoleModel';
import { gd } from '#registry';
import { GradeRecyclePop } from '#ui/units/picks/GradeRecyclePop';

/** The client's text with the boxes, which the server keeps. */
const TICKS = 200;

/** Recycles holy gear. Its boxes are kept from one time to the next. */
export class ShenZhuangRecyclePanel extends GradeRecyclePop {
  protected readonly title = '圣装回收';
  protected readonly boxes = ['一级圣装', '二级圣装', '三级圣装', '四级圣装', '五级圣装', '六级圣装'];

  protected pieces = () =>
    gd.bag.shengZhuangEquipList
      .map(({ itemId, lid }) => GridFactory.createItemGridVo(itemId, lid, 1))
      .toSorted((a, b) => gradeOf(b.itemId) - gradeOf(a.itemId));

  /** One for each set that it would raise, and what the next grade is made of while that would raise one. */
  protected override neededOf = (itemId: number) =>
    setsRaisedBy(itemId) + (setsRaisedBy(itemId, gradeOf(itemId) + 1) > 0 ? neededOf(itemId) : 0);

  override refr(): void {
    gd.kept.tickArr.forEach((on, box) => super.tick(box, on));
    this.store();
  }

  protected override tick(box: number, on: boolean): void {
    gd.kept.tickArr[box] = on;
    this.store();
    super.tick(box, on);
  }

  private store(): void {
    RoleModel.ins().send82(TICKS, gd.kept.tickArr.map((on) => `${Number(on)}#`).join(''));
  }
}
