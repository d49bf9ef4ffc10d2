import { ArmTipsSimple } from './ArmTipsSimple';
import { SkillTips } from './SkillTips';
import type { TipKinds } from './TipsManager';
import { ToolTipsSimple } from './ToolTipsSimple';

/** The tooltips that come with the features. One line a kind. */
export const tips: TipKinds = {
  1: ToolTipsSimple,
  2: SkillTips,
  4: ArmTipsSimple,
};
