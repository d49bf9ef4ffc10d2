import type { Container, FederatedPointerEvent, PointData } from 'pixi.js';
import type { Stage } from './Stage';
import { Touch } from './touch';
import { View } from './View';

/** Pixels by which a finger may miss. */
const REACH = 16;
/** What is wider than this nobody misses: who taps beside it means what is there. */
const WIDE = 260;
const DIRECTIONS = 8;

const around = [4, 8, 12, REACH].flatMap((distance) =>
  Array.from({ length: DIRECTIONS }, (_, i) => {
    const angle = (2 * Math.PI * i) / DIRECTIONS;
    return { x: distance * Math.cos(angle), y: distance * Math.sin(angle) };
  }),
);

const hearsTaps = (view: Container): boolean =>
  view instanceof View ? view.hearsTaps : view.listenerCount(Touch.Tap) > 0;

/** Whether a point lies within reach of a view whose ends are round, as those of most buttons are. */
function isMissed(view: Container, point: PointData): boolean {
  const { x, y } = view.toLocal(point);
  const [wide, high] = [view.width / 2, view.height / 2];
  const radius = Math.min(wide, high);
  const beyond = (from: number, half: number): number => Math.max(0, Math.abs(from - half) - half + radius);
  return Math.hypot(beyond(x, wide), beyond(y, high)) <= radius + REACH;
}

/** A finger that hits nothing to tap taps what it has just missed. Called once for the stage. */
export function widenTouches(stage: Stage): void {
  const boundary = stage.renderer.events.rootBoundary;
  const hitTest = boundary.hitTest.bind(boundary);
  const mapEvent = boundary.mapEvent.bind(boundary);
  let isPress = false;
  boundary.mapEvent = (event) => {
    isPress = event.type !== 'pointermove' && (event as FederatedPointerEvent).pointerType === 'touch';
    mapEvent(event);
    isPress = false;
  };

  const aimOf = (hit: Container | null): Container | null => {
    let view = hit;
    while (view && !hearsTaps(view)) view = view.parent;
    return view;
  };
  /** What is as large as the stage is no aim: the world, and the shade behind a window. */
  const isAim = (aim: Container | null): boolean =>
    aim instanceof View && (aim.width < stage.width || aim.height < stage.height);

  boundary.hitTest = (x, y) => {
    const hit = hitTest(x, y);
    if (!isPress || isAim(aimOf(hit))) return hit;
    for (const miss of around) {
      const near = hitTest(x + miss.x, y + miss.y);
      const aim = aimOf(near);
      if (isAim(aim) && aim!.width < WIDE && isMissed(aim!, { x, y })) return near;
    }
    return hit;
  };
}
