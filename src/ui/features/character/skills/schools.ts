import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { itemCount } from '#logic/text/items';
import { JinjieModel } from '#net/models/JinjieModel';
import { AlertDialog, cm, gd, ncm } from '#registry';
import { canPay } from '#ui/units/common/Act';

const SWITCH_COST = 46099;
/** What a switch costs where the setting says nothing. */
const USUAL_PRICE = 5000;

export type SchoolRow = NonNullable<NonNullable<RowOf<'jinjie'>>[number]>[number];

/** The schools of the hero's career: their skills, by number. */
export function schools(): readonly { type: number; rows: readonly SchoolRow[] }[] {
  return Object.entries(cm.jinjie[gd.player.career] ?? {}).map(([type, rows]) => ({
    type: Number(type),
    rows: rows ?? [],
  }));
}

export const schoolPicture = ({ id }: SchoolRow): string => `school_${id}`;

/** Why a skill can't be learned now; its condition tells that itself. */
export function mayLearn({ skill, type, condition, cost }: SchoolRow): boolean {
  const { skillJinJieData: data } = gd;
  const own = data.getMySkillType();
  let refusal = '';
  if (data.checkLearnSkillById(skill)) refusal = '当前技能已学习!';
  else if (own && own !== type) refusal = '请选择进阶重修后再学习!';
  else if (!checkCondition(condition, true)) return false;
  else if (data.getSkillPoint() < cost) refusal = '进阶点数不足，无法学习!';
  if (refusal) ncm.err(refusal);
  return !refusal;
}

/** Changes to another school, after a question. The first time is free. */
export function changeSchool(type: number): void {
  const { skillJinJieData: data } = gd;
  if (data.getMySkillType() === type) return ncm.err('当前已是该进阶职业，无需重修!');
  const cost = cm.global[SWITCH_COST]?.value;
  const isFree = data.getHaveResetCount() === 0;
  if (!isFree && !canPay(cost)) return;
  const price = itemCount(cost)?.count ?? USUAL_PRICE;
  const question = isFree
    ? '是否使用首次免费的机会，放弃已有进阶职业，选择当前进阶职业？'
    : `是否消耗 <font color='0x01F801'>${price}</font> 灵符放弃已有进阶职业，选择当前进阶职业？`;
  const answered = (answer: number): void => {
    if ([AlertDialog.AGREE, AlertDialog.AGREE_SELECT].includes(answer)) JinjieModel.ins().send4(type);
  };
  AlertDialog.showAlert(question, '提示', ['取 消', '确 认'], { run: answered });
}
