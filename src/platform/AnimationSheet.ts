/** An animation sheet: the frames of one picture, by action and direction. */
export interface AnimationSheet {
  /** The picture's file name, beside the sheet. */
  image: string;
  /** Frames a second, unless an action has its own. */
  rate: number;
  /** How many of its pixels stand for one of the figure's; 1 unless told. */
  fine?: number;
  /** Place and size on the picture, then the offset of the frame's corner from the figure's feet. */
  frames: [x: number, y: number, width: number, height: number, offsetX: number, offsetY: number][];
  /** A missing direction is shown by its mirror. */
  actions: Record<number, SheetAction>;
}

export interface SheetAction {
  rate?: number;
  /** The frame, counted in the action, at which a blow lands. */
  hit?: number;
  /** Frame numbers by direction: 0 up, then clockwise to 7 up-left. */
  directions: Record<number, number[]>;
}
