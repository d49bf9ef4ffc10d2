import type { ItemGridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { gradeOf, slotOf } from '#logic/items';
import { cm, gd } from '#registry';
import { GradeRecyclePop } from '#ui/units/picks/GradeRecyclePop';

const isAppraised = (itemId: number): boolean => !!cm.petEquip[itemId]?.app;
/** The box of the pieces that nobody has looked at yet. */
const UNKNOWN = 5;

/** Recycles the gear of pets. */
export class ChongWuEquipRecyclePop extends GradeRecyclePop {
  protected readonly title = '宠物装备回收';
  protected readonly boxes = ['普通品质', '精良品质', '稀有品质', '史诗品质', '传说品质', '未鉴定'];

  protected pieces = () =>
    gd.bag.petEquipList
      .map(({ configId, uniqueId }) =>
        Object.assign(GridFactory.createItemGridVo(configId, uniqueId, 1), {
          appraisal: !isAppraised(configId),
        }),
      )
      .toSorted((a, b) => gradeOf(b.itemId) - gradeOf(a.itemId));

  protected isWanted(itemId: number): boolean {
    const worn = gd.chongWuEquip.equipInfo[slotOf(itemId)];
    return gradeOf(itemId) > (worn ? gradeOf(worn.itemId) : 0);
  }

  /** Boxes of a grade leave unknown pieces alone until their own box is ticked. */
  protected override covers(box: number, { itemId }: ItemGridData): boolean {
    if (box === UNKNOWN) return !isAppraised(itemId);
    return gradeOf(itemId) === 10 * (box + 1) && (isAppraised(itemId) || this.ticked.has(UNKNOWN));
  }
}
