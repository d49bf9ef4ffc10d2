import type { WindowTable } from '#ui/framework/windowLines';
import { ChooseCareerPop } from './ChooseCareerPop';
import { SkillPop } from './SkillPop';

/** What becomes of the hero's skills. */
export const windows: WindowTable = {
  504: SkillPop,
  3530: ChooseCareerPop,
};
