import type { WindowTable } from '#ui/framework/windowLines';
import { ChatPagePanel } from '../chat/ChatPagePanel';
import { H5ChatmaxCtrl } from '../chat/H5ChatmaxCtrl';
import { ActivityAdvanceCtrl } from '../doors/ActivityAdvanceCtrl';
import { MapSkillWindow, RandomSkillBtn1 } from '../keys/BorrowedSkillWindow';
import { MobileTaskLinkAlert } from '../right/MobileTaskLinkAlert';
import { BloodMainView } from '../targets/BloodMainView';
import { H5BuffInfoDialog } from '../targets/H5BuffInfoDialog';

/** What opens over the main screen when the player presses something, chooses a target, is lent a skill or an event is near. It comes with the features. */
export const windows: WindowTable = {
  199: { create: BloodMainView, layer: 'hudLayer', keep: true },
  221: { create: ActivityAdvanceCtrl, layer: 'hudLayer', esc: true },
  224: { create: MobileTaskLinkAlert, layer: 'hudLayer', esc: true },
  302: { create: H5ChatmaxCtrl, layer: 'chatLayer', esc: true },
  669: { create: ChatPagePanel, layer: 'storyLayer', esc: true },
  718: H5BuffInfoDialog,
  855: { create: RandomSkillBtn1, layer: 'hudLayer' },
  857: { create: MapSkillWindow, layer: 'hudLayer' },
};
