import { uim } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import type { BloodMainView } from '../targets/BloodMainView';

const TARGET_BAR = 199;
/** The kinds of monsters that have a bar at the top of the screen. Plain ones leave the bar as it is. */
const GREAT = [1, 3, 4, 6, 12, 13, 16, 17, 23, 56, 58, 59];

/** Opens, fills and closes the bar of the chosen target. */
export const targetBar = {
  show(entity?: Entity): void {
    const bar = uim.getUI(TARGET_BAR) as BloodMainView | null;
    if (!entity) return uim.hide(TARGET_BAR);
    const { monsterObject } = entity;
    if (monsterObject && !GREAT.includes(monsterObject.config?.type ?? 0)) return;
    if (bar) bar.setinfo(entity);
    else uim.show(TARGET_BAR, { data: entity, args: [] });
  },

  /** `top` keeps it below something else. */
  place(top: number): void {
    const bar = uim.getUI(TARGET_BAR) as BloodMainView | null;
    if (!bar) return;
    bar.top0 = top;
    bar.setresize();
  },
};
