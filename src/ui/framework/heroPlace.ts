import { type PointData, Rectangle } from 'pixi.js';
import { emIns, uim } from '#registry';

/** Half the width of his figure, and its height. */
const FIGURE = { aside: 26, up: 90 };
/** The same with his names, before he is there: from the middle of the stage. */
const USUAL = { aside: 56, up: 140, down: 40 };

/** What he takes of the stage from his feet up. */
function fromFeet(aside: number, up: number): Rectangle | undefined {
  const { view } = emIns.firstPlayer ?? {};
  if (!view) return undefined;
  const start = view.toGlobal({ x: -aside, y: -up });
  const end = view.toGlobal({ x: aside, y: 0 });
  return new Rectangle(start.x, start.y, end.x - start.x, end.y - start.y);
}

/** The hero's figure on the stage. The camera stops at the edges of a map: there he doesn't stand in the middle. */
export const heroFigure = (): Rectangle | undefined => fromFeet(FIGURE.aside, FIGURE.up);

/** The same with the bar and the names over his head. */
export function heroWithNames(): Rectangle {
  const { aside = 0, reach = 0 } = emIns.firstPlayer?._entityInfo ?? {};
  const { stageWidth, stageHeight } = uim;
  return (
    fromFeet(Math.max(aside, FIGURE.aside), Math.max(reach, FIGURE.up)) ??
    new Rectangle(
      stageWidth / 2 - USUAL.aside,
      stageHeight / 2 - USUAL.up,
      2 * USUAL.aside,
      USUAL.up + USUAL.down,
    )
  );
}

/** Whether something of a size covers him or his names there. */
export const wouldCover = (
  { x, y }: PointData,
  { width, height }: { width: number; height: number },
): boolean => heroWithNames().intersects(new Rectangle(x, y, width, height));
