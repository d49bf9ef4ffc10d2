import type { WindowTable } from '#ui/framework/windowLines';
import {
  MiShuPop,
  OtherRoleLongZhuangPop,
  OtherRolePop_shengqi,
  OtherRolePop_sq,
  OtherRoleShenBingPop,
  OtherRoleXiaZhuangPop,
  RoleLongZhuangPop,
  RoleMiJiPop,
  RoleShenBingPop,
  RoleShengQiPop,
  RoleShenQiPop,
  RoleXiaZhuangPop,
  RoleYiHuoPop,
} from './pops';
import { OtherRoleLingBaoPop, RoleLingBaoPop } from './RoleLingBaoPop';
import { WangZheShenQiPop } from './WangZheShenQiPop';

/** Gear of one kind each, beside a character. */
export const windows: WindowTable = {
  511: MiShuPop,
  540: RoleMiJiPop,
  612: OtherRoleLongZhuangPop,
  613: RoleYiHuoPop,
  624: RoleLongZhuangPop,
  626: RoleShenQiPop,
  627: OtherRolePop_sq,
  631: RoleShengQiPop,
  633: OtherRoleLingBaoPop,
  635: RoleShenBingPop,
  636: RoleLingBaoPop,
  640: OtherRolePop_shengqi,
  701: RoleXiaZhuangPop,
  702: OtherRoleXiaZhuangPop,
  715: OtherRoleShenBingPop,
  797: RoleLongZhuangPop,
  868: OtherRoleLongZhuangPop,
  3573: WangZheShenQiPop,
};
