import type { ItemGridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { PieceData, pieceValue, rateOf } from '#logic/items/traits';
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
      .map(({ configId, uniqueId, data }) =>
        Object.assign(GridFactory.createItemGridVo(configId, uniqueId, 1), {
          appraisal: !isAppraised(configId),
          otherData: data,
        }),
      )
      .toSorted((a, b) => gradeOf(b.itemId) - gradeOf(a.itemId));

  /** It has turned out better than the worn one, or has a skill that another worn piece waits for. */
  protected override isWanted(piece: ItemGridData): boolean {
    const worn = gd.chongWuEquip.equipInfo[slotOf(piece.itemId)];
    const more = gradeOf(piece.itemId) - (worn ? gradeOf(worn.itemId) : 0);
    if (more > 0 || (worn && more === 0 && rateOf(piece) > rateOf(worn))) return true;
    const skill = pieceValue(piece.otherData, PieceData.SKILL);
    return skill > 0 && gd.chongWuEquip.getCountBySkillId(skill) > 0;
  }

  /** Boxes of a grade leave unknown pieces alone until their own box is ticked. */
  protected override covers(box: number, { itemId }: ItemGridData): boolean {
    if (box === UNKNOWN) return !isAppraised(itemId);
    return gradeOf(itemId) === 10 * (box + 1) && (isAppraised(itemId) || this.ticked.has(UNKNOWN));
  }
}
