import type { PointData } from 'pixi.js';
import type { View } from '#platform/ui/View';
import { gd } from '#registry';
import { leftEdge } from './leftEdge';

/** The free ground of phones between the tasks and the joystick: the keys and the hero need the rest. */
export const underTasks = (view: View): PointData => ({ x: leftEdge(view) + 28, y: 240 });

/** The list of attributes unfolds there, too: then it is what lies beside that. */
export const belowTasks = (view: View): PointData =>
  gd.arpgInst.tongTianTeQuanUIPos ? { x: leftEdge(view) + 200, y: 262 } : underTasks(view);
