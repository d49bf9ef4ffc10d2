/*
 * Makes cell classes from look records. `cell` returns a subclass of the common cell whose
 * constructor hands the look to the base, and each export extends one such class under its own
 * name.
 */
import { BagEquipRender, type CellLook } from './BagEquipRender';

/** Kinds of item cells that differ only by their look. Lists and windows choose them by name. */

const cell = (look: CellLook) =>
  class extends BagEquipRender {
    constructor() {
      super(look);
    }
  };

/**
 * Both 40-pixel cells spread this and add their own background, so a change here reaches both.
 */
const small: CellLook = { size: 40, scale: 0.665, count: { x: 0, y: 21, width: 39 } };

export class BagEquipRender40 extends cell({ ...small, background: '' }) {}
export class BagEquipRender40bg1 extends cell({ ...small, background: 'common_grid_1' }) {}
export class BagEquipRender48 extends cell({ size: 48, scale: 0.75, count: { x: 1, y: 28, width: 45 } }) {}
export class BagEquipRender52 extends cell({ size: 52, scale: 0.86, count: { x: 0, y: 32, width: 49 } }) {}
export class BagEquipRender60 extends cell({ size: 60 }) {}
export class BagEquipRender68 extends cell({ size: 68, scale: 1.13, count: { x: 9, y: 50, width: 54 } }) {}
export class BagEquipRenderBg extends cell({ size: 60, background: 'common_grid' }) {}
