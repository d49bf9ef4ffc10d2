import type { View } from '#platform/ui/View';
import { TipsManager } from '#registry';
import { placeBeside } from '#ui/framework/tipOn';

const SKILL_TIP = 2;

/** Opens the tooltip of a skill beside what shows it. */
export function explainSkill(skillId: number, beside: View): void {
  const { xx, yy } = placeBeside(beside);
  TipsManager.Instance.showTips(SKILL_TIP, skillId, 3, xx, yy);
}
