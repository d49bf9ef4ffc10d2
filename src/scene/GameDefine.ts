/** Sizes and paces of the world. */
export const GameDefine = {
  MAP_GRID_WIDTH: 48,
  MAP_GRID_HEIGHT: 32,
  /** Size of a picture tile of the ground, in pixels. */
  TILE_WIDTH: 512,
  TILE_HEIGHT: 256,
  /** Cells within which an NPC's dialog opens by itself. */
  NPC_PANEL_DIR: 3,
  /** Milliseconds for a cell; a run covers two cells a step. */
  WALK_CELL_TIME: 400,
  RUN_CELL_TIME: 210,
};
