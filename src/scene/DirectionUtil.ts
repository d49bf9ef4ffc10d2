import { DirectionType } from './DirectionType';
import { GameDefine } from './GameDefine';

/** Column and row of the neighbouring cell, by direction. */
export const STEP_X = [0, 1, 1, 1, 0, -1, -1, -1] as const;
export const STEP_Y = [-1, -1, 0, 1, 1, 1, 0, -1] as const;

/** Directions between cells and on the screen. */
export const DirectionUtil = {
  /** The direction of an angle in degrees, counter-clockwise from screen right. */
  getDirByAngle(angle: number): number {
    const eighths = Math.round((90 - angle) / 45) % 8;
    return (eighths + 8) % 8;
  },

  /** The direction in which one cell lies from another, as it looks on the screen. */
  getForwardByGridXY(fromX: number, fromY: number, toX: number, toY: number): number {
    if (fromX === toX && fromY === toY) return DirectionType.NONE;
    const right = (toX - fromX) * GameDefine.MAP_GRID_WIDTH;
    const up = (fromY - toY) * GameDefine.MAP_GRID_HEIGHT;
    return DirectionUtil.getDirByAngle((Math.atan2(up, right) * 180) / Math.PI);
  },

  /** The neighbouring cell in a direction. */
  addNode(x: number, y: number, dir: number): [x: number, y: number] {
    return [x + (STEP_X[dir] ?? 0), y + (STEP_Y[dir] ?? 0)];
  },
};
