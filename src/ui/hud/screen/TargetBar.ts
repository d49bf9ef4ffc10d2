import { uim } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import type { ActiveButtonsUICtrl } from '../doors/ActiveButtonsUICtrl';
import type { BloodMainView } from '../targets/BloodMainView';
import { openUnderBar } from './openUnderBar';

const TARGET_BAR = 199;
const ICON_COLUMN = 217;
/** The kinds of monsters that have a bar at the top of the screen. Plain ones leave the bar as it is. */
const GREAT = [1, 3, 4, 6, 12, 13, 16, 17, 23, 56, 58, 59];

/** The activity column stands where the bar shall show. */
const column = () => uim.getUI(ICON_COLUMN) as ActiveButtonsUICtrl | null;

/** Opens, fills and closes the bar of the chosen target. */
export const targetBar = {
  /** Just after the start it is still on its way. */
  get isHere(): boolean {
    return uim.has(TARGET_BAR);
  },

  show(entity?: Entity): void {
    const bar = uim.getUI(TARGET_BAR) as BloodMainView | null;
    if (!entity) {
      uim.hide(TARGET_BAR);
      return column()?.makeWay(false);
    }
    const { monsterObject } = entity;
    if (monsterObject && !GREAT.includes(monsterObject.config?.type ?? 0)) return;
    column()?.makeWay(true);
    if (bar) bar.setinfo(entity);
    else openUnderBar(TARGET_BAR, { data: entity, args: [] });
  },

  /** `top` keeps it below something else. */
  place(top: number): void {
    const bar = uim.getUI(TARGET_BAR) as BloodMainView | null;
    if (!bar) return;
    bar.top0 = top;
    bar.setresize();
  },
};
